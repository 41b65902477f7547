/*
 * Lets the seller edit the lines of an order in a table and save the difference. The edits live in
 * a store created once per opening; rows write to it, and the table and the foot each subscribe to
 * the part they need. The order itself stays untouched, so the edits can be compared with it at
 * any time. On save, changesIn turns store and order into the changes that useSaveChanges
 * receives.
 */
import { useMemo, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Banner, Button, Count, notify, Section } from '@/core/ui'
import { totalsOf } from '../lines/amounts'
import { groupsOf } from '../lines/groups'
import { sidesOf } from '../records/steps'
import type { TradeLine, TradeOrder } from '../records/useTradeOrder'
import { changesIn, createEditing, type Editing, isTouched, priceIn, quantityIn, useEdits } from './editing'
import { EditRow } from './EditRow'
import { useSaveChanges } from './useSaveChanges'

/** The seller changes the lines of an order that was sent; of goods that were taken in, he proposes other quantities. */
export function EditOrder({ order, onClose }: { order: TradeOrder; onClose: () => void }) {
  const { t } = useLanguage()
  const isOver = order.status === 'completed' || order.status === 'delivered'
  // Prices are closed once the goods were taken in, and for orders within one company.
  const canPrice = !isOver && !sidesOf(order, order.seller_org_id).isInternal
  // Built once, so a refetched order doesn't wipe what has been typed. For received goods it
  // starts from the quantities still pending; if two pending corrections name the same item, the
  // later one in the array wins.
  const [editing] = useState(() => createEditing(isOver ? proposedBefore(order) : null))
  const removed = useEdits(editing, (edits) => edits.removed)
  const isUnsaved = useEdits(editing, (edits) => isTouched(edits, order.lines))
  // Removed lines are only hidden here. They stay in order.lines, against which the changes are
  // worked out.
  const lines = useMemo(() => order.lines.filter(({ id }) => !removed.has(id)), [order.lines, removed])
  const groups = groupsOf(
    lines.map((line) => ({ product_name: line.product_name, category: line.product?.category_name ?? null, line })),
  )
  // Kept in state so that the function stays the same on each render; a new one would make every
  // memoised EditRow render again.
  const [remove] = useState(() => (line: TradeLine) => {
    const without = (change: (ids: Set<string>) => unknown) =>
      editing.set((edits) => {
        // A fresh Set is needed: changing the old one in place would keep its reference, and the
        // memo on lines would not notice.
        const ids = new Set(edits.removed)
        change(ids)
        return { removed: ids }
      })
    without((ids) => ids.add(line.id))
    notify.info(t('b2b.itemMarkedForDeletion', { name: line.product_name }), {
      id: `removed ${line.id}`,
      duration: 5000,
      action: {
        label: t('b2b.putBack'),
        // The quantity goes back to the ordered one first, because a line is also removed by
        // typing 0 and would otherwise return with that. A changed price is kept.
        onClick: () => {
          editing.set(({ quantities }) => ({ quantities: { ...quantities, [line.id]: line.ordered_quantity } }))
          without((ids) => ids.delete(line.id))
        },
      },
    })
  })
  // Numbers run on across the groups as displayed: after a group of 2 lines the next one starts at
  // 3. They close up when a line is removed.
  const places = new Map(groups.flatMap((group) => group.lines).map(({ line }, index) => [line.id, index + 1]))
  // A heading row is left out only when there is a single group without a category.
  return (
    <div data-unsaved={isUnsaved ? '' : undefined}>
      <Section
        title={
          <>
            {t('b2b.editOrderItems')} <Count value={lines.length} />
          </>
        }
      >
        {isOver && <Banner tone="wait">{t('b2b.changesAreProposed')}</Banner>}
        {order.sales_invoice_id && <Banner tone="wait">{t('b2b.invoiceNeedsCorrection')}</Banner>}
        <div className="k-scroll">
          <table className="k-table k-traded" aria-label={t('b2b.editOrderItems')}>
            <thead>
              <tr>
                <th>#</th>
                <th>{t('b2b.productName')}</th>
                <th className="k-money">{t('b2b.priceNet')}</th>
                <th className="k-money" data-wide>
                  {t('b2b.totalVat')}
                </th>
                <th>{t('b2b.colPacks')}</th>
                <th>{t('b2b.colUnits')}</th>
                <th className="k-money">{t('b2b.colTotalGross')}</th>
                <th>
                  <span className="k-sr">{t('b2b.colActions')}</span>
                </th>
              </tr>
            </thead>
            {groups.map(({ category, lines: own }) => (
              <tbody key={category ?? ''}>
                {(groups.length > 1 || category !== null) && (
                  <tr className="k-table__group">
                    <th colSpan={8} scope="rowgroup">
                      {category ?? t('b2b.noCategory')} <span className="k-count">{own.length}</span>
                    </th>
                  </tr>
                )}
                {own.map(({ line }) => (
                  <EditRow
                    key={line.id}
                    line={line}
                    place={places.get(line.id)!}
                    editing={editing}
                    canPrice={canPrice}
                    onRemove={remove}
                  />
                ))}
              </tbody>
            ))}
          </table>
        </div>
      </Section>
      <Foot order={order} editing={editing} lines={lines} onClose={onClose} />
    </div>
  )
}

/** What the buyer has not decided on yet is changed further. */
const proposedBefore = ({ corrections }: TradeOrder): Record<string, number> =>
  Object.fromEntries(
    corrections
      .filter(({ status }) => status === 'pending')
      .flatMap(({ items }) => items.map((item) => [item.item_id, item.new_qty])),
  )

function Foot({
  order,
  editing,
  lines,
  onClose,
}: {
  order: TradeOrder
  editing: Editing
  lines: readonly TradeLine[]
  onClose: () => void
}) {
  const { t } = useLanguage()
  // Takes in all edits and so renders on each keystroke. Keeping that in a component of its own
  // spares the table.
  const edits = useEdits(editing, (all) => all)
  // Sums the visible lines with their edited prices and quantities; a cleared quantity counts as
  // 0.
  const { gross } = totalsOf(
    lines.map((line) => ({ ...line, unit_price: priceIn(edits, line), quantity: quantityIn(edits, line) ?? 0 })),
  )
  const save = useSaveChanges(order, onClose)
  // The edits are read from the store at the click, and compared with all lines of the order
  // rather than the visible ones, so that removed lines are part of the comparison.
  return (
    <ActionBar label={t('b2b.totalGross')} sum={gross}>
      <Button onClick={onClose}>{t('b2b.cancel')}</Button>
      <Button variant="primary" onClick={() => save(changesIn(editing.get(), order.lines))}>
        {t('b2b.saveChanges')}
      </Button>
    </ActionBar>
  )
}
