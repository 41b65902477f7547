/*
 * Lays out stock rows as a table grouped by category, with a column set that depends on the rights
 * of the user. Name, stock, minimum and state are there for everybody; the price columns and the
 * action menu are added after them when the rights allow it. Price cells save through their own
 * editor, whereas a receipt or an issue is only reported to the caller through onMove. When
 * folding is on, rows that need nothing are gathered into one line that gives their number and
 * some of their names.
 */
import { ArrowDownToLine, ArrowUpFromLine } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, type Column, Dot, DropdownMenuItem, formatNumber, type QueryLike, Table } from '@/core/ui'
import { StockBadge } from '../../shared/StockBadge'
import { useStockRights } from '../../shared/useStockRights'
import { productPage } from '../paths'
import { InlinePriceEditor } from './InlinePriceEditor'
import { Level } from './Level'
import type { StockRow } from './useStockList'

/**
 * Colours the dot of a group that brings no colour of its own.
 */
const WITHOUT_CATEGORY = '#64748b'
/** So many names stand in a folded line; the rest would not fit. */
const NAMES_SHOWN = 12

/**
 * Negative stock counts even when needs_to_buy is false, so such a row is never folded away.
 */
const needsSomething = ({ needs_to_buy, current_quantity }: StockRow) => needs_to_buy || current_quantity < 0

export function StockTable({
  rows,
  from,
  folds,
  onMove,
  empty,
}: {
  /**
   * May be undefined, in which case the category counts stay empty and the table gets the
   * undefined as it is.
   */
  rows: StockRow[] | undefined
  from: QueryLike<unknown>
  /** What is in order stands in one line of its category. */
  folds: boolean
  onMove: (product: StockRow, type: 'receipt' | 'issue') => void
  empty: React.ReactNode
}) {
  const { t } = useLanguage()
  const { canEdit, seesPurchasePrices, seesSellPrices } = useStockRights()
  const [purchasePrice, sellPrice] = [t('warehouse.purchasePrices'), t('warehouse.sellPrices')]
  // Counts the rows handed in, not all that the backend may hold. Those without a category are
  // counted under null, the same key that groupBy looks up below.
  const inCategory = new Map<string | null, number>()
  for (const { category_id } of rows ?? []) inCategory.set(category_id, (inCategory.get(category_id) ?? 0) + 1)

  const columns: Column<StockRow>[] = [
    {
      key: 'name',
      head: t('warehouse.product'),
      phone: 'title',
      className: 'xl:w-[30%]',
      cell: ({ name }) => name,
      second: ({ contractor_name }) => contractor_name && <span className="max-lg:hidden">{contractor_name}</span>,
    },
    {
      key: 'stock',
      head: t('warehouse.stock'),
      number: true,
      phone: 'sum',
      // Rounds to two decimals before formatting: 1.23456 becomes 123.456, then 123, then 1.23.
      cell: ({ current_quantity, unit }) => (
        <>
          <b>{formatNumber(Math.round(current_quantity * 100) / 100)}</b> <span className="font-normal">{unit}</span>
        </>
      ),
    },
    {
      key: 'minimum',
      head: t('warehouse.minQuantity'),
      phone: 'axis',
      // Only a null minimum leaves the cell without a level; a minimum of 0 still draws one, with
      // a full bar unless the stock is negative.
      cell: ({ current_quantity, min_quantity, unit, needs_to_buy }) =>
        min_quantity === null ? (
          false
        ) : (
          <Level stock={current_quantity} minimum={min_quantity} unit={unit} isLow={needs_to_buy} />
        ),
    },
    {
      key: 'state',
      head: t('common.status'),
      phone: 'state',
      cell: (row) => <StockBadge product={row} />,
    },
  ]
  // The pushes run in the order in which the columns stand: purchase, sell, actions. Seeing a
  // price and editing it are separate rights, so a price column may hold plain text alone.
  if (seesPurchasePrices)
    columns.push({
      key: 'purchase',
      head: t('warehouse.purchaseNet'),
      money: true,
      wide: true,
      // The product name is part of the label because the same button stands in many rows, and a
      // screen reader could not tell them apart otherwise.
      cell: (row) => (
        <InlinePriceEditor row={row} kind="purchase" canEdit={canEdit} label={`${purchasePrice}: ${row.name}`} />
      ),
    })
  if (seesSellPrices)
    columns.push({
      key: 'sell',
      head: t('warehouse.sellNet'),
      money: true,
      wide: true,
      cell: (row) => <InlinePriceEditor row={row} kind="sell" canEdit={canEdit} label={`${sellPrice}: ${row.name}`} />,
    })
  if (canEdit)
    columns.push({
      key: 'move',
      head: t('common.actions'),
      tools: true,
      phone: 'tools',
      // Both entries hand over the whole row, since the caller needs the product as well as the
      // kind of movement.
      cell: (row) => (
        <ActionMenu label={`${t('warehouse.receiveOrIssue')}: ${row.name}`}>
          <DropdownMenuItem icon={ArrowDownToLine} onClick={() => onMove(row, 'receipt')}>
            {t('warehouse.receiveDelivery')}
          </DropdownMenuItem>
          <DropdownMenuItem icon={ArrowUpFromLine} onClick={() => onMove(row, 'issue')}>
            {t('warehouse.issueConsume')}
          </DropdownMenuItem>
        </ActionMenu>
      ),
    })

  return (
    <Table
      aria-label={t('warehouse.title')}
      rows={rows}
      from={from}
      columns={columns}
      rowKey={({ product_id }) => product_id}
      to={({ product_id }) => productPage(product_id)}
      groupBy={({ category_id, category_name, category_color }) => ({
        key: category_id ?? '',
        title: (
          <>
            <Dot colour={category_color ?? WITHOUT_CATEGORY} className="mr-2 inline-block" />
            {category_name ?? t('warehouse.noCategory')}
          </>
        ),
        count: inCategory.get(category_id),
      })}
      fold={
        folds
          ? {
              // The exact opposite of needsSomething, so a row is either folded or stands by
              // itself.
              is: (row) => !needsSomething(row),
              // The number covers the whole fold while the names stop at NAMES_SHOWN: with 30
              // products in order it says 30 and lists 12.
              label: (count, folded) => (
                <>
                  <b className="font-semibold">{t('warehouse.countInOrder', { number: count })}</b>{' '}
                  <span className="max-w-140 truncate max-lg:hidden">
                    {folded
                      .slice(0, NAMES_SHOWN)
                      .map(({ name }) => name)
                      .join(', ')}
                  </span>
                </>
              ),
            }
          : undefined
      }
      empty={empty}
    />
  )
}
