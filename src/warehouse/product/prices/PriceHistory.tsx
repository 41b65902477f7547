/*
 * Shows what was paid for a product: the last price with its trend, the average and range, a
 * chart, and a table of purchases with a pager. `usePeriod` holds the chosen days and page, and
 * `usePriceHistory` fetches by them. One page of purchases feeds both chart and table, so the
 * chart covers just the page that is open. Changes in price are worked out by `changeSince` and
 * written by `percent`.
 */
import { Package } from 'lucide-react'
import { shortDay, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Chart,
  type Column,
  cx,
  EmptyState,
  Figures,
  formatAmount,
  formatMoney,
  Pages,
  PageTools,
  Stat,
  Table,
} from '@/core/ui'
import { formatStock } from '../../shared/units'
import { DETAIL_PAGE_SIZE, usePeriod } from '../usePeriod'
import type { ProductDetail } from '../useStockProduct'
import { changeSince, paidFor, valueOf } from './changes'
import { type PricedPurchase, usePriceHistory } from './usePriceHistory'

/**
 * The last price comes from the product itself and its trend from the two newest purchases, so
 * neither depends on the chosen days.
 */
export function PriceHistory({ product }: { product: ProductDetail }) {
  const { t, count, locale } = useLanguage()
  const { days, page, openPage, period } = usePeriod()
  const { found, summary } = usePriceHistory(product.id, days, page)
  // Newest first. The chart turns a copy round so that time runs from left to right, and it is
  // left out below two purchases, where there is no line to draw.
  const purchases = found.data?.purchases
  // The zeros stand in until the summary has arrived; the range then shows a dash, because
  // `bought` is 0.
  const { purchases: bought = 0, average = 0, lowest = 0, highest = 0 } = summary?.prices ?? {}
  return (
    <>
      <PageTools period={period} />
      <Figures lead>
        <Stat
          hero
          label={t('warehouse.priceHistory.last', { unit: product.unit })}
          value={product.last_purchase_price === null ? '—' : formatAmount(product.last_purchase_price)}
          unit={product.last_purchase_price === null ? undefined : 'zł'}
          note={<Trend purchases={summary?.newest} />}
        />
        <Stat
          label={t('warehouse.priceHistory.average')}
          value={formatAmount(average)}
          unit="zł"
          note={count(bought, 'warehouse.priceHistory.purchases')}
        />
        <Stat
          label={t('warehouse.priceHistory.range')}
          value={bought > 0 ? `${formatAmount(lowest)} – ${formatAmount(highest)}` : '—'}
          unit={bought > 0 ? 'zł' : undefined}
          note={days && t('warehouse.priceHistory.rangeSince', { day: writeDay(days.from, locale, { year: false }) })}
        />
      </Figures>
      {purchases && purchases.length > 1 && (
        <Chart
          kind="lines"
          near
          hideTitle
          title={t('warehouse.priceHistory.chart')}
          height={200}
          x="day"
          format={formatMoney}
          series={[{ key: 'price', name: t('warehouse.priceHistory.chart') }]}
          data={purchases.toReversed().map((purchase) => ({
            day: shortDay(purchase.purchase_date, { year: false }),
            price: paidFor(purchase),
          }))}
        />
      )}
      <Purchases unit={product.unit} purchases={purchases} from={found} />
      <Pages
        from={found}
        page={page}
        pageSize={DETAIL_PAGE_SIZE}
        total={found.data?.total ?? 0}
        onPageChange={openPage}
      />
    </>
  )
}

/**
 * The sign is chosen from the change and the number loses its own, so -2.44 to one place gives
 * "−2,4%". An exact zero has no sign.
 */
const percent = (change: number, places: number) =>
  `${change > 0 ? '+' : change < 0 ? '−' : ''}${Math.abs(change).toFixed(places).replace('.', ',')}%`

/** How the newest price compares with the one before. */
function Trend({ purchases: [newest, before] = [] }: { purchases: PricedPurchase[] | undefined }) {
  const { t, locale } = useLanguage()
  const change = newest && changeSince(newest, before)
  // The change is undefined when there are no purchases, and null when the earlier one cost
  // nothing. Neither can be compared, so no note appears.
  if (!before || change === null || change === undefined) return null
  const since = t('warehouse.priceHistory.since', { day: writeDay(before.purchase_date, locale, { year: false }) })
  // A move of less than one per cent reads as no change: from 100 to 100.50 is 0.5%.
  if (Math.abs(change) < 1) return `${t('warehouse.priceHistory.noChange')} ${since}`
  return (
    <>
      <b className={change > 0 ? 'text-red' : 'text-herb'}>{percent(change, 1)}</b> {since}
    </>
  )
}

/**
 * The table of one page of purchases. The rows must come newest first, because each price is
 * compared with the row below it.
 */
function Purchases({
  unit,
  purchases,
  from,
}: {
  unit: string
  purchases: PricedPurchase[] | undefined
  from: ReturnType<typeof usePriceHistory>['found']
}) {
  const { t } = useLanguage()
  const columns: Column<PricedPurchase>[] = [
    { key: 'day', head: t('common.date'), phone: 'meta', cell: ({ purchase_date }) => shortDay(purchase_date) },
    {
      key: 'supplier',
      head: t('warehouse.supplierLabel'),
      phone: 'title',
      cell: ({ contractors }) => contractors?.company_name ?? '—',
    },
    {
      key: 'quantity',
      head: t('warehouse.quantity'),
      phone: 'meta',
      number: true,
      // A quantity of zero leaves the cell empty.
      cell: ({ quantity }) => quantity > 0 && formatStock(quantity, unit),
    },
    {
      key: 'price',
      head: t('warehouse.unitPrice'),
      phone: 'sum',
      money: true,
      cell: (purchase) => {
        // The next row is the purchase before this one. The last row of the page has no next, so
        // `changeSince` returns null and no percentage is shown. `indexOf` finds the row by
        // identity, so the table must be given these same objects.
        const change = changeSince(purchase, purchases?.[purchases.indexOf(purchase) + 1])
        // Only changes above one per cent are shown, rounded to whole numbers: 102.40 after 100
        // gives "+2%".
        return (
          <>
            {change !== null && Math.abs(change) > 1 && (
              <span className={cx('mr-2 text-xs font-semibold', change > 0 ? 'text-red' : 'text-soft')}>
                {percent(change, 0)}
              </span>
            )}
            <b>{formatAmount(paidFor(purchase))}</b>
          </>
        )
      },
    },
    { key: 'value', head: t('warehouse.priceHistory.value'), money: true, cell: valueOf },
    {
      key: 'invoice',
      head: t('warehouse.priceHistory.invoice'),
      phone: 'state',
      cell: ({ invoice_number }) => invoice_number,
    },
  ]
  return (
    <Table
      aria-label={t('warehouse.priceHistory.table')}
      rows={purchases}
      from={from}
      columns={columns}
      empty={
        <EmptyState icon={Package} title={t('warehouse.priceHistory.none')}>
          {t('warehouse.priceHistory.addFirst')}
        </EmptyState>
      }
    />
  )
}
