/*
 * Lists the orders exchanged with one partner, sales and purchases together, each row leading to
 * its order. The parent runs the query and passes its whole result in, because it also needs the
 * count for the tab. Older orders are asked for through showOlder, and the button appears only
 * while hasOlder holds.
 */
import { Handshake } from 'lucide-react'
import { shortDay, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Table } from '@/core/ui'
import { OrderState } from '../shared/OrderState'
import { tradeOrderPage } from '../shared/pages'
import type { usePartnerOrders } from './usePartnerOrders'

export function PartnerOrders({
  orders: { found, organizationId, hasOlder, showOlder },
}: {
  orders: ReturnType<typeof usePartnerOrders>
}) {
  const { t } = useLanguage()
  return (
    <>
      <Table
        aria-label={t('b2b.orders')}
        rows={found.data}
        from={found}
        to={({ id }) => tradeOrderPage(id)}
        columns={[
          {
            key: 'number',
            head: t('b2b.colOrderNumber'),
            phone: 'title',
            // An empty number is replaced as well as a missing one.
            cell: ({ order_number }) => order_number || t('b2b.noNumber'),
          },
          {
            key: 'side',
            head: t('b2b.saleOrPurchase'),
            phone: 'meta',
            // The viewer's own organisation decides the side: as seller it sees a sale, otherwise
            // a purchase.
            cell: ({ seller_org_id }) => t(seller_org_id === organizationId ? 'b2b.sale' : 'b2b.purchase'),
          },
          {
            key: 'date',
            head: t('b2b.colDate'),
            phone: 'meta',
            // The timestamp is turned into a Polish day first: an order made at 23:30 UTC already
            // belongs to the next day in Poland.
            cell: ({ created_at }) => shortDay(toPolishDay(created_at)),
          },
          {
            key: 'state',
            head: t('b2b.colStatus'),
            phone: 'state',
            cell: ({ status }) => <OrderState status={status} />,
          },
          {
            key: 'value',
            head: t('b2b.colValueNet'),
            phone: 'sum',
            money: true,
            cell: ({ total_value }) => total_value,
          },
        ]}
        empty={<EmptyState icon={Handshake} title={t('b2b.noOrdersWithPartner')} />}
      />
      {hasOlder && (
        <Button className="mt-4" busy={found.isFetching} onClick={showOlder}>
          {t('b2b.loadOlder')}
        </Button>
      )}
    </>
  )
}
