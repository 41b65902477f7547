/*
 * Shows the supplier's offers as a searchable table grouped by category, with an order's amounts,
 * notes and totals in the rows. Offers are sorted first, then filtered by the search text, and the
 * group counts are taken from what is left. Suggestions come from a separate query and are looked
 * up by product id, so the table is usable before they arrive. The cells get the entries and the
 * cart whole, and read or change their own lines through them.
 */
import { Trash2 } from 'lucide-react'
import { memo, useMemo, useState } from 'react'
import { useStore } from '@/core/store'
import { useLanguage } from '@/core/texts'
import { Button, formatAmount, matches, PageTools, SearchInput, Table } from '@/core/ui'
import type { Cart, Entries } from '../order/useOrderForm'
import { Amount } from './Amount'
import { byCategory } from './byCategory'
import { LineNote, LineTotal } from './LineCells'
import { OfferedName } from './OfferedName'
import { Stock } from './Stock'
import { useSuggestions } from './suggestion'
import type { Offer } from './useOffers'

/**
 * What the supplier offers to the branch; the products that are ordered have their amounts here. Of thousands of rows, a tap
 * draws only its own anew.
 */
export const ProductStep = memo(function ProductStep({
  offered,
  entries,
  cart,
  supplierId,
  organizationId,
  branchId,
  day,
}: {
  offered: readonly Offer[]
  entries: Entries
  cart: Cart
  supplierId: string
  organizationId: string
  branchId: string | null
  /**
   * Without a day the suggestions are still asked for; null simply becomes part of the query.
   */
  day: string | null
}) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  const suggestions = useSuggestions(supplierId, organizationId, branchId, day)
  // Sorting with a collator is costly over a long list, so it is repeated only when the offers
  // change. Typing in the search runs the filter alone, which keeps the sorted order and so keeps
  // the rows of a category together.
  const sorted = useMemo(() => byCategory(offered), [offered])
  const found = sorted.filter(({ name }) => matches(name, search))
  // The counts follow the search: found rows in categories a, a and none give 2 for a and 1 for
  // undefined. Undefined is a key of its own here, whereas the table's group key turns it into an
  // empty string, so the lookup below must use the raw categoryId.
  const counts = new Map<string | undefined, number>()
  for (const { categoryId } of found) counts.set(categoryId, (counts.get(categoryId) ?? 0) + 1)
  return (
    <>
      <PageTools
        search={<SearchInput placeholder={t('b2b.searchProducts')} value={search} onValueChange={setSearch} />}
        tools={<ClearCart entries={entries} cart={cart} />}
      />
      <Table
        aria-label={t('b2b.stepProducts')}
        rows={found}
        rowKey={({ productId }) => productId}
        empty={t('b2b.noProductsFound')}
        groupBy={({ categoryId, categoryName }) => ({
          key: categoryId ?? '',
          title: categoryName ?? t(categoryId ? 'b2b.unknownCategory' : 'b2b.noCategory'),
          count: counts.get(categoryId),
        })}
        columns={[
          {
            key: 'name',
            head: t('b2b.productName'),
            phone: 'title',
            className: 'trade-offered',
            cell: (offer) => (
              <OfferedName offer={offer} suggestion={suggestions?.get(offer.productId)} entries={entries} cart={cart} />
            ),
          },
          {
            key: 'price',
            head: t('b2b.priceNet'),
            money: true,
            phone: 'sum',
            cell: ({ unitPrice }) => unitPrice,
            // The price with VAT is worked out for display alone: 10 net at a rate of 23 is 10 ×
            // 1.23, or 12.30.
            second: ({ unitPrice, vatRate }) =>
              `${formatAmount(unitPrice * (1 + vatRate / 100))} ${t('b2b.withVat', { rate: vatRate })}`,
          },
          {
            key: 'stock',
            head: t('b2b.stock'),
            number: true,
            cell: (offer) => <Stock offer={offer} suggestion={suggestions?.get(offer.productId)} />,
          },
          {
            key: 'amount',
            head: t('b2b.amount'),
            phone: 'axis',
            number: true,
            className: 'trade-amounts',
            cell: (offer) => <Amount offer={offer} entries={entries} cart={cart} />,
          },
          {
            key: 'note',
            head: t('b2b.colBuyerNote'),
            tools: true,
            cell: ({ productId }) => <LineNote productId={productId} entries={entries} cart={cart} />,
          },
          {
            key: 'total',
            head: t('b2b.colTotalGross'),
            money: true,
            cell: (offer) => <LineTotal offer={offer} entries={entries} />,
          },
        ]}
      />
    </>
  )
})

/**
 * Reading the store here, and not in ProductStep, keeps a change of the cart from redrawing the
 * whole table for the sake of one button.
 */
function ClearCart({ entries, cart }: { entries: Entries; cart: Cart }) {
  const { t } = useLanguage()
  // The selector reduces the items to a boolean, which stays the same while lines are added to a
  // cart that already has some.
  const isEmpty = useStore(entries, ({ cartItems }) => cartItems.length === 0)
  return (
    <Button variant="plain" icon={Trash2} disabled={isEmpty} onClick={cart.clear}>
      {t('b2b.clearCart')}
    </Button>
  )
}
