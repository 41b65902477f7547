import type { HistoryOrder } from '../records'

/** What a cashier may remember of an order: its number, receipt, dishes, payment, sum, platform or buyer. */
export function matchesSearch(order: HistoryOrder, text: string): boolean {
  const wanted = text.toLowerCase()
  const named = [
    order.receipt_number,
    order.payment_method,
    order.source,
    order.contractor_name,
    order.customer_name,
    ...order.items.map(({ product_name }) => product_name),
  ]
  return (
    String(order.order_number).includes(wanted) ||
    String(order.total_amount).includes(wanted.replace(',', '.')) ||
    named.some((name) => name?.toLowerCase().includes(wanted))
  )
}
