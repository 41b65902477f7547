import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { recordTerminalAttempt } from '../payment/attempts'
import { ORDER_PAYMENT_KEY } from './useOrderPayment'

const KEY = 'open-terminal-refunds'
/** A guest who looks for his card takes no longer. */
const UNDER_WAY_MS = 3 * 60_000

async function read(branchId: string | null, orderId: string | null) {
  const refunds = await fetchRows(
    backendClient
      .from('payment_transactions')
      .select([
        'id',
        'idempotency_key',
        'amount',
        'transaction_type',
        'status',
        'created_at',
        'payment_terminal_id',
        { payment_terminals: ['name', 'provider'] },
      ])
      .eq(orderId ? 'pos_order_id' : 'branch_id', (orderId ?? branchId)!)
      .in('transaction_type', ['REFUND', 'REVERSAL'])
      // the server asks for its own by itself
      .in('channel', ['lan', 'app2app'])
      .is('result', null)
      .notNull('payment_terminal_id')
      .order('created_at', 'desc')
      .limit(20),
  )
  const since = Date.now() - UNDER_WAY_MS
  return refunds.filter(({ status, created_at }) => status !== 'waiting' || Date.parse(created_at) < since)
}

export type OpenRefund = Awaited<ReturnType<typeof read>>[number]

/** Refunds of an order, or of a whole branch, of which nobody knows whether the guest has the money. */
export function useOpenRefunds({
  branchId = null,
  orderId = null,
}: {
  branchId?: string | null
  orderId?: string | null
}) {
  const queryClient = useQueryClient()
  const { data = [] } = useQuery({
    queryKey: [KEY, branchId, orderId],
    queryFn: () => read(branchId, orderId),
    retry: false,
  })
  const refresh = () =>
    Promise.all(
      [KEY, ORDER_PAYMENT_KEY, 'terminal-payments-report'].map((key) =>
        queryClient.invalidateQueries({ queryKey: [key] }),
      ),
    )
  /** Somebody has looked at the terminal. */
  const settle = async (refund: OpenRefund, isReturned: boolean) => {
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
  return { refunds: data, refresh, settle }
}
