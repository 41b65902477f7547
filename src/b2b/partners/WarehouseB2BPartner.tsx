/*
 * Opens the page of one trading partner after checking the viewer's rights. The outer component
 * settles access and the id from the route; the inner one loads partners, both price lists and the
 * orders, and spreads them over three tabs. Buttons in the header lead to a new delivery or order
 * with this partner filled in, depending on the right to sell or to order.
 */
import { Plus, Truck } from 'lucide-react'
import { useState } from 'react'
import { useParams, useSearchParams } from 'react-router'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, PageHeader, RefusedState, TabPanel, Tabs } from '@/core/ui'
import { usePartnerPrices, usePrices } from '../prices/usePrices'
import { TRADE } from '../shared/pages'
import { usePartners } from '../shared/usePartners'
import { useTradeRights } from '../shared/useTradeRights'
import { OwnPrices } from './OwnPrices'
import { PartnerOrders } from './PartnerOrders'
import { TheirPrices } from './TheirPrices'
import { usePartnerOrders } from './usePartnerOrders'

/** One partner: what it pays, what it asks, and what was ordered in both directions. */
export default function WarehouseB2BPartner() {
  const { t } = useLanguage()
  const { partnerId } = useParams()
  const { canAccess, loading } = useTradeRights()
  // The rights must be known first, or someone with access would briefly see the refusal.
  if (loading) return <p className="grid h-64 place-items-center text-soft">{t('access.loading')}</p>
  // another partner is another page
  if (canAccess && partnerId) return <Partner key={partnerId} partnerId={partnerId} />
  // Reached without the right to trade, and also when the route carries no partner id.
  return <RefusedState title={t('b2b.noAccess')}>{t('b2b.noPartnerAccess')}</RefusedState>
}

/**
 * The values are part of the page's address as ?tab=, so renaming one breaks links to it. Tab is
 * derived from this list.
 */
const tabs = ['my-pricelist', 'partner-pricelist', 'orders'] as const
type Tab = (typeof tabs)[number]

/**
 * Rendered only with access and an id. As the id is its key, moving to another partner starts its
 * state afresh, including the open tab.
 */
function Partner({ partnerId }: { partnerId: string }) {
  const { t } = useLanguage()
  const { canOrder, canSell } = useTradeRights()
  const [address] = useSearchParams()
  // The address is read only for the first render: ?tab=orders opens the orders, and an unknown or
  // missing value opens the first tab. Switching tabs later leaves the address as it is.
  const [tab, openTab] = useState<Tab>(tabs.find((one) => one === address.get('tab')) ?? 'my-pricelist')
  const partners = usePartners()
  // An invitation that is not accepted yet does not make a partner, so its page says that none was
  // found.
  const partner = partners.data?.find(({ organizationId, isAccepted }) => isAccepted && organizationId === partnerId)
  const scope = { partnerId, listId: null }
  // The three queries run here and not in their panels, because the tabs show the counts before
  // they are opened.
  const ours = usePrices(scope)
  const theirs = usePartnerPrices(partnerId)
  const orders = usePartnerOrders(partnerId)
  // The two links below add the type, delivery_note or purchase_order.
  const newOrder = `${TRADE}/order/new?partner=${partnerId}`
  // Only a loaded list can prove that the partner is missing. While it loads or after it fails,
  // the page stays, with a general title and no buttons for new orders.
  if (partners.data && !partner)
    return (
      <>
        <PageHeader title={t('b2b.partner')} back={{ to: TRADE, label: t('b2b.backToOrders') }} />
        <EmptyState title={t('b2b.noSuchPartner')}>{t('b2b.noSuchPartnerNote')}</EmptyState>
      </>
    )
  return (
    <>
      <PageHeader
        title={partner?.name ?? t('b2b.partner')}
        note={t('b2b.partnerProfile')}
        back={{ to: TRADE, label: t('b2b.backToOrders') }}
      >
        {partner && (
          <div className="flex gap-2 empty:hidden">
            {canSell && (
              <ButtonLink icon={Truck} to={`${newOrder}&type=delivery_note`}>
                {t('b2b.newDelivery')}
              </ButtonLink>
            )}
            {canOrder && (
              <ButtonLink icon={Plus} to={`${newOrder}&type=purchase_order`}>
                {t('b2b.placeOrder')}
              </ButtonLink>
            )}
          </div>
        )}
      </PageHeader>
      <Tabs<Tab>
        aria-label={t('b2b.partnerProfile')}
        value={tab}
        onValueChange={openTab}
        tabs={[
          { value: 'my-pricelist', label: t('b2b.myPriceList'), count: ours.data?.length },
          { value: 'partner-pricelist', label: t('b2b.partnerPriceList'), count: theirs.data?.length },
          { value: 'orders', label: t('b2b.orders'), count: orders.found.data?.length },
        ]}
      >
        <TabPanel value="my-pricelist">
          <OwnPrices scope={scope} prices={ours} />
        </TabPanel>
        <TabPanel value="partner-pricelist">
          <TheirPrices prices={theirs} />
        </TabPanel>
        <TabPanel value="orders">
          <PartnerOrders orders={orders} />
        </TabPanel>
      </Tabs>
    </>
  )
}
