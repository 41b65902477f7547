/*
 * Reads the latest refunds and reversals that have a terminal but no result yet, and offers a way
 * to settle them by hand. A cloud refund is first checked with the payment service and dropped
 * once its status is final; the rest get a flag telling whether they may still be under way. While
 * one is, the query repeats itself; settling records an outcome and then invalidates the queries
 * that show it.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { recordTerminalAttempt } from '../payment/attempts'
import { FINAL_PAYMENT_STATUSES, pollServerPayment } from '../payment/serverPayment'
import { ORDER_PAYMENT_KEY } from './useOrderPayment'

const KEY = 'open-terminal-refunds'
/** A guest who looks for his card takes no longer. */
const UNDER_WAY_MS = 3 * 60_000
const LOOK_AGAIN_MS = 5000

async function read(branchId: string, orderId: string | null) {
  const rows = backendClient
    .from('payment_transactions')
    .select([
      'id',
      'idempotency_key',
      'amount',
      'transaction_type',
      'status',
      'channel',
      'created_at',
      'pos_order_id',
      'payment_terminal_id',
      { payment_terminals: ['name', 'provider'] },
    ])
    .eq('branch_id', branchId)
    .in('transaction_type', ['REFUND', 'REVERSAL'])
    .is('result', null)
    .notNull('payment_terminal_id')
    .order('created_at', 'desc')
    .limit(20)
  const since = Date.now() - UNDER_WAY_MS
  const refunds = await fetchRows(orderId ? rows.eq('pos_order_id', orderId) : rows)
  const open = await Promise.all(
    refunds.map(async (refund) => {
      // Two sources decide. A cloud refund counts as under way until the service answers UNHEARD;
      // another one only while it is waiting and younger than three minutes. One created four
      // minutes ago stays in the list with isUnderWay false, so that somebody can settle it.
      const isDriven = refund.channel === 'cloud'
      // the payment service knows by itself, once it is asked, unless it has never heard of it
      const answer = isDriven ? await pollServerPayment(refund.id) : null
      if (answer?.status && FINAL_PAYMENT_STATUSES.includes(answer.status)) return []
      const isUnderWay = isDriven
        ? answer?.error_message !== 'UNHEARD'
        : refund.status === 'waiting' && Date.parse(refund.created_at) > since
      return [{ ...refund, isUnderWay }]
    }),
  )
  return open.flat()
}

export type OpenRefund = Awaited<ReturnType<typeof read>>[number]

/** Refunds of an order, or of a whole branch, of which nobody knows yet whether the guest has the money. */
export function useOpenRefunds(branchId: string, orderId: string | null = null) {
  const queryClient = useQueryClient()
  const { data: refunds = [], isPending } = useQuery({
    queryKey: [KEY, branchId, orderId],
    queryFn: () => read(branchId, orderId),
    retry: false,
    staleTime: 0,
    // Polling ends by itself when no refund is under way; those left need a person, not another
    // look.
    refetchInterval: ({ state }) => (state.data?.some(({ isUnderWay }) => isUnderWay) ? LOOK_AGAIN_MS : false),
  })
  // Keys match by their beginning, so this reaches the queries of every branch and order, not just
  // the ones given to this hook.
  const refresh = () =>
    Promise.all(
      [KEY, ORDER_PAYMENT_KEY, 'terminal-payments-report'].map((key) =>
        queryClient.invalidateQueries({ queryKey: [key] }),
      ),
    )
  /** Somebody has looked at the terminal. */
  const settle = async (refund: OpenRefund, isReturned: boolean) => {
    // The refund's own idempotency key ties the outcome to the attempt already made. The
    // terminal's id can't be null here, since the query asks for rows that have one.
    await recordTerminalAttempt(
      {
        idempotencyKey: refund.idempotency_key,
        paymentTerminalId: refund.payment_terminal_id!,
        amount: refund.amount,
        transactionType: refund.transaction_type === 'REVERSAL' ? 'REVERSAL' : 'REFUND',
        provider: refund.payment_terminals?.provider,
      },
      isReturned
        ? { status: 'confirmed', result: 'ACCEPTED', errorMessage: 'SEEN_ON_TERMINAL' }
        : { status: 'failed', result: 'DECLINED', errorMessage: 'NOT_SEEN_ON_TERMINAL' },
    )
    await refresh()
  }
  return { refunds, isPending, refresh, settle }
}
