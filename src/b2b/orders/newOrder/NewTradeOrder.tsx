/*
 * Works out from the address which order is to be written and hands it to Composer. With a usable
 * draft in the query, the saved order supplies the partner and the form is a delivery note;
 * otherwise partner and type come from the query. The right that is needed follows from the type:
 * canSell for a delivery note, canOrder for a purchase order. Without a partner the page asks to
 * choose one.
 */
import { useSearchParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { EmptyState, PageHeader, RefusedState } from '@/core/ui'
import { TRADE, tradeOrderPage } from '../../shared/pages'
import { useTradeRights } from '../../shared/useTradeRights'
import { useTradeOrder } from '../records/useTradeOrder'
import { Composer } from './Composer'

const NOTE = 'delivery_note'

/** A short order from the price list: what the company buys from a partner, or what it delivers to one. */
export default function NewTradeOrder() {
  const { t } = useLanguage()
  const [asked] = useSearchParams()
  const organizationId = useOrganization().currentOrganization?.id
  const { canOrder, canSell, loading } = useTradeRights()
  const draftId = asked.get('draft')
  const found = useTradeOrder(draftId ?? '')
  // Only a delivery note that is still a draft and is sold by the current organization counts;
  // with any other id the page goes on with the query's partner and type.
  const draft =
    found.data?.status === 'draft' && found.data.seller_org_id === organizationId && found.data.order_type === NOTE
      ? found.data
      : undefined
  const partner = draft?.buyer_org_id ?? asked.get('partner')
  const isDelivery = Boolean(draft) || asked.get('type') === NOTE
  // Without waiting for the draft, the page would first render as if there were none.
  if (loading || !organizationId || (draftId && found.isLoading)) return null
  return (
    <>
      <PageHeader
        title={draft?.order_number ?? t('b2b.newOrder')}
        note={t(isDelivery ? 'b2b.deliveryNote' : 'b2b.purchaseOrder')}
        back={{ to: draft ? tradeOrderPage(draft.id) : TRADE, label: t('b2b.backToB2B') }}
      />
      {!(isDelivery ? canSell : canOrder) ? (
        <RefusedState title={t('b2b.noAccess')}>{t(isDelivery ? 'b2b.mayNotSell' : 'b2b.mayNotOrder')}</RefusedState>
      ) : partner ? (
        <Composer
          key={`${partner} ${isDelivery}`}
          draft={draft}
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
