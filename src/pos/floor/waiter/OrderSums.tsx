import { useLanguage } from '@/core/texts'
import { formatAmount } from '@/core/ui'
import type { TableOrderDetails } from '../tables/useTableOrderDetails'
import type { TableOrder } from '../tables/useTables'
import { isPaid } from '../tables/statuses'

const ways = new Set(['cash', 'card', 'transfer'])
const named = (method: string) => method.charAt(0).toUpperCase() + method.slice(1)

/** What the bill comes to, what guests have paid of it, and what is left. */
export function OrderSums({ order, details }: { order: TableOrder; details?: TableOrderDetails }) {
  const { t } = useLanguage()
  const total = details?.totalAmount ?? order.total_amount
  const isSettled = isPaid(order)
  const payments = details?.payments ?? []
  return (
    <>
      <p className="k-extra">
        <span>{t('floor.order.number', { number: order.order_number })}</span>
        <span>{formatAmount(total)}</span>
      </p>
      {payments.map(({ id, payment_method: method, amount }) => (
        <p key={id} className="k-extra">
          <span>{`${t('floor.order.paid')}: ${ways.has(method) ? t(`floor.ways.${method}`) : named(method)}`}</span>
          <span>{formatAmount(-amount)}</span>
        </p>
      ))}
      <p className="k-sum">
        <span>
          {t(isSettled ? 'floor.order.settled' : payments.length > 0 ? 'floor.order.left' : 'floor.order.toPay')}
        </span>
        <span>
          {formatAmount(isSettled ? total : (details?.remainingAmount ?? total))}
          <small> zł</small>
        </span>
      </p>
    </>
  )
}
