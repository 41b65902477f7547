import { useSearchParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { EmptyState, PageHeader, RefusedState } from '@/core/ui'
import { TRADE } from '../../shared/pages'
import { useTradeRights } from '../../shared/useTradeRights'
import { Composer } from './Composer'

/** A short order from the price list: what the company buys from a partner, or what it delivers to one. */
export default function NewTradeOrder() {
  const { t } = useLanguage()
  const [asked] = useSearchParams()
  const organizationId = useOrganization().currentOrganization?.id
  const { canOrder, canSell, loading } = useTradeRights()
  const partner = asked.get('partner')
  const isDelivery = asked.get('type') === 'delivery_note'
  if (loading || !organizationId) return null
  return (
    <>
      <PageHeader
        title={t('b2b.newOrder')}
        note={t(isDelivery ? 'b2b.deliveryNote' : 'b2b.purchaseOrder')}
        back={{ to: TRADE, label: t('b2b.backToB2B') }}
      />
      {!(isDelivery ? canSell : canOrder) ? (
        <RefusedState title={t('b2b.noAccess')}>{t(isDelivery ? 'b2b.mayNotSell' : 'b2b.mayNotOrder')}</RefusedState>
      ) : partner ? (
        <Composer
          key={`${partner} ${isDelivery}`}
          type={isDelivery ? 'delivery_note' : 'purchase_order'}
          seller={isDelivery ? organizationId : partner}
          buyer={isDelivery ? partner : organizationId}
        />
      ) : (
        <EmptyState title={t('b2b.missingData')}>{t('b2b.choosePartner')}</EmptyState>
      )}
    </>
  )
}
