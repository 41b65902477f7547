/*
 * Draws a product's stock movements as a table grouped by day. The columns come in a fixed order:
 * time and kind, the amount and money columns built by the shared hooks, the source with its
 * notes, and a menu of actions for users who may edit or delete. Rows are of two sorts, single
 * movements and a day's till sales summed into one line, and a non-zero `sales` tells them apart.
 * The component keeps no state and hands every choice to its parent through the callbacks.
 */
import { Pencil, Trash2 } from 'lucide-react'
import { formatClock, toPolishDay, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ActionMenu, type Column, DropdownMenuItem, EmptyState, type QueryLike, Table } from '@/core/ui'
import { useIssueReasons } from '../../shared/issueReasons'
import { useStockRights } from '../../shared/useStockRights'
import { formatStock } from '../../shared/units'
import type { ProductDetail } from '../useStockProduct'
import { useAmountColumns, useMoneyColumns } from './columns'
import { isSale, kindOf } from './kinds'
import type { StockMovement } from './useMovements'

/** The movements by days; what the till sold in a day is one line, which opens its sales. */
export function MovementsTable({
  product,
  movements,
  from,
  onSales,
  onEdit,
  onRemove,
}: {
  product: ProductDetail
  movements: StockMovement[] | undefined
  from: QueryLike<unknown>
  onSales: (line: StockMovement) => void
  onEdit: (movement: StockMovement) => void
  onRemove: (movement: StockMovement) => void
}) {
  const { t, count, locale } = useLanguage()
  const { canEdit, canDelete } = useStockRights()
  const reasons = useIssueReasons()
  const amounts = useAmountColumns(product)
  const money = useMoneyColumns(product)
  // A summed line is named by its number of sales, a single movement by the label of its kind.
  const nameOf = (movement: StockMovement) =>
    movement.sales ? count(movement.sales, 'warehouse.movements.sales') : t(kindOf(movement).label)

  // A contractor's name wins. Without one, a sale is put down to the customer and other movements
  // to the label of their reason; a reason missing from the list gives undefined, which the source
  // cell drops.
  const sourceOf = (movement: StockMovement) =>
    movement.contractor_name ??
    (isSale(movement)
      ? t('warehouse.movements.customer')
      : reasons.find(({ value }) => value === movement.reason)?.label)

  const columns: Column<StockMovement>[] = [
    {
      key: 'time',
      head: t('common.date'),
      phone: 'meta',
      cell: ({ created_at, sales }) =>
        sales ? t('warehouse.movements.until', { time: formatClock(created_at) }) : formatClock(created_at),
    },
    {
      key: 'kind',
      head: t('warehouse.movements.type'),
      phone: 'title',
      cell: (movement) => {
        const { icon: Icon } = kindOf(movement)
        return (
          <span className="inline-flex items-center gap-2 align-middle">
            <Icon aria-hidden className="size-4 text-soft" />
            {nameOf(movement)}
          </span>
        )
      },
    },
    ...amounts<StockMovement>(({ movement_type }) => (movement_type === 'receipt' ? '+' : '−')),
    ...money<StockMovement>(isSale),
    {
      key: 'source',
      head: `${t('warehouse.movements.source')}, ${t('common.notes').toLowerCase()}`,
      className: 'k-grows truncate',
      // Dropping empty parts first avoids a stray comma. The document number stands in only where
      // the notes are null, so notes that are an empty string keep it out.
      cell: (movement) => [sourceOf(movement), movement.notes ?? movement.document_number].filter(Boolean).join(', '),
    },
  ]
  // Without either right the column is left out altogether, so no empty column remains.
  if (canEdit || canDelete)
    columns.push({
      key: 'actions',
      head: t('common.actions'),
      tools: true,
      phone: 'tools',
      // The menu is offered only where no reference is set, so a movement that came from a till
      // order or a stock count has none.
      cell: (movement) =>
        movement.reference_type === null && (
          <ActionMenu
            label={`${t('common.actions')}: ${nameOf(movement)}, ${formatStock(movement.quantity, product.unit)}`}
          >
            {canEdit && (
              <DropdownMenuItem icon={Pencil} onClick={() => onEdit(movement)}>
                {t('warehouse.movements.edit')}
              </DropdownMenuItem>
            )}
            {canDelete && (
              <DropdownMenuItem icon={Trash2} onClick={() => onRemove(movement)}>
                {t('warehouse.movements.remove')}
              </DropdownMenuItem>
            )}
          </ActionMenu>
        ),
    })

  return (
    <Table
      aria-label={t('warehouse.detail.movements')}
      rows={movements}
      from={from}
      columns={columns}
      rowKey={({ id, created_at }) => id ?? created_at}
      onOpen={onSales}
      canOpen={({ sales }) => sales > 0}
      groupBy={({ created_at }) => {
        // The same day string is both the key of the group and the source of its title, so rows of
        // one day share one heading.
        const day = toPolishDay(created_at)
        return { key: day, title: writeDay(day, locale, { weekday: true, begins: true }) }
      }}
      empty={<EmptyState title={t('warehouse.movements.none')} />}
    />
  )
}
