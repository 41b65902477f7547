/*
 * Shows the purchases side of the hub: invoices to pay above the list of orders. The orders and
 * their filters come from the parent, so they outlive this component, and the partner dialog is
 * opened through the parent as well.
 */
import { Handshake, Plus } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink } from '@/core/ui'
import { NEW_TRADE_ORDER } from '../shared/pages'
import { useTradeRights } from '../shared/useTradeRights'
import { OrderList } from './orders/OrderList'
import type { useOrders } from './orders/useOrders'
import { InvoicesToPay } from './purchases/InvoicesToPay'

/** What the company buys from others, and its branches from each other. */
export function Purchases({ orders, onPartners }: { orders: ReturnType<typeof useOrders>; onPartners: () => void }) {
  const { t } = useLanguage()
  const { canOrder } = useTradeRights()
  // Without the right to order this is false, which React renders as nothing. Such a reader still
  // gets the list, but no invoices, tools or way to a first order.
  const order = canOrder && (
    <ButtonLink variant="primary" icon={Plus} to={NEW_TRADE_ORDER}>
      {t('b2b.newPurchaseOrder')}
    </ButtonLink>
  )
  return (
    <>
      {canOrder && <InvoicesToPay />}
      <OrderList
        side="purchases"
        orders={orders}
        branches={orders.branches}
        tools={
          canOrder && (
            <Button variant="plain" icon={Handshake} onClick={onPartners}>
              {t('b2b.addPartner')}
            </Button>
          )
        }
        action={order}
        begin={canOrder && <Button onClick={onPartners}>{t('b2b.findSupplier')}</Button>}
      />
    </>
  )
}
