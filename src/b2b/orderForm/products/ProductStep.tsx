import { Trash2 } from 'lucide-react'
import { useMemo, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, formatAmount, matches, PageTools, SearchInput, SkeletonLines, Table } from '@/core/ui'
import type { OrderFormLine } from '../order/line'
import type { Cart } from '../order/useOrderForm'
import { Amount } from './Amount'
import { BuyerNote } from './BuyerNote'
import { byCategory } from './byCategory'
import { OfferedName } from './OfferedName'
import { Stock } from './Stock'
import { useSuggestions } from './suggestion'
import type { Offers } from './useOffers'

/** What the supplier offers to the branch; the products that are ordered have their amounts here. */
export function ProductStep({
  offers: { list, offers, hasList },
  lines,
  cart,
  supplierId,
  organizationId,
  branchId,
  day,
}: {
  offers: Offers
  lines: readonly OrderFormLine[]
  cart: Cart
  supplierId: string
  organizationId: string
  branchId: string | null
  day: string | null
}) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  const suggestions = useSuggestions(supplierId, organizationId, branchId, day)
  const { data } = offers
  const sorted = useMemo(() => data && byCategory(data), [data])
  const ordered = useMemo(() => new Map(lines.map((line) => [line.productId, line])), [lines])

  if (!hasList || list.isError) return <EmptyState title={t('b2b.noPriceList')}>{t('b2b.noPriceListDesc')}</EmptyState>
  if (offers.isError || data?.length === 0)
    return <EmptyState title={t('b2b.noProductsInPriceList')}>{t('b2b.partnerHasNoProducts')}</EmptyState>
  if (!sorted) return <SkeletonLines lines={8} />
  return (
    <>
      <PageTools
        search={<SearchInput placeholder={t('b2b.searchProducts')} value={search} onValueChange={setSearch} />}
        tools={
          lines.length > 0 && (
            <Button variant="plain" icon={Trash2} onClick={cart.clear}>
              {t('b2b.clearCart')}
            </Button>
          )
        }
      />
      <Table
        aria-label={t('b2b.stepProducts')}
        rows={sorted.filter(({ name }) => matches(name, search))}
        rowKey={({ productId }) => productId}
        empty={t('b2b.noProductsFound')}
        groupBy={({ categoryId, categoryName }) => ({
          key: categoryId ?? '',
          title: categoryName ?? t(categoryId ? 'b2b.unknownCategory' : 'b2b.noCategory'),
          count: sorted.filter((other) => other.categoryId === categoryId).length,
        })}
        columns={[
          {
            key: 'name',
            head: t('b2b.productName'),
            phone: 'title',
            className: 'trade-offered',
            cell: (offer) => (
              <OfferedName
                offer={offer}
                line={ordered.get(offer.productId)}
                suggestion={suggestions?.get(offer.productId)}
                cart={cart}
              />
            ),
          },
          {
            key: 'price',
            head: t('b2b.priceNet'),
            money: true,
            phone: 'sum',
            cell: ({ unitPrice }) => unitPrice,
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
            cell: (offer) => <Amount offer={offer} line={ordered.get(offer.productId)} cart={cart} />,
          },
          {
            key: 'note',
            head: t('b2b.colBuyerNote'),
            tools: true,
            cell: ({ productId }) => {
              const line = ordered.get(productId)
              return line && <BuyerNote line={line} cart={cart} />
            },
          },
          {
            key: 'total',
            head: t('b2b.colTotalGross'),
            money: true,
            cell: ({ productId, unitPrice, vatRate }) => {
              const line = ordered.get(productId)
              return line && line.quantity * unitPrice * (1 + vatRate / 100)
            },
          },
        ]}
      />
    </>
  )
}
