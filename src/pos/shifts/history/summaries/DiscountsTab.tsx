/*
 * Shows what was taken off in a period: the sum and the share of orders first, then the amounts by
 * discount name, then by employee with the orders of each. The grouping is done by
 * summariseDiscounts and the result is laid out here. Amounts arrive as they were taken off and
 * are negated for display. Pressing an order hands its whole record to onOpen.
 */
import { Percent, Tag } from 'lucide-react'
import { useMemo } from 'react'
import { formatMoment } from '@/core/dates'
import { type TextKey, useLanguage } from '@/core/texts'
import { Badge, EmptyState, formatAmount, formatMoney, formatNumber, Section, Stat } from '@/core/ui'
import { type HistoryOrder, receiptLabel } from '../records'
import { shorten } from '../shorten'
import { summariseDiscounts } from './summary'

/**
 * Counts the joined names without the dots, so a line that was cut is 43 characters long.
 */
const LONGEST_NAMES = 40

/**
 * Type and value are those of the first order in the group, as summariseDiscounts picks them.
 */
function kindOf(type: string, value: number | null, t: (key: TextKey) => string): string {
  if (type === 'percentage') return `${formatNumber(value ?? 0)}%`
  // Any further type, such as the "unknown" that stands in for a missing one, ends at "other", so
  // the text key is one of three.
  return t(`posHistory.discountKinds.${type === 'fixed' || type === 'final_price' ? type : 'other'}`)
}

/**
 * Joins the name with its terms: "Stały gość" with a percentage of 10 reads "Stały gość 10%".
 */
function nameOf({ discount_name, discount_type, discount_value }: HistoryOrder, t: (key: TextKey) => string): string {
  const value = discount_value ?? 0
  // Both fixed and final_price are written as money; the equals sign tells them apart.
  const terms: Record<string, string> = {
    percentage: ` ${formatNumber(value)}%`,
    fixed: ` ${formatMoney(value)}`,
    final_price: ` = ${formatMoney(value)}`,
  }
  // An empty name gives way to the general word just as a missing one does, and a type outside the
  // table adds no terms.
  return (discount_name || t('posHistory.discount')) + (terms[discount_type ?? ''] ?? '')
}

function DiscountedOrder({ order, onOpen }: { order: HistoryOrder; onOpen: (order: HistoryOrder) => void }) {
  const { t } = useLanguage()
  const names = order.items.map(({ product_name }) => product_name)
  return (
    <li className="border-t border-line">
      <button
        type="button"
        className="grid w-full grid-cols-[1fr_auto] gap-x-4 py-2.5 pl-4 text-left hover:bg-paper"
        onClick={() => onOpen(order)}
      >
        <span className="flex flex-wrap items-center gap-x-3">
          <b>#{order.order_number}</b>
          {order.receipt_number && <Badge>{receiptLabel(order.receipt_number)}</Badge>}
          <Badge icon={Tag}>{nameOf(order, t)}</Badge>
        </span>
        <b className="text-right">{formatMoney(-order.discount_amount)}</b>
        <span className="k-soft text-sm">
          {formatMoment(order.created_at, { year: false })} · {shorten(names, LONGEST_NAMES)}
        </span>
        <span className="k-soft text-right text-sm">{formatMoney(order.total_amount)}</span>
      </button>
    </li>
  )
}

/** What was taken off, for what reason, by whom and on which orders. */
export function DiscountsTab({
  orders: discountOrders,
  totalOrders,
  onOpen,
}: {
  /**
   * Should hold discounted orders alone, as its length is shown as their number. Pass the same
   * array while nothing changes, or the summary is computed again on each render.
   */
  orders: readonly HistoryOrder[]
  /** with those that had no discount */
  totalOrders: number
  onOpen: (order: HistoryOrder) => void
}) {
  const { t } = useLanguage()
  const { totalDiscountAmount, discountNameList, discountStaffList } = useMemo(
    () => summariseDiscounts(discountOrders),
    [discountOrders],
  )
  // Has to stay below the hooks, which React needs in the same order on each render.
  if (discountOrders.length === 0) return <EmptyState icon={Tag} title={t('posHistory.noDiscounts')} />
  // A whole percentage: 5 discounted orders of 40 give 12.5, shown as 13.
  const share = Math.round((discountOrders.length / totalOrders) * 100)
  return (
    <>
      <div className="mb-8 flex flex-wrap gap-x-12 gap-y-4">
        <Stat label={t('posHistory.discountSum')} value={formatAmount(-totalDiscountAmount)} unit="zł" hero />
        <Stat
          label={t('posHistory.discounted')}
          value={discountOrders.length}
          note={t('posHistory.ofAll', { count: totalOrders, share })}
        />
      </div>
      <Section title={t('posHistory.byKind')}>
        <ul>
          {discountNameList.map(({ name, type, value, count, amount }) => (
            <li key={name} className="flex items-center gap-3 border-t border-line py-2.5">
              <Percent aria-hidden className="k-soft size-4 flex-none" />
              <span className="min-w-0 flex-1">
                <b className="block truncate">{name}</b>
                <small className="k-soft block text-sm">{kindOf(type, value, t)}</small>
              </span>
              <Badge>{count}×</Badge>
              <b className="whitespace-nowrap">{formatMoney(-amount)}</b>
            </li>
          ))}
        </ul>
      </Section>
      <Section title={t('posHistory.byEmployee')}>
        <div className="grid gap-6">
          {discountStaffList.map(({ name, amount, orders }) => (
            <div key={name}>
              <h3 className="flex items-center gap-3 pb-2 text-base font-semibold">
                <span className="flex-1">{name}</span>
                <Badge>{t('posHistory.discountCount', { count: orders.length })}</Badge>
                <span className="whitespace-nowrap">{formatMoney(-amount)}</span>
              </h3>
              <ul>
                {orders.map((order) => (
                  <DiscountedOrder key={order.id} order={order} onOpen={onOpen} />
                ))}
              </ul>
            </div>
          ))}
        </div>
      </Section>
    </>
  )
}
