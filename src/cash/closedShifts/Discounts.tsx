/*
 * Shows each discounted order as an account of its own, running from its lines through the price
 * before and the discount to what was charged.
 */
import { useLanguage } from '@/core/texts'
import { Account, formatMoney } from '@/core/ui'

/** An order of a shift that cost less than its lines. */
export interface DiscountedOrder {
  order_number: number | null
  total_amount: number
  /**
   * Kept as a positive amount: it is added to the total to get the price before, and negated where
   * it is shown.
   */
  discount_amount: number
  discount_name: string | null
  discount_type: string | null
  discount_value: number | null
  pos_order_items: {
    product_name: string
    variant_name: string | null
    quantity: number
    total_price: number
  }[]
}

export function Discounts({ orders }: { orders: readonly DiscountedOrder[] | undefined }) {
  const { t } = useLanguage()
  // Undefined means the orders are not known, so nothing is claimed; only an empty list says that
  // there were no discounts.
  if (!orders) return null
  if (!orders.length) return <p className="text-soft">{t('shiftFigures.noDiscounts')}</p>
  // A name wins over the type. Without one, a `percentage` of 10 reads `10%`, a `fixed` value is
  // formatted as money and any other type gets the general word; a null value counts as 0.
  const reason = ({ discount_name, discount_type, discount_value }: DiscountedOrder) => {
    if (discount_name) return discount_name
    if (discount_type === 'percentage') return `${discount_value ?? 0}%`
    return discount_type === 'fixed' ? formatMoney(discount_value ?? 0) : t('shiftFigures.discount')
  }
  // The price before is worked back from the total and not summed from the lines: 45 charged with
  // 5 off gives 50, -5 and 45.
  return (
    <section className="grid grid-cols-1 gap-4">
      <h2>{t('shiftFigures.discounts', { count: orders.length })}</h2>
      {orders.map((order) => (
        <Account
          key={order.order_number}
          lines={[
            {
              label: <b>{t('shiftFigures.order', { number: order.order_number })}</b>,
              value: <span className="whitespace-normal">{reason(order)}</span>,
            },
            ...order.pos_order_items.map(({ product_name, variant_name, quantity, total_price }) => ({
              label: `${product_name}${variant_name ? ` (${variant_name})` : ''} x${quantity}`,
              value: total_price,
            })),
            { label: t('shiftFigures.before'), value: order.total_amount + order.discount_amount, result: true },
            { label: t('shiftFigures.discount'), value: -order.discount_amount, signed: true },
            { label: t('shiftFigures.after'), value: order.total_amount, result: true },
          ]}
        />
      ))}
    </section>
  )
}
