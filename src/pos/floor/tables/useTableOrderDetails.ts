/*
 * Reads one order's bill in three requests side by side and works out what is left to pay. When
 * one request fails the whole read fails, so the sums never rest on half the data.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'

/** What stands on a table's bill, and what of it is paid. */
async function readOrder(orderId: string) {
  const [items, payments, { total_amount: totalAmount, deposit_total: deposits }] = await Promise.all([
    fetchRows(
      backendClient
        .from('pos_order_items')
        .select([
          'id',
          'product_name',
          'variant_name',
          'quantity',
          'total_price',
          'section_number',
          'section_name',
          'is_prepared',
          'prepared_at',
          'served_at',
          'paid_at',
          'notes',
          { pos_order_item_addons: ['addon_name', 'quantity'] },
        ])
        .eq('order_id', orderId)
        .order('section_number', 'asc', 'first')
        .order('created_at')
        .order('id'),
    ),
    fetchRows(
      backendClient
        .from('pos_order_payments')
        .select(['id', 'payment_method', 'amount', 'created_at'])
        .eq('order_id', orderId)
        .order('created_at'),
    ),
    fetchData(backendClient.from('pos_orders').select(['total_amount', 'deposit_total']).eq('id', orderId).single()),
  ])
  // With a total of 100, deposits of 20 and payments of 50, `totalAmount` is 120 and 70 remains.
  // Payments of 130 leave 0, not -10.
  const totalPaid = payments.reduce((sum, { amount }) => sum + amount, 0)
  const toPay = totalAmount + deposits
  return { items, payments, totalPaid, totalAmount: toPay, remainingAmount: Math.max(0, toPay - totalPaid) }
}

export type TableOrderDetails = Awaited<ReturnType<typeof readOrder>>

export const useTableOrderDetails = (orderId: string | null) =>
  useQuery({
    queryKey: ['table-order-details', orderId],
    // `enabled` keeps the query from starting by itself while the id is null, which is what the
    // `!` relies on. A manual `refetch` would not be held back by it.
    queryFn: () => readOrder(orderId!),
    enabled: orderId !== null,
    staleTime: 0,
  })
