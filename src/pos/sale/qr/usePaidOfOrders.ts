import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'
import type { QrPendingOrder } from './useQrOrderAlerts'

export interface PaidOfOrder {
  amount: number
  /** all of it by the guest's phone */
  isOnline: boolean
}

const ONLINE = ['autopay', 'montonio']

/** What guests have paid of these orders so far, without what a bank took back, by the orders' ids; read again when one of them changes. */
export const usePaidOfOrders = (orders: readonly QrPendingOrder[]) =>
  useQuery({
    queryKey: ['qr-orders-paid', ...orders.map(({ id, updated_at }) => `${id} ${updated_at}`)],
    queryFn: async () => {
      const ids = orders.map(({ id }) => id)
      const [payments, gone] = await Promise.all([
        fetchRows(
          backendClient.from('pos_order_payments').select(['order_id', 'payment_method', 'amount']).in('order_id', ids),
        ),
        fetchRows(
          backendClient
            .from('pos_order_notices')
            .select(['order_id', 'amount'])
            .in('order_id', ids)
            .eq('kind', 'taken_back'),
        ),
      ])
      const sumOf = (rows: readonly { amount: number | null }[]) =>
        rows.reduce((sum, row) => sum + (row.amount ?? 0), 0)
      return new Map(
        ids.map((id): [string, PaidOfOrder] => {
          const own = payments.filter(({ order_id }) => order_id === id)
          const amount = round2(sumOf(own) - sumOf(gone.filter(({ order_id }) => order_id === id)))
          return [id, { amount, isOnline: own.every(({ payment_method }) => ONLINE.includes(payment_method)) }]
        }),
      )
    },
    enabled: orders.length > 0,
    placeholderData: keepPreviousData,
  }).data
