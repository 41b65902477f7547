/*
 * Shows the partner's offer as a read-only table of product, unit and net price. The query is run
 * by the parent, which also uses it for the tab's count; this component adds no requests or state.
 */
import { Tags } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { EmptyState, type QueryLike, Table } from '@/core/ui'
import type { PriceRow } from '../prices/usePrices'

/** What the partner asks of this company. */
export function TheirPrices({ prices }: { prices: QueryLike<PriceRow[]> }) {
  const { t } = useLanguage()
  return (
    <Table
      aria-label={t('b2b.partnerPriceList')}
      rows={prices.data}
      from={prices}
      columns={[
        {
          key: 'name',
          head: t('b2b.productName'),
          phone: 'title',
          // The joined product may be absent; the cell is then blank while the price still shows.
          cell: ({ partner_products: product }) => product?.name,
        },
        { key: 'unit', head: t('b2b.unit'), phone: 'meta', cell: ({ partner_products: product }) => product?.unit },
        { key: 'price', head: t('b2b.priceNet'), phone: 'sum', money: true, cell: ({ unit_price }) => unit_price },
      ]}
      empty={
        <EmptyState icon={Tags} title={t('b2b.partnerNoPriceList')}>
          {t('b2b.partnerNoPriceListDesc')}
        </EmptyState>
      }
    />
  )
}
