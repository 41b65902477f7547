/*
 * Lists, page by page, the lines of orders between companies that name a product, with what was
 * ordered, shipped and received and the state of the order. The page number is the only state held
 * here. It goes into `useOrderLines`, which gives back the lines for the table and the total for
 * the pager, and the pager sets the next number. A row leads to the page of its order.
 */
import { Handshake } from 'lucide-react'
import { useState } from 'react'
import { tradeOrderPage } from '@/core/tradePages'
import { type TextKey, useLanguage } from '@/core/texts'
import { Badge, type Column, EmptyState, Pages, Table } from '@/core/ui'
import { formatStock } from '../../shared/units'
import { DETAIL_PAGE_SIZE } from '../usePeriod'
import { type OrderLine, useOrderLines } from './useOrderLines'

/**
 * Text keys by the status of the order, looked up by the badge. `shipped` points to `shippedState`
 * because the plain key already heads the column of shipped quantities.
 */
const states: Record<string, TextKey> = {
  draft: 'warehouse.productOrders.draft',
  sent: 'warehouse.productOrders.sent',
  confirmed: 'warehouse.productOrders.confirmed',
  shipped: 'warehouse.productOrders.shippedState',
  delivered: 'warehouse.productOrders.delivered',
  completed: 'warehouse.productOrders.completed',
  cancelled: 'warehouse.productOrders.cancelled',
}

/** The orders between companies that name this product. */
export function ProductB2BOrders({ productId }: { productId: string }) {
  const { t } = useLanguage()
  // Pages count from 1; the fetch subtracts one to get its offset.
  const [page, openPage] = useState(1)
  const found = useOrderLines(productId, page)
  // Compares with null instead of testing for truth, so a quantity of 0 is still written out. A
  // null gives false, which renders as nothing.
  const amount = (quantity: number | null, unit: string) => quantity !== null && formatStock(quantity, unit)
  const columns: Column<OrderLine>[] = [
    {
      key: 'order',
      head: t('warehouse.productOrders.order'),
      phone: 'title',
      // The joined order can be missing, and a dash then stands for its number.
      cell: ({ inter_org_orders: order }) => order?.order_number ?? '—',
    },
    {
      key: 'ordered',
      head: t('warehouse.productOrders.ordered'),
      phone: 'sum',
      number: true,
      cell: ({ ordered_quantity, unit }) => amount(ordered_quantity, unit),
    },
    {
      key: 'shipped',
      head: t('warehouse.productOrders.shipped'),
      phone: 'meta',
      before: t('warehouse.productOrders.shipped'),
      number: true,
      // Turns the false of an unknown quantity into null; a shipped 0 is already text by now and
      // stays.
      cell: ({ shipped_quantity, unit }) => amount(shipped_quantity, unit) || null,
    },
    {
      key: 'received',
      head: t('warehouse.productOrders.received'),
      phone: 'meta',
      before: t('warehouse.productOrders.received'),
      number: true,
      cell: ({ received_quantity, unit }) => amount(received_quantity, unit) || null,
    },
    {
      key: 'state',
      head: t('common.status'),
      phone: 'state',
      cell: ({ inter_org_orders: order }) => order && <Badge>{t(states, order.status)}</Badge>,
    },
  ]
  const pageOf = ({ inter_org_orders: order }: OrderLine) => tradeOrderPage(order?.id ?? '')
  return (
    <>
      <Table
        aria-label={t('warehouse.detail.orders')}
        rows={found.data?.lines}
        from={found}
        columns={columns}
        to={pageOf}
        empty={<EmptyState icon={Handshake} title={t('warehouse.productOrders.none')} />}
      />
      <Pages
        from={found}
        page={page}
        pageSize={DETAIL_PAGE_SIZE}
        total={found.data?.total ?? 0}
        onPageChange={openPage}
      />
    </>
  )
}
