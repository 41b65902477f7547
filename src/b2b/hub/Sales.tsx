/*
 * Shows the sales side of the hub, as tabs for orders, invoicing and the packing report, or as the
 * bare order list for a reader without the right to sell. The open tab is kept in the address and
 * the report's day in this component, while the orders and their filters come from the parent.
 * Both layouts draw the same SalesOrders with the same props.
 */
import { Handshake, Tags } from 'lucide-react'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, type Tab, TabPanel, Tabs } from '@/core/ui'
import { B2BInvoicingTab } from '../invoices/B2BInvoicingTab'
import { useInvoiceableCount } from '../invoices/useInvoicing'
import { PackingReportTab } from '../packing/PackingReportTab'
import { PRICE_LISTS } from '../shared/pages'
import { useTradeRights } from '../shared/useTradeRights'
import { OrderList } from './orders/OrderList'
import { useDeliveryBranches, type useOrders } from './orders/useOrders'

interface Props {
  orders: ReturnType<typeof useOrders>
  onPartners: () => void
}

type Part = 'orders' | 'invoicing' | 'packing'

/** What others order from the company, and its branches from each other. */
export function Sales(props: Props) {
  const { t } = useLanguage()
  const { canSell } = useTradeRights()
  const organization = useOrganization().currentOrganization
  const [address, setAddress] = useSearchParams()
  // The function itself is passed, so today is worked out once, on mount. The day is held above
  // the tabs, so it doesn't depend on the report staying mounted.
  const [day, setDay] = useState(getPolishToday)
  const toInvoice = useInvoiceableCount(canSell)
  const tabs: Tab<Part>[] = [
    { value: 'orders', label: t('b2b.salesOrders') },
    { value: 'invoicing', label: t('b2b.invoicing'), count: toInvoice, waiting: true },
    { value: 'packing', label: t('b2b.packingReport') },
  ]
  // This return has to stay below the hooks, which must run in the same order on each render. The
  // packing report needs the organisation's id and name, so without an organisation there are no
  // tabs either.
  if (!canSell || !organization) return <SalesOrders {...props} />
  // A missing or unknown tab in the address opens the orders. A change of tab writes the whole
  // query anew with its view, so other parameters are dropped, and replaces the history entry, so
  // Back doesn't step through tabs.
  return (
    <Tabs
      aria-label={t('b2b.mySales')}
      tabs={tabs}
      value={tabs.find(({ value }) => value === address.get('tab'))?.value ?? 'orders'}
      onValueChange={(tab) => setAddress({ view: 'sales', tab }, { replace: true })}
    >
      <TabPanel value="orders" className="pt-3">
        <SalesOrders {...props} />
      </TabPanel>
      <TabPanel value="invoicing" className="pt-3">
        <B2BInvoicingTab />
      </TabPanel>
      <TabPanel value="packing" className="pt-3">
        <PackingReportTab
          orgId={organization.id}
          sellerName={organization.name}
          selectedDate={day}
          onDateChange={setDay}
        />
      </TabPanel>
    </Tabs>
  )
}

/**
 * The branches offered here are those that the company's goods go to, unlike in the purchases,
 * which offer the reader's own.
 */
function SalesOrders({ orders, onPartners }: Props) {
  const { t } = useLanguage()
  const { canSell } = useTradeRights()
  const branches = useDeliveryBranches()
  return (
    <OrderList
      side="sales"
      orders={orders}
      branches={branches}
      tools={
        canSell && (
          <>
            <Button variant="plain" icon={Handshake} onClick={onPartners}>
              {t('b2b.addPartner')}
            </Button>
            <ButtonLink variant="plain" icon={Tags} to={PRICE_LISTS}>
              {t('b2b.salesPriceLists')}
            </ButtonLink>
          </>
        )
      }
      begin={canSell && <Button onClick={onPartners}>{t('b2b.findCustomer')}</Button>}
    />
  )
}
