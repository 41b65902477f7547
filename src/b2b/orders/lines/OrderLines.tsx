/*
 * Lays out an order as a table with one body for each category, its lines and removed lines mixed
 * by name. Both kinds of entry pass through groupsOf, and the groups then settle the order of the
 * rows and their numbers. LineRow draws what is still ordered and RemovedRow what was taken out.
 * The columns object decides which cells exist, so the head, both kinds of row, the headings and
 * the totals must follow it alike.
 */
import { useMemo } from 'react'
import { useLanguage } from '@/core/texts'
import { formatAmount } from '@/core/ui'
import type { TradeOrder } from '../records/useTradeOrder'
import { totalsOf } from './amounts'
import { formerValues, removedLines } from './changes'
import { columnCount, type LineColumns } from './columns'
import { groupsOf } from './groups'
import { LineRow, type Taking } from './LineRow'
import { RemovedRow } from './RemovedRow'
import type { usePacking } from './usePacking'

/** What an order holds, by the categories of the seller's products. */
export function OrderLines({
  order,
  columns,
  taking,
  onPack,
}: {
  order: TradeOrder
  columns: LineColumns
  taking?: Taking
  onPack: ReturnType<typeof usePacking>
}) {
  const { t } = useLanguage()
  const { lines, changes } = order
  // Kept while the changes stay the same, so that each LineRow gets the same former object again
  // and its memo holds.
  const former = useMemo(() => formerValues(changes), [changes])
  // The line property tells the two kinds apart: an entry with null there is a removed one and
  // carries its change in removed instead.
  const groups = useMemo(
    () =>
      groupsOf([
        ...lines.map((line) => ({ ...named(line), line })),
        ...removedLines(changes).map((removed) => ({ ...removed, line: null })),
      ]),
    [lines, changes],
  )
  // Numbers follow the order on the screen, not that of the order's own list, and run on across
  // the categories. Removed entries are passed over: with the second of three entries removed, the
  // others are 1 and 2. The keys are the line objects themselves, so the look-up must use the very
  // objects held in the groups.
  const places = useMemo(
    () =>
      new Map(
        groups
          .flatMap((group) => group.lines.flatMap(({ line }) => line ?? []))
          .map((line, index) => [line, index + 1]),
      ),
    [groups],
  )
  // Removed lines don't count. The sums are rounded at the end, so they can differ from the
  // rounded rows: three lines of 0.333 show 0.33 each but total 1.00.
  const totals = totalsOf(lines.map((line) => ({ ...line, quantity: line.ordered_quantity })))
  // Headings span the whole width. A table with stock, prices and received columns but no packing
  // has 4 + 1 + 3 + 1 = 9; a total's label then takes 7, its sum the eighth and an empty cell the
  // ninth.
  const span = columnCount(columns)
  // A single group without a category needs no heading, since it would say nothing about the
  // lines.
  const hasHeadings = groups.length > 1 || groups[0]?.category !== null
  return (
    <div className="k-scroll">
      <table className="k-table k-traded" aria-label={t('b2b.orderItems')}>
        <thead>
          <tr>
            {columns.packed && <th>{t('b2b.packedShort')}</th>}
            <th>#</th>
            <th>{t(taking ? 'b2b.productAndStock' : 'b2b.productName')}</th>
            {columns.stock && <th className="k-money">{t('b2b.colStock')}</th>}
            <th className="k-money">{t(columns.received ? 'b2b.shipped' : 'b2b.colUnits')}</th>
            <th className="k-money">{t('b2b.colPacks')}</th>
            {columns.prices && (
              <>
                <th className="k-money">{t('b2b.priceNet')}</th>
                <th className="k-money" data-wide>
                  {t('b2b.totalVat')}
                </th>
                <th className="k-money">{t('b2b.colTotals')}</th>
              </>
            )}
            {columns.received && <th className="k-money">{t('b2b.colReceived')}</th>}
          </tr>
        </thead>
        {groups.map(({ category, lines: own }) => (
          <tbody key={category ?? ''}>
            {hasHeadings && (
              <tr className="k-table__group">
                <th colSpan={span} scope="rowgroup">
                  {category ?? t('b2b.noCategory')} <span className="k-count">{own.length}</span>
                </th>
              </tr>
            )}
            {own.map((entry) =>
              entry.line ? (
                <LineRow
                  key={entry.line.id}
                  line={entry.line}
                  place={places.get(entry.line)!}
                  columns={columns}
                  former={former.get(entry.line.id)}
                  taking={taking}
                  onPack={onPack}
                />
              ) : (
                <RemovedRow key={entry.removed.id} name={entry.product_name} change={entry.removed} columns={columns} />
              ),
            )}
          </tbody>
        ))}
        {columns.prices && (
          <tfoot>
            {[
              [t('b2b.totalNet'), totals.net],
              [t('b2b.totalVat'), totals.vat],
              [t('b2b.totalGross'), totals.gross],
            ].map(([label, sum]) => (
              <tr key={label}>
                <td colSpan={span - (columns.received ? 2 : 1)} data-phone="title">
                  {label}
                </td>
                <td className="k-money" data-phone="sum">
                  {formatAmount(sum as number)}
                </td>
                {columns.received && <td>{null}</td>}
              </tr>
            ))}
          </tfoot>
        )}
      </table>
    </div>
  )
}

/**
 * Gives a line the two fields that groupsOf sorts by. A line without a product counts as having no
 * category, which puts it in the last group.
 */
const named = ({ product_name, product }: TradeOrder['lines'][number]) => ({
  product_name,
  category: product?.category_name ?? null,
})
