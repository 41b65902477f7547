/*
 * Works out from an order's confirmed terminal transactions how much was returned, how much is
 * kept and which payments can still be given back. One query per order serves both hooks through
 * the same key, so they share a cache entry and a request. Until there is data, or when reading
 * fails without any, the hooks answer with zero and an empty list.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'

const PAYMENT_FRESH_MS = 30_000

export const ORDER_PAYMENT_KEY = 'order-terminal-tx'

/**
 * Whatever is neither of these two types is counted as money returned.
 */
const isPayment = ({ transaction_type }: { transaction_type: string }) =>
  transaction_type === 'CARD' || transaction_type === 'BLIK_PAYMENT'

const sumOf = (some: readonly { amount: number }[]) => round2(some.reduce((sum, { amount }) => sum + amount, 0))

/** What terminals took for an order and gave back; the payments that can still be given back, the latest first. */
async function readPayments(orderId: string) {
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
        'masked_pan',
        'refunded_payment_id',
        'branch_id',
        'created_at',
        {
          payment_terminals: [
            'id',
            'name',
            'provider',
            'terminal_ip',
            'terminal_port',
            'cash_register_id',
            'app2app_brand',
            'app2app_env',
          ],
        },
      ])
      .eq('pos_order_id', orderId)
      .eq('status', 'confirmed')
      .order('created_at', 'desc'),
  )
  const refunds = rows.filter((row) => !isPayment(row))
  const payments = rows.filter(isPayment).map((payment) => {
    // A payment of 50 with refunds of 20 and 5 has 25 left. Rounding matters: 0.1 + 0.2 gives
    // slightly more than 0.3, and a payment returned in full must end at exactly 0.
    const returned = sumOf(refunds.filter(({ refunded_payment_id }) => refunded_payment_id === payment.id))
    return { ...payment, returned, left: round2(payment.amount - returned) }
  })
  // Sums all refunds of the order, also those that name no payment; such a refund lowers what is
  // kept but no payment's own remainder.
  const returned = sumOf(refunds)
  const returnable = payments.flatMap((payment) => {
    const terminal = payment.payment_terminals
    if (payment.left <= 0 || !terminal || terminal.provider === 'ingenico') return []
    const isServerDriven = terminal.provider === 'gptom'
    const reference = isServerDriven ? payment.gptom_transaction_id : payment.terminal_transaction_number
    // A gptom payment is useless for a refund without its transaction id and is left out. Others
    // stay, with a reference that may be null.
    return isServerDriven && !reference ? [] : [{ payment, terminal, reference }]
  })
  return { payments: returnable, returned, kept: round2(sumOf(payments) - returned) }
}

export type OrderPayment = Awaited<ReturnType<typeof readPayments>>['payments'][number]

/**
 * One shared object, so the result keeps its identity between renders while there is no data.
 */
const none = { payments: [] as OrderPayment[], kept: 0 }

const usePayments = (orderId: string) =>
  useQuery({
    queryKey: [ORDER_PAYMENT_KEY, orderId],
    queryFn: () => readPayments(orderId),
    staleTime: PAYMENT_FRESH_MS,
    retry: false,
  }).data

/** What cards got back of an order, in złoty. */
export const useReturnedToCards = (orderId: string): number => usePayments(orderId)?.returned ?? 0

/** The order's payments that can be given back, and what all of its payments still hold. */
export const useOrderPayments = (orderId: string) => usePayments(orderId) ?? none
