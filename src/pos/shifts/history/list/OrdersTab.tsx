import { Receipt } from 'lucide-react'
import { useRef } from 'react'
import { Button, EmptyState, Loaded } from '@/core/ui'
import type { HistoryOrder, OrderInvoice } from '../records'
import { OrderCard } from './OrderCard'
import type { Filters } from './useFilters'
import type { BranchPaymentMethod, HistoryOrders } from './useHistoryOrders'

function Pager({ filters, orders, onTurn }: { filters: Filters; orders: HistoryOrders; onTurn: () => void }) {
  const { page, setPage } = filters
  const { pages, total } = orders
  if (pages <= 1) return null
  const turn = (to: number) => {
    setPage(to)
    onTurn()
  }
  return (
    <nav aria-label="Strony" className="flex flex-wrap items-center justify-between gap-2 border-t border-line pt-4">
      <Button disabled={page === 0} onClick={() => turn(page - 1)}>
        Poprzednia
      </Button>
      <span aria-live="polite" className="max-md:order-first max-md:w-full">
        Strona {page + 1} z {pages} ({total} zamówień)
      </span>
      <Button disabled={page >= pages - 1} onClick={() => turn(page + 1)}>
        Następna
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
  invoices: ReadonlyMap<string, OrderInvoice> | undefined
  methods: readonly BranchPaymentMethod[]
  reprints: ReadonlyMap<string, { status: string }>
  onOpen: (order: HistoryOrder) => void
}) {
  const top = useRef<HTMLDivElement>(null)
  const { loaded, orders: shown } = orders
  const none = <EmptyState icon={Receipt} title="Brak zamówień w wybranym okresie" />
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
