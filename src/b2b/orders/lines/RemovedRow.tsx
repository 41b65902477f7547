/*
 * Draws an order line that no longer exists, from the change that recorded its removal. It has no
 * place number, price or received quantity, so those cells hold a dash or stay empty. They must
 * still be there, in the same order as in LineRow, or the row would shift against the head. A
 * missing new value reads as 0.
 */
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import type { OrderChange } from '../records/useTradeOrder'
import { writeValue } from './changes'
import type { LineColumns } from './columns'

/** A line that the seller has taken out of the order. */
export function RemovedRow({ name, change, columns }: { name: string; change: OrderChange; columns: LineColumns }) {
  const { t } = useLanguage()
  return (
    <tr data-removed="">
      {columns.packed && <td>{null}</td>}
      <td className="k-soft">—</td>
      <td data-phone="title">
        <s>{name}</s> <Badge tone="wrong">{t('b2b.itemDeleted')}</Badge>
      </td>
      {columns.stock && <td>{null}</td>}
      <td className="k-money" data-phone="sum">
        <s>{writeValue(change.old_value)}</s>
        <span data-diff="less">{writeValue(change.new_value) ?? '0'}</span>
      </td>
      <td className="k-money k-soft">—</td>
      {columns.prices && (
        <>
          <td className="k-money k-soft">—</td>
          <td className="k-money k-soft" data-wide>
            —
          </td>
          <td className="k-money k-soft">—</td>
        </>
      )}
      {columns.received && <td>{null}</td>}
    </tr>
  )
}
