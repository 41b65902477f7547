/*
 * Draws the order list of either side: filters and tools on top, then the table, then the pages.
 * It keeps no state of its own. The filters come from useOrders and each control sends its change
 * back there, which leads to a new query and new rows. The callers decide through the optional
 * slots which buttons the reader gets.
 */
import { Handshake } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Pages, PageTools, Select } from '@/core/ui'
import { orderStates, type TradeOrderStatus } from '../../shared/OrderState'
import type { Side } from '../view'
import { OrdersTable } from './OrdersTable'
import { ORDERS_PAGE_SIZE, type useOrders } from './useOrders'

/** The orders of one side, the newest first, and what narrows them. */
export function OrderList({
  side,
  orders: { found, total, filters, isNarrowed, change, clear },
  branches,
  tools,
  action,
  begin,
}: {
  side: Side
  orders: ReturnType<typeof useOrders>
  /**
   * The choices for the branch filter, which useOrders matches against the branch that an order is
   * delivered to, on both sides.
   */
  branches: { id: string; name: string }[]
  tools?: ReactNode
  action?: ReactNode
  /** The one way to a first order. */
  begin?: ReactNode
}) {
  const { t } = useLanguage()
  const clearFilters = (
    <Button variant="plain" onClick={clear}>
      {t('b2b.clearFilters')}
    </Button>
  )
  // Chooses the texts of an empty list only while no filter is set. With a filter on, the list
  // says that nothing was found and leaves out the way to a first order, since orders may exist
  // outside the filter.
  const isSales = side === 'sales'
  return (
    <>
      <PageTools
        branch={{
          branches,
          value: filters.branchId,
          any: t('b2b.allBranches'),
          // Only the changed filter is passed; change keeps the others and goes back to the first
          // page.
          onValueChange: (branchId) => change({ branchId }),
        }}
        period={{
          value: filters.days,
          onValueChange: (days) => change({ days }),
          'aria-label': `${t('b2b.filterDateFrom')} – ${t('b2b.filterDateTo')}`,
        }}
        filters={
          <>
            <Select<TradeOrderStatus | null>
              aria-label={t('b2b.filterStatus')}
              value={filters.status}
              onValueChange={(status) => change({ status })}
              options={[
                { value: null, label: t('b2b.allStatuses') },
                ...Object.entries(orderStates).map(([status, text]) => ({
                  value: status as TradeOrderStatus,
                  label: t(text),
                })),
              ]}
            />
            {isNarrowed && clearFilters}
          </>
        }
        tools={tools}
        action={action}
      />
      <OrdersTable
        side={side}
        orders={found.data?.orders}
        from={found}
        empty={
          <EmptyState
            icon={Handshake}
            title={t(isNarrowed ? 'b2b.nothingFound' : isSales ? 'b2b.noSalesOrders' : 'b2b.noPurchaseOrders')}
            action={isNarrowed ? undefined : begin}
          >
            {t(isNarrowed ? 'b2b.nothingFoundDesc' : isSales ? 'b2b.noSalesOrdersDesc' : 'b2b.noPurchaseOrdersDesc')}
          </EmptyState>
        }
      />
      <Pages
        from={found}
        page={filters.page}
        pageSize={ORDERS_PAGE_SIZE}
        total={total}
        label={t('b2b.shown')}
        onPageChange={(page) => change({ page })}
      />
    </>
  )
}
