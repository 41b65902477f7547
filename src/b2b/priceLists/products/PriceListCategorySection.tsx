import { RotateCcw, Trash2 } from 'lucide-react'
import { useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { type Column, Count, formatNumber, IconButton, Section, Table, useNear } from '@/core/ui'
import { PriceNote } from '../../prices/PriceNote'
import { SavedNumber } from '../../prices/SavedNumber'
import type { usePriceChanges } from '../../prices/usePriceChanges'
import type { PriceRow } from '../../prices/usePrices'
import type { PricedCategory } from './categories'

const ROW_HEIGHT = 57

/** The prices of one category, changed where they stand. */
export function PriceListCategorySection({
  category: { id, name, rows },
  isFirst,
  changes: { setPrice, setPackage, resetPrice, remove },
}: {
  category: PricedCategory
  isFirst: boolean
  changes: ReturnType<typeof usePriceChanges>
}) {
  const { t } = useLanguage()
  const part = useRef<HTMLDivElement>(null)
  const isNear = useNear(part, isFirst)
  const nameOf = (row: PriceRow) => row.partner_products?.name ?? '—'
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
      cell: ({ discount_percent: percent }) => percent > 0 && `−${formatNumber(percent)}%`,
    },
    {
      key: 'package',
      head: t('b2b.packageSizeShort'),
      phone: 'tools',
      number: true,
      cell: (row) => (
        <SavedNumber
          mayBeEmpty
          label={`${t('b2b.packageSizeShort')}: ${nameOf(row)}`}
          unit={row.partner_products?.unit}
          value={row.package_size}
          onSave={(size) => setPackage.mutateAsync({ id: row.id, size })}
        />
      ),
    },
    {
      key: 'price',
      head: t('b2b.priceNet'),
      phone: 'tools',
      number: true,
      cell: (row) => (
        <SavedNumber
          isMoney
          label={`${t('b2b.priceNet')}: ${nameOf(row)}`}
          value={row.unit_price}
          onSave={(price) => setPrice.mutateAsync({ id: row.id, price: price! })}
        />
      ),
    },
    {
      key: 'actions',
      head: t('b2b.actions'),
      tools: true,
      phone: 'tools',
      cell: (row) => (
        <span className="flex justify-end">
          {row.is_custom_price && (
            <IconButton
              icon={RotateCcw}
              label={`${t('b2b.resetToStandard')}: ${nameOf(row)}`}
              onClick={() => resetPrice.mutate(row.id)}
            />
          )}
          <IconButton
            icon={Trash2}
            label={`${t('b2b.removeFromPriceList')}: ${nameOf(row)}`}
            onClick={() => remove.mutate(row.id)}
          />
        </span>
      ),
    },
  ]
  return (
    <Section
      title={
        <>
          {id ? (name ?? t('b2b.unknownCategory')) : t('b2b.noCategory')} <Count value={rows.length} />
        </>
      }
    >
      <div ref={part}>
        {isNear ? <Table rows={rows} columns={columns} /> : <div style={{ height: rows.length * ROW_HEIGHT }} />}
      </div>
    </Section>
  )
}
