/*
 * Lists the order's total, its payments as negative amounts and what the other bills leave, then
 * closes with one sum. That sum is what is still owed, or the order's total once nothing is open.
 * Until `details` arrive, the figures come from `order` and no payments are listed.
 */
import { useLanguage } from '@/core/texts'
import { formatAmount } from '@/core/ui'
import type { TableOrderDetails } from '../tables/useTableOrderDetails'
import type { TableOrder } from '../tables/useTables'
import { isPaid } from '../tables/statuses'
import { leftOf } from './calls'

const named = (method: string) => method.charAt(0).toUpperCase() + method.slice(1)

/** What the bill comes to, what guests have paid of it, and what is left, with what the table's other bills leave. */
export function OrderSums({
  order,
  details,
  others,
}: {
  order: TableOrder
  details?: TableOrderDetails
  others: readonly TableOrder[]
}) {
  const { t } = useLanguage()
  const total = details?.totalAmount ?? order.total_amount
  const isSettled = isPaid(order)
  const payments = details?.payments ?? []
  // A settled order still counts as open while the table has other bills, so the last line then
  // shows their rest.
  const isOpen = !isSettled || others.length > 0
  // If 70 remains here and the others leave 30, this is 100; once this order is settled, it is 30.
  const left = (isSettled ? 0 : (details?.remainingAmount ?? total)) + leftOf(others)
  return (
    <>
      <p className="k-extra">
        <span>{t('floor.order.number', { number: order.order_number })}</span>
        <span>{formatAmount(total)}</span>
      </p>
      {payments.map(({ id, payment_method: method, amount }) => (
        <p key={id} className="k-extra">
          <span>{`${t('floor.order.paid')}: ${t('floor.ways', method, named(method))}`}</span>
          <span>{formatAmount(-amount)}</span>
        </p>
      ))}
      {others.map((other) => (
        <p key={other.id} className="k-extra">
          <span>{t('floor.order.number', { number: other.order_number })}</span>
          <span>{formatAmount(leftOf([other]))}</span>
        </p>
      ))}
      <p className="k-sum">
        <span>
          {t(isOpen ? (payments.length > 0 ? 'floor.order.left' : 'floor.order.toPay') : 'floor.order.settled')}
        </span>
        <span>
          {formatAmount(isOpen ? left : total)}
          <small> zł</small>
        </span>
      </p>
    </>
  )
}
