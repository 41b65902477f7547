/*
 * Lists one page of orders and lets the user turn pages. OrdersTab joins each order with its
 * invoice and reprint state by order id and hands them to a card; Pager works out from the total,
 * or from the length of the page, whether there is more. The page number lives in the filters, so
 * turning a page changes the filters and the list follows from them.
 */
import { Receipt } from 'lucide-react'
import { useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded } from '@/core/ui'
import type { HistoryOrder, OrderInvoice } from '../records'
import { OrderCard } from './OrderCard'
import { PAGE_SIZE } from './readOrders'
import type { Filters } from './useFilters'
import type { BranchPaymentMethod, HistoryOrders } from './useHistoryOrders'

function Pager({ filters, orders, onTurn }: { filters: Filters; orders: HistoryOrders; onTurn: () => void }) {
  const { t } = useLanguage()
  const { page, setPage } = filters
  const { total, orders: shown } = orders
  // Pages count from 0: 101 orders at 50 a page make 3 pages, and page 2 is the last. A total of 0
  // gives 0 pages, and page 0 then counts as the last.
  const pages = total === null ? null : Math.ceil(total / PAGE_SIZE)
  // as long as nobody has counted them, a full page is not the last one
  const isLast = pages === null ? shown.length < PAGE_SIZE : page >= pages - 1
  // Beyond the first page the pager stays even when nothing follows, or there would be no way
  // back.
  if (page === 0 && isLast) return null
  const turn = (to: number) => {
    setPage(to)
    onTurn()
  }
  return (
    <nav
      aria-label={t('posHistory.pages')}
      className="flex flex-wrap items-center justify-between gap-2 border-t border-line pt-4"
    >
      <Button disabled={page === 0} onClick={() => turn(page - 1)}>
        {t('posHistory.before')}
      </Button>
      <span aria-live="polite" className="max-md:order-first max-md:w-full">
        {pages === null
          ? t('posHistory.pageOnly', { page: page + 1 })
          : t('posHistory.page', { page: page + 1, pages, count: total })}
      </span>
      <Button disabled={isLast} onClick={() => turn(page + 1)}>
        {t('posHistory.next')}
      </Button>
    </nav>
  )
}

export function OrdersTab({
  filters,
  orders,
  invoices,
  methods,
  reprints,
  onOpen,
}: {
  filters: Filters
  orders: HistoryOrders
  /**
   * Undefined leaves each card without an invoice.
   */
  invoices: ReadonlyMap<string, OrderInvoice> | undefined
  methods: readonly BranchPaymentMethod[]
  reprints: ReadonlyMap<string, { status: string }>
  onOpen: (order: HistoryOrder) => void
}) {
  const { t } = useLanguage()
  // Marks the top of the list, to which turning a page scrolls back, since the pager stands at the
  // bottom.
  const top = useRef<HTMLDivElement>(null)
  const { loaded, orders: shown } = orders
  // Needed in two places: for a loaded but empty page, and for a query that is pending yet idle,
  // which is fetching nothing and would otherwise look as if it were loading.
  const none = <EmptyState icon={Receipt} title={t('posHistory.none')} />
  return (
    <div ref={top}>
      {loaded.isPending && loaded.fetchStatus === 'idle' ? (
        none
      ) : (
        <Loaded from={loaded}>
          {() =>
            shown.length === 0 ? (
              none
            ) : (
              <ul>
                {shown.map((order) => (
                  <OrderCard
                    key={order.id}
                    order={order}
                    invoice={invoices?.get(order.id)}
                    methods={methods}
                    reprint={reprints.get(order.id)?.status}
                    onOpen={() => onOpen(order)}
                  />
                ))}
              </ul>
            )
          }
        </Loaded>
      )}
      <Pager filters={filters} orders={orders} onTurn={() => top.current?.scrollIntoView()} />
    </div>
  )
}
