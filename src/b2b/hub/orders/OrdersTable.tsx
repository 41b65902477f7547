/*
 * Draws orders as a table whose rows lead to the order's page. Each row joins three sources: the
 * order itself, the unread news looked up by its id, and the next step worked out from the side
 * and the reader's rights. The step is used twice, to mark the state as waiting and to name what
 * is to be done.
 */
import type { ReactNode } from 'react'
import { shortDay, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, type QueryLike, Table } from '@/core/ui'
import { OrderState } from '../../shared/OrderState'
import { tradeOrderPage } from '../../shared/pages'
import { useTradeRights } from '../../shared/useTradeRights'
import type { Side } from '../view'
import { nextStepOf } from './nextStep'
import { type ListedOrder, useUnread } from './useOrders'

/** Orders with the branch that they go to and what they wait for. */
export function OrdersTable({
  side,
  orders,
  from,
  empty,
}: {
  side: Side
  orders: ListedOrder[] | undefined
  from: QueryLike<unknown>
  empty: ReactNode
}) {
  const { t } = useLanguage()
  const rights = useTradeRights()
  const unread = useUnread()
  const columns: Column<ListedOrder>[] = [
    {
      key: 'date',
      head: t('b2b.colDate'),
      phone: 'meta',
      // The moment is turned into a Polish calendar day first, so that an order placed near
      // midnight shows the same day to readers in other time zones.
      cell: ({ created_at }) => shortDay(toPolishDay(created_at)),
    },
    {
      key: 'branch',
      head: t('b2b.colBranch'),
      phone: 'title',
      className: 'k-grows',
      // The linked branch's name comes first, then the name stored in the order, then a dash.
      cell: (order) => order.delivery_branch?.name ?? order.delivery_branch_name ?? '—',
      second: (order) => {
        const other = side === 'sales' ? order.buyer_name : order.seller_name
        // The other company isn't repeated when it is the reader's own or has the same name as the
        // branch. A sale to "Bakery" at the branch "Bakery" shows just the address below; at the
        // branch "Centre" it shows "Bakery · address".
        const isSaid = order.seller_org_id === order.buyer_org_id || other === order.delivery_branch_name
        if (isSaid) return order.delivery_branch_address
        // everybody knows where his own branches are
        return side === 'purchases' ? other : [other, order.delivery_branch_address].filter(Boolean).join(' · ')
      },
    },
    {
      key: 'number',
      head: t('b2b.colOrderNumber'),
      phone: 'meta',
      cell: (order) => (
        <>
          {order.order_number || t('b2b.noNumber')}
          {order.seller_org_id === order.buyer_org_id && (
            <span className="ml-2 text-sm text-soft">{t('b2b.internalShort')}</span>
          )}
        </>
      ),
    },
    {
      key: 'delivery',
      head: t('b2b.colDeliveryDate'),
      phone: 'meta',
      before: t('b2b.colDeliveryDate'),
      // An order without an expected date gives null here, so shortDay isn't called for it.
      cell: ({ expected_delivery_date }) => expected_delivery_date && shortDay(expected_delivery_date, { year: false }),
    },
    {
      key: 'value',
      head: t('b2b.colValueNet'),
      phone: 'sum',
      money: true,
      cell: ({ total_value }) => total_value,
    },
    {
      key: 'state',
      head: t('b2b.colStatus'),
      phone: 'state',
      cell: (order) => {
        // Undefined while the news is loading and for orders that have none, so both badges stay
        // away.
        const news = unread?.get(order.id)
        // A draft isn't marked as waiting even when it has a next step, so a reader sees "finish"
        // in the last column but no waiting mark.
        return (
          <span className="flex flex-wrap gap-2 lg:gap-x-4 xl:flex-nowrap">
            <OrderState
              status={order.status}
              waits={nextStepOf(order, side, rights) !== null && order.status !== 'draft'}
            />
            {news && news.unread_count > 0 && (
              <Badge tone="wait" icon={null}>
                {t('b2b.message')}
              </Badge>
            )}
            {news?.has_seller_changes && (
              <Badge tone="wait" icon={null}>
                {t('b2b.changed')}
              </Badge>
            )}
          </span>
        )
      },
    },
    {
      key: 'step',
      head: t('b2b.colActions'),
      tools: true,
      cell: (order) => {
        const step = nextStepOf(order, side, rights)
        return step && <span className="font-semibold text-herb">{t(step)}</span>
      },
    },
  ]
  // Readers who may only receive don't get the value column on the purchases side. The columns are
  // filtered by key, so renaming the key "value" would bring the sums back for them.
  return (
    <Table
      aria-label={t(side === 'sales' ? 'b2b.mySales' : 'b2b.myPurchases')}
      rows={orders}
      from={from}
      columns={side === 'purchases' && rights.isReceiveOnly ? columns.filter(({ key }) => key !== 'value') : columns}
      to={({ id }) => tradeOrderPage(id)}
      empty={empty}
    />
  )
}
