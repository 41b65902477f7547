/*
 * Shows the outcome of a count as headline figures, two tabs and one table grouped by category.
 * The chosen tab is the only state here: it decides which items pass the filter, and the sorted
 * rows then go through the column cells, one of which draws the deviation as a bar. The totals and
 * the numbers on the tabs come ready-made in `figures` and are not derived from the rows, so both
 * props have to describe the same count.
 */
import { type CSSProperties, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { type Column, Dot, Figures as Row, formatNumber, Stat, Table, Tabs } from '@/core/ui'
import { type CountItem, type Figures, hasDifference, UNKNOWN_COLOUR } from '../countItem'
import './summary.css'

/** How far the count is from the stock: the bar's ends are nothing at all and twice as much. */
function Drift({ item: { system_quantity, difference } }: { item: CountItem }) {
  // The deviation as a share of the stock, held between -1 and 1. With 20 in stock and a
  // difference of -5 it is -0.25. A stock of 0 is divided by 1 instead, so a surplus of 3 becomes
  // 3 and is cut to 1, a full bar. A missing difference and a difference of 0 both give 0, which
  // draws no bar.
  const share = difference ? Math.max(-1, Math.min(1, difference / (Math.abs(system_quantity) || 1))) : 0
  // One end is always the middle, at 50%, because either the minimum or the maximum with 0 is 0. A
  // share of -0.25 runs from 37.5% to 50%, a share of 1 from 50% to 100%.
  const [from, to] = [Math.min(share, 0), Math.max(share, 0)].map((end) => `${50 + end * 50}%`)
  return (
    <span className="k-drift" data-diff={share < 0 ? 'less' : 'more'}>
      {share !== 0 && <i style={{ '--from': from, '--to': to } as CSSProperties} />}
    </span>
  )
}

const nameOf = ({ inventory_products }: CountItem) => inventory_products.name
/**
 * A product without a category, or whose category has no order, counts as 999 and so comes after
 * the categories with lower numbers.
 */
const orderOf = ({ inventory_products }: CountItem) => inventory_products.inventory_categories?.sort_order ?? 999

/** What was counted against what the stock held: first what does not agree. */
export function InventoryCountSummary({ items, figures }: { items: readonly CountItem[]; figures: Figures }) {
  const { t } = useLanguage()
  const [shows, show] = useState<'differences' | 'all'>('differences')
  // The tab for all still leaves out what nobody has counted, while a counted 0 stays in. Sorting
  // by category before name keeps the groups in their order, and the Polish collation puts "ł"
  // after "l" rather than after "z". `toSorted` works on a copy, so the array of the caller is not
  // rearranged.
  const rows = items
    .filter((item) => (shows === 'all' ? item.counted_quantity !== null : hasDifference(item)))
    .toSorted((one, other) => orderOf(one) - orderOf(other) || nameOf(one).localeCompare(nameOf(other), 'pl'))
  // Null stays null, so an uncounted product shows no number, whereas 0 is printed with its unit.
  const quantity = (value: number | null, { inventory_products: { unit } }: CountItem) =>
    value === null ? null : `${formatNumber(value)} ${unit}`

  const columns: Column<CountItem>[] = [
    {
      key: 'name',
      head: t('warehouse.productName'),
      phone: 'title',
      className: 'lg:w-[30%]',
      cell: (item) => <b>{nameOf(item)}</b>,
    },
    {
      key: 'system',
      head: t('warehouse.systemQuantity'),
      number: true,
      phone: 'meta',
      before: t('stocktaking.inSystem'),
      cell: (item) => quantity(item.system_quantity, item),
    },
    {
      key: 'counted',
      head: t('stocktaking.countedQuantity'),
      number: true,
      phone: 'meta',
      before: t('stocktaking.counted'),
      cell: (item) => quantity(item.counted_quantity, item),
    },
    {
      key: 'drift',
      head: t('stocktaking.drift'),
      headSign: (
        <span className="k-drift__scale" aria-hidden>
          <span>−100%</span>
          <span>{t('stocktaking.stock')}</span>
          <span>+100%</span>
        </span>
      ),
      phone: 'axis',
      className: 'k-drift__cell',
      cell: (item) => <Drift item={item} />,
    },
    {
      key: 'difference',
      head: t('stocktaking.difference'),
      number: true,
      phone: 'sum',
      // A missing difference is printed as 0, with neither a plus nor a `data-diff`. The `!` only
      // quiets the type checker: `null > 0` is false at run time, and React renders nothing for
      // false.
      cell: (item) => (
        <span data-diff={item.difference ? (item.difference > 0 ? 'more' : 'less') : undefined}>
          <b>
            {item.difference! > 0 && '+'}
            {formatNumber(item.difference ?? 0)}
          </b>{' '}
          {item.inventory_products.unit}
        </span>
      ),
    },
  ]
  // The table is keyed by the tab, so switching builds it anew and nothing it holds for one tab
  // carries over to the other. The text for an empty table tells a count in which nothing was
  // counted from one without differences.
  return (
    <div className="k-differ">
      <Row lead>
        <Stat
          hero
          label={t('stocktaking.withDifference')}
          value={figures.differing}
          note={t('stocktaking.ofCounted', { counted: figures.counted, total: figures.total })}
        />
        <Stat
          label={t('stocktaking.shortages')}
          value={<span data-diff="less">{figures.shortages}</span>}
          note={t('stocktaking.shortagesNote')}
        />
        <Stat
          label={t('stocktaking.surpluses')}
          value={<span data-diff="more">{figures.surpluses}</span>}
          note={t('stocktaking.surplusesNote')}
        />
      </Row>
      <Tabs
        aria-label={t('stocktaking.whichProducts')}
        value={shows}
        onValueChange={show}
        tabs={[
          { value: 'differences', label: t('stocktaking.onlyDifferences'), count: figures.differing },
          { value: 'all', label: t('stocktaking.allCounted'), count: figures.counted },
        ]}
      />
      <Table
        key={shows}
        aria-label={t('stocktaking.tabSummary')}
        rows={rows}
        columns={columns}
        groupBy={({ inventory_products: { inventory_categories: category } }) => ({
          key: category?.id ?? '',
          title: (
            <>
              {category && <Dot colour={category.color || UNKNOWN_COLOUR} className="mr-2 inline-block" />}
              {category?.name ?? t('stocktaking.noCategory')}
            </>
          ),
        })}
        empty={t(figures.counted === 0 ? 'stocktaking.nothingCounted' : 'stocktaking.noChanges')}
      />
    </div>
  )
}
