import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { round2 } from '@/core/money'
import { fetchData, fetchRows } from '@/core/queries'

const [PAYMENT_FRESH_MS, TERMINAL_FRESH_MS] = [30_000, 5 * 60_000]

export const ORDER_PAYMENT_KEY = 'order-terminal-tx'

const isPayment = (type: string) => type === 'CARD' || type === 'BLIK_PAYMENT'

type Movement = Pick<Row<'payment_transactions'>, 'transaction_type' | 'amount' | 'payment_terminal_id'>

/** The latest payment that has not been undone as a whole: then it is the turn of the one before it. */
function findPaymentToReturn<One extends Movement>(newestFirst: readonly One[]): One | undefined {
  const payments = newestFirst.filter(({ transaction_type }) => isPayment(transaction_type))
  const left = [...payments]
  for (const undone of newestFirst.filter(({ transaction_type }) => transaction_type === 'REVERSAL')) {
    const place = left.findIndex(
      ({ amount, payment_terminal_id }) =>
        amount === undone.amount && payment_terminal_id === undone.payment_terminal_id,
    )
    if (place >= 0) left.splice(place, 1)
  }
  return left[0] ?? payments[0]
}

async function readPayment(orderId: string) {
  const rows = await fetchRows(
    backendClient
      .from('payment_transactions')
      .select([
        'id',
        'amount',
        'cashback_amount',
        'transaction_type',
        'terminal_transaction_number',
        'gptom_transaction_id',
        'payment_terminal_id',
        'branch_id',
        'created_at',
      ])
      .eq('pos_order_id', orderId)
      .eq('status', 'confirmed')
      .order('created_at', 'desc'),
  )
  const payment = findPaymentToReturn(rows)
  const sumOf = (some: typeof rows) => round2(some.reduce((sum, { amount }) => sum + amount, 0))
  const returned = sumOf(rows.filter(({ transaction_type }) => !isPayment(transaction_type)))
  /** what guests have paid on terminals, perhaps with several cards, and not got back */
  const kept = round2(sumOf(rows.filter(({ transaction_type }) => isPayment(transaction_type))) - returned)
  return payment ? { ...payment, returned, kept } : null
}

const readTerminal = (id: string) =>
  fetchData(
    backendClient
      .from('payment_terminals')
      .select([
        'id',
        'name',
        'provider',
        'terminal_ip',
        'terminal_port',
        'cash_register_id',
        'app2app_brand',
        'app2app_env',
      ])
      .eq('id', id)
      .maybeSingle(),
  )

const useLastPayment = (orderId: string) =>
  useQuery({
    queryKey: [ORDER_PAYMENT_KEY, orderId],
    queryFn: () => readPayment(orderId),
    staleTime: PAYMENT_FRESH_MS,
    retry: false,
  }).data

/** What cards got back of an order, in złoty. */
export const useReturnedToCards = (orderId: string): number => useLastPayment(orderId)?.returned ?? 0

/** The order's payment by a terminal that can give it back, and that terminal. */
export function useOrderPayment(orderId: string) {
  const payment = useLastPayment(orderId)
  const terminalId = payment?.payment_terminal_id
  const { data: terminal } = useQuery({
    queryKey: ['payment-terminal', terminalId],
    queryFn: () => readTerminal(terminalId!),
    enabled: Boolean(terminalId),
    staleTime: TERMINAL_FRESH_MS,
    retry: false,
  })
  if (!payment || !terminal || terminal.provider === 'ingenico') return null
  const isServerDriven = terminal.provider === 'gptom'
  const reference = isServerDriven ? payment.gptom_transaction_id : payment.terminal_transaction_number
  return isServerDriven && !reference ? null : { payment, terminal, reference }
}

export type OrderPayment = NonNullable<ReturnType<typeof useOrderPayment>>
