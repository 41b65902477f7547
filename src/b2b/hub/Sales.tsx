import { Handshake, Tags } from 'lucide-react'
import { isOffered } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink } from '@/core/ui'
import { PRICE_LISTS } from '../shared/pages'
import { useTradeRights } from '../shared/useTradeRights'
import { OrderList } from './orders/OrderList'
import { useDeliveryBranches, type useOrders } from './orders/useOrders'

/** What others order from the company, and its branches from each other. */
export function Sales({ orders, onPartners }: { orders: ReturnType<typeof useOrders>; onPartners: () => void }) {
  const { t } = useLanguage()
  const { canSell } = useTradeRights()
  const branches = useDeliveryBranches()
  return (
    <OrderList
      side="sales"
      orders={orders}
      branches={branches}
      tools={
        <>
          <Button variant="plain" icon={Handshake} onClick={onPartners}>
            {t('b2b.addPartner')}
          </Button>
          {canSell && isOffered(PRICE_LISTS) && (
            <ButtonLink variant="plain" icon={Tags} to={PRICE_LISTS}>
              {t('b2b.salesPriceLists')}
            </ButtonLink>
          )}
        </>
      }
      begin={<Button onClick={onPartners}>{t('b2b.findCustomer')}</Button>}
    />
  )
}
