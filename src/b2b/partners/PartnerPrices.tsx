/*
 * Draws the price table for one partner: base price, discount, price after it, and gross. With
 * canChange the price becomes a field and a column of actions is added; both work through the
 * changes object of the parent. Without it the same table is read-only.
 */
import { Tags } from 'lucide-react'
import type { ReactNode } from 'react'
import { netToGross } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { type Column, EmptyState, formatAmount, formatNumber, type QueryLike, Table, useSettledPress } from '@/core/ui'
import { nameOf, PriceActions, UnitPrice } from '../prices/PriceCells'
import { PriceNote } from '../prices/PriceNote'
import type { usePriceChanges } from '../prices/usePriceChanges'
import type { PriceRow } from '../prices/usePrices'

/**
 * The VAT percentage used when a product has no rate of its own. A rate of 0 is kept, as only null
 * or undefined falls back.
 */
const USUAL_RATE = 23

/** What the partner pays for each product, before and after its discount; whoever sells changes it here. */
export function PartnerPrices({
  prices,
  lists,
  canChange,
  changes,
  begin,
}: {
  prices: QueryLike<PriceRow[]>
  /** the names of the price lists by their ids: a product may stand in several */
  lists: ReadonlyMap<string, string>
  canChange: boolean
  changes: ReturnType<typeof usePriceChanges>
  begin: ReactNode
}) {
  const { t } = useLanguage()
  // Receives the row ids in their present order. The handler it returns is attached in the capture
  // phase below, so it sees a click before the buttons inside the rows do.
  const { dropMistaken } = useSettledPress(prices.data?.map(({ id }) => id) ?? [])
  const columns: Column<PriceRow>[] = [
    {
      key: 'name',
      head: t('b2b.product'),
      phone: 'title',
      className: 'lg:w-full',
      cell: (row) => (
        <>
          {nameOf(row)}
          <PriceNote price={row} />
        </>
      ),
      // Missing parts are dropped before joining, so no stray dot is left: "kg · Retail" with a
      // list, "kg" without one.
      second: (row) =>
        [row.partner_products?.unit, row.price_list_group_id && lists.get(row.price_list_group_id)]
          .filter(Boolean)
          .join(' · '),
    },
    {
      key: 'base',
      head: t('b2b.basePrice'),
      money: true,
      // A base price of 0 also gives way to the unit price, not just a missing one.
      cell: ({ base_price_net, unit_price }) => base_price_net || unit_price,
    },
    {
      key: 'discount',
      head: t('b2b.discounts'),
      phone: 'meta',
      number: true,
      // At 0 the cell gets false, which renders nothing, instead of "−0%".
      cell: ({ discount_percent: percent }) => percent > 0 && `−${formatNumber(percent)}%`,
    },
    {
      key: 'price',
      head: t('b2b.afterDiscount'),
      phone: canChange ? 'tools' : 'sum',
      money: true,
      cell: (row) => (canChange ? <UnitPrice price={row} changes={changes} /> : row.unit_price),
    },
    {
      key: 'gross',
      head: t('b2b.priceGross'),
      phone: 'meta',
      before: t('b2b.gross').toLowerCase(),
      money: true,
      // Without a net price the cell stays blank, but a net price of 0 is still converted. Net 100
      // at 23% gives 123 gross.
      cell: ({ unit_price: net, partner_products: product }) =>
        net !== null && formatAmount(netToGross(net, product?.vat_rate ?? USUAL_RATE)),
    },
  ]
  // The array is built anew on each render, so this push never adds the column twice.
  if (canChange)
    columns.push({
      key: 'actions',
      head: t('b2b.actions'),
      tools: true,
      phone: 'tools',
      cell: (row) => <PriceActions price={row} changes={changes} />,
    })
  return (
    <div onClickCapture={dropMistaken}>
      <Table
        aria-label={t('b2b.myPriceList')}
        rows={prices.data}
        from={prices}
        columns={columns}
        empty={
          <EmptyState icon={Tags} title={t('b2b.noPriceListItems')} action={canChange && begin}>
            {t('b2b.noPriceListItemsDesc')}
          </EmptyState>
        }
      />
    </div>
  )
}
