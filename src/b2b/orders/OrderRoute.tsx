/*
 * Draws the route of one order: the seller, an ordered list of states with the times they were
 * reached, and the buyer with the place of delivery. The order's type picks the list of states,
 * its status picks the current step, and its timestamps decide which steps count as done. It takes
 * what it shows from the order handed in and keeps no state.
 */
import { formatDayAndClock, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { orderStates } from '../shared/OrderState'
import type { TradeOrder } from './records/useTradeOrder'

const ways = {
  purchase_order: ['sent', 'confirmed', 'shipped', 'completed'],
  delivery_note: ['sent', 'shipped', 'completed'],
} as const

/** Who sends the goods, who gets them, and how far they are. */
export function OrderRoute({ order }: { order: TradeOrder }) {
  const { t, locale } = useLanguage()
  const way: readonly (typeof ways.purchase_order)[number][] = ways[order.order_type]
  // 'delivered' is no step of its own, so it counts as the last one: index 3 for a purchase order,
  // 2 for a delivery note. A draft or cancelled order gets -1, so no step is marked as current.
  const now = order.status === 'delivered' ? way.length - 1 : way.findIndex((state) => state === order.status)
  const at = {
    sent: order.sent_at,
    confirmed: order.confirmed_at,
    shipped: order.shipped_at,
    completed: order.delivered_at,
  }
  const { delivery_branch: branch } = order
  // An empty stored address stays empty; the branch's street and city stand in only for null or
  // undefined. With just a city known, the filter keeps a stray comma out.
  const place =
    order.delivery_branch_address ?? [branch?.address_street, branch?.address_city].filter(Boolean).join(', ')
  return (
    <div className="k-route">
      <div>
        <span className="k-sr">{t('b2b.seller')}: </span>
        <b>{order.seller_name}</b>
        {order.source_branch_name && t('b2b.fromBranch', { name: order.source_branch_name })}
      </div>
      <ol aria-label={t('common.status')}>
        {way.map((state, index) => (
          <li
            key={state}
            data-done={at[state] && order.status !== 'draft' ? '' : undefined}
            aria-current={index === now ? 'step' : undefined}
          >
            {t(orderStates[state])}
            {at[state] && order.status !== 'draft' && <span>{formatDayAndClock(at[state])}</span>}
          </li>
        ))}
      </ol>
      <div>
        <span className="k-sr">{t('b2b.buyer')}: </span>
        <b>{order.delivery_branch_legal_name || branch?.company_legal_name || order.buyer_name}</b>
        {order.delivery_branch_name && (
          <>
            {t('b2b.toBranch', { name: order.delivery_branch_name })}
            {place && ` (${place})`}
          </>
        )}
        {order.expected_delivery_date && (
          <p>
            {t('b2b.expectedDeliveryDate')}: {writeDay(order.expected_delivery_date, locale, { weekday: true })}
          </p>
        )}
      </div>
    </div>
  )
}
