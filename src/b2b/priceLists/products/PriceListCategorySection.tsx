/*
 * Draws one category of a price list as a table whose package sizes and prices are edited in
 * place. Edits go through `changes`, which the parent passes in, so this component keeps no copy
 * of the values. The table is put in only when useNear says so; until then an empty box of about
 * the same height holds its place.
 */
import { useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { type Column, Count, formatNumber, Section, Table, useNear, useSettledPress } from '@/core/ui'
import { nameOf, PriceActions, UnitPrice } from '../../prices/PriceCells'
import { PriceNote } from '../../prices/PriceNote'
import { SavedNumber } from '../../prices/SavedNumber'
import type { usePriceChanges } from '../../prices/usePriceChanges'
import type { PriceRow } from '../../prices/usePrices'
import type { PricedCategory } from './categories'

/**
 * Estimated height of a row in pixels. Ten rows reserve 570, which keeps the scroll position from
 * jumping much when the table replaces the box; adjust it when the row layout changes.
 */
const ROW_HEIGHT = 57

/** The prices of one category, changed where they stand. */
export function PriceListCategorySection({
  category: { id, name, rows },
  isFirst,
  changes,
}: {
  category: PricedCategory
  isFirst: boolean
  changes: ReturnType<typeof usePriceChanges>
}) {
  const { t } = useLanguage()
  // Sits on the wrapper that is there in both states, so the element being watched survives the
  // swap.
  const part = useRef<HTMLDivElement>(null)
  // Gets the row ids in display order. Its handler is attached in the capture phase, so it sees a
  // click before the buttons and fields inside the table do.
  const { dropMistaken } = useSettledPress(rows.map((row) => row.id))
  const isNear = useNear(part, isFirst)
  const columns: Column<PriceRow>[] = [
    {
      key: 'name',
      head: t('b2b.productName'),
      phone: 'title',
      className: 'lg:w-full',
      cell: (row) => (
        <>
          {nameOf(row)}
          <PriceNote price={row} />
        </>
      ),
    },
    { key: 'unit', head: t('b2b.unit'), phone: 'meta', cell: (row) => row.partner_products?.unit },
    {
      key: 'discount',
      head: t('b2b.discounts'),
      phone: 'meta',
      number: true,
      // A discount of 12 reads −12%; 0 gives false, which React draws as nothing.
      cell: ({ discount_percent: percent }) => percent > 0 && `−${formatNumber(percent)}%`,
    },
    {
      key: 'package',
      head: t('b2b.packageSizeShort'),
      phone: 'tools',
      number: true,
      // The size may be cleared here. The label carries the product name, since the same field
      // repeats in each row.
      cell: (row) => (
        <SavedNumber
          mayBeEmpty
          label={`${t('b2b.packageSizeShort')}: ${nameOf(row)}`}
          unit={row.partner_products?.unit}
          value={row.package_size}
          onSave={(size) => changes.setPackage.mutateAsync({ id: row.id, size })}
        />
      ),
    },
    {
      key: 'price',
      head: t('b2b.priceNet'),
      phone: 'tools',
      number: true,
      cell: (row) => <UnitPrice price={row} changes={changes} />,
    },
    {
      key: 'actions',
      head: t('b2b.actions'),
      tools: true,
      phone: 'tools',
      cell: (row) => <PriceActions price={row} changes={changes} />,
    },
  ]
  // Two different gaps in the heading: no id means the products have no category, while an id
  // without a name means the category is unknown.
  return (
    <Section
      title={
        <>
          {id ? (name ?? t('b2b.unknownCategory')) : t('b2b.noCategory')} <Count value={rows.length} />
        </>
      }
    >
      <div ref={part} onClickCapture={dropMistaken}>
        {isNear ? <Table rows={rows} columns={columns} /> : <div style={{ height: rows.length * ROW_HEIGHT }} />}
      </div>
    </Section>
  )
}
