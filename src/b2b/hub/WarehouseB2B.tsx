import { Handshake } from 'lucide-react'
import { shortDay, toPolishDay } from '@/core/dates'
import { isOffered } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import { EmptyState, PageHeader, RefusedState, Table } from '@/core/ui'
import { OrderState } from '../shared/OrderState'
import { tradeOrderPage } from '../shared/pages'
import { useTradeRights } from '../shared/useTradeRights'
import { useNewestOrders } from './useNewestOrders'

/** The orders between companies, and between the branches of one. */
export default function WarehouseB2B() {
  const { t } = useLanguage()
  const { canAccess, loading } = useTradeRights()
  const found = useNewestOrders(canAccess)
  if (loading) return null
  return (
    <>
      <PageHeader title={t('b2b.title')} back={{ to: '/dashboard/warehouse', label: t('b2b.backToWarehouse') }} />
      {canAccess ? (
        <Table
          aria-label={t('b2b.title')}
          rows={found.data}
          from={found}
          to={isOffered(tradeOrderPage('1')) ? ({ id }) => tradeOrderPage(id) : undefined}
          columns={[
            {
              key: 'number',
              head: t('b2b.title'),
              phone: 'title',
              cell: ({ order_number }) => order_number,
              second: ({ created_at }) => shortDay(toPolishDay(created_at)),
            },
            { key: 'buyer', head: '→', phone: 'meta', cell: (order) => `${order.seller_name} → ${order.buyer_name}` },
            {
              key: 'state',
              head: t('common.status'),
              phone: 'state',
              cell: ({ status }) => <OrderState status={status} />,
            },
          ]}
          empty={
            <EmptyState icon={Handshake} title={t('b2b.noOrders')}>
              {t('b2b.noOrdersNote')}
            </EmptyState>
          }
        />
      ) : (
        <RefusedState title={t('b2b.noAccess')}>{t('b2b.noAccessNote')}</RefusedState>
      )}
    </>
  )
}
