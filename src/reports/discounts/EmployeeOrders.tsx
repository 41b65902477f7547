/*
 * Lists the discounted bills of one employee in one branch, grouped under the day on which they
 * were made. The component reads the bills itself from the branch and user of the summary row it
 * is given, then hands them to the grouping helper. Opening a bill is left to the parent, which
 * receives only its id.
 */
import { Eye } from 'lucide-react'
import { formatClock, getPolishToday, getPolishYesterday, type Period, titleDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, formatAmount, formatMoney, formatNumber, IconButton, Loaded } from '@/core/ui'
import { formatDiscountLabel, groupOrdersByDay, sumOf } from './groups'
import { type DiscountedOrder, type GivenDiscounts, useDiscountedOrders } from './useDiscounts'

/** The bills from which somebody took something off, by day. */
export function EmployeeOrders({
  employee,
  period,
  onOpen,
}: {
  /**
   * A row of the summary, not a plain user: its branch and user together select the bills, so
   * somebody who gave discounts in two branches has a separate list in each.
   */
  employee: GivenDiscounts
  period: Period
  onOpen: (orderId: string) => void
}) {
  const { t, locale } = useLanguage()
  const orders = useDiscountedOrders(period, employee)
  // A small lookup with two dates as keys. If today is 2026-06-12, that day and 2026-06-11 get a
  // name, while 2026-06-10 gives undefined. A day without a name is titled by its date alone and
  // is not set in the darker colour.
  const name = (day: string) =>
    ({ [getPolishToday()]: t('discountReport.today'), [getPolishYesterday()]: t('discountReport.yesterday') })[day]
  return (
    <Loaded from={orders}>
      {(found) =>
        groupOrdersByDay(found).map(({ date, orders: its }) => (
          <section key={date} className="pt-2 pb-3 text-sm">
            <h4 className="flex items-baseline justify-between gap-4 text-soft">
              <span>
                <b className={name(date) && 'text-ink'}>{titleDay(date, locale, name(date))}</b>{' '}
                {t('discountReport.shortOrders', { count: its.length })}
              </span>
              <span>{formatMoney(-sumOf(its))}</span>
            </h4>
            <ul>
              {its.map((order) => (
                <Bill key={order.id} order={order} onOpen={() => onOpen(order.id)} />
              ))}
            </ul>
          </section>
        ))
      }
    </Loaded>
  )
}

/**
 * The price before, the discount and the price after are all shown as stored on the bill; nothing
 * is recalculated here, so they add up only as far as the stored values do. The discount is held
 * as a positive number and negated for display. A variant or a note is left out when it is empty.
 */
function Bill({ order, onOpen }: { order: DiscountedOrder; onOpen: () => void }) {
  const { t } = useLanguage()
  const small = 'block text-xs text-soft'
  return (
    <li className="grid grid-cols-[minmax(0,1fr)_max-content] gap-x-6 border-t border-line py-2.5 sm:grid-cols-[minmax(0,1fr)_minmax(0,0.6fr)_max-content]">
      <div>
        <span className="flex items-center gap-2">
          <b>#{order.order_number}</b>
          <span className="text-soft">{formatClock(order.created_at)}</span>
          <IconButton className="-my-2.5" icon={Eye} label={t('discountReport.preview')} onClick={onOpen} />
        </span>
        {order.pos_order_items.map(({ id, product_name, variant_name, quantity, total_price }) => (
          <span key={id} className={small}>
            {product_name}
            {variant_name && ` (${variant_name})`} x{formatNumber(quantity)}, {formatMoney(total_price)}
          </span>
        ))}
        {order.discount_note && (
          <span className={small}>{t('discountReport.note', { note: order.discount_note })}</span>
        )}
      </div>
      <div className="max-sm:order-last max-sm:col-span-2">
        <Badge>{formatDiscountLabel(order, t)}</Badge>
        <span className={small}>
          {t('discountReport.before')} {formatMoney(order.subtotal)}
        </span>
      </div>
      <div className="text-right">
        <b>
          <span className="sr-only">{t('discountReport.taken')}</span> {formatAmount(-order.discount_amount)}
        </b>
        <span className={small}>
          {t('discountReport.after')} {formatMoney(order.total_amount)}
        </span>
      </div>
    </li>
  )
}
