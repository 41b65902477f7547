/*
 * Guards the sales price lists. The right to sell is settled first and also enables the partner
 * query; then only partners with isAccepted reach the manager, which draws the header itself.
 */
import { useLanguage } from '@/core/texts'
import { Loaded, PageHeader, RefusedState } from '@/core/ui'
import { TRADE } from '../shared/pages'
import { usePartners } from '../shared/usePartners'
import { useTradeRights } from '../shared/useTradeRights'
import { B2BPriceListManager } from './B2BPriceListManager'

/** What the company asks of those who buy from it. */
export default function WarehouseB2BPriceLists() {
  const { t } = useLanguage()
  const { canSell, loading } = useTradeRights()
  const partners = usePartners({ enabled: canSell })
  if (loading) return <p className="grid h-64 place-items-center text-soft">{t('access.loading')}</p>
  const header = <PageHeader title={t('b2b.salesPriceLists')} back={{ to: TRADE, label: t('b2b.backToOrders') }} />
  if (canSell && partners.data)
    return <B2BPriceListManager header={header} partners={partners.data.filter(({ isAccepted }) => isAccepted)} />
  // Reached without the right, or with it while partners have no data. In the second case Loaded
  // gets the query, and its child adds nothing.
  return (
    <>
      {header}
      {canSell ? (
        <Loaded from={partners}>{() => null}</Loaded>
      ) : (
        <RefusedState title={t('b2b.noAccess')}>{t('b2b.noPriceListAccess')}</RefusedState>
      )}
    </>
  )
}
