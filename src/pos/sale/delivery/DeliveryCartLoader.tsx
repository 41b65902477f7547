import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { failureText } from '@/core/queries'
import {
  Button,
  confirm,
  Count,
  Drawer,
  DrawerContent,
  EmptyState,
  formatAmount,
  Loaded,
  notify,
  TabPanel,
  Tabs,
} from '@/core/ui'
import {
  DeliveryOrderCard,
  OrderHead,
  type PendingDeliveryOrder,
  readDeliveryOrders,
  readSentItems,
  useDeliveryOrders,
} from '@/delivery'
import { useTill } from '../screen/TillProvider'
import { type DeliveryOrderToLoad, longestWaitingFirst, statesToLoad } from './platformOrders'

const READ_EVERY_MS = 5000
const LONGEST_HISTORY = 50

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** whether the till could read what the order holds */
  onLoadToCart: (order: DeliveryOrderToLoad) => Promise<boolean>
  pendingOrders?: readonly PendingDeliveryOrder[]
  onOpenPendingSheet?: () => void
}

const Sum = ({ name, amount }: { name: string; amount: number }) => (
  <p className="flex justify-between">
    <span className="k-soft">{name}</span>
    <b>{formatAmount(amount)} zł</b>
  </p>
)

function Pending({ orders, onAnswer }: { orders: readonly PendingDeliveryOrder[]; onAnswer: () => void }) {
  if (orders.length === 0)
    return (
      <EmptyState title="Brak oczekujących zamówień">
        Nowe zamówienia z platform dostawczych pojawią się tutaj
      </EmptyState>
    )
  return (
    <ul>
      {orders.map((order) => (
        <li key={order.id} className="grid gap-2 border-t border-line py-4">
          <OrderHead order={order} since={order.created_at} />
          {order.total_amount !== null && <Sum name="Wartość zamówienia" amount={order.total_amount} />}
          <Button onClick={onAnswer}>Zaakceptuj / Odrzuć</Button>
        </li>
      ))}
    </ul>
  )
}

function ToLoad({ orders, onLoadToCart, onOpenChange }: { orders: readonly DeliveryOrderToLoad[] } & Props) {
  const load = async (order: DeliveryOrderToLoad) => {
    try {
      if (await onLoadToCart(order)) onOpenChange(false)
    } catch (failure) {
      notify.error(`Zamówienie nie zostało wczytane: ${failureText(failure)}`)
    }
  }
  if (orders.length === 0)
    return (
      <EmptyState title="Brak zamówień do nabicia">
        Zaakceptowane zamówienia z platform dostawczych pojawią się tutaj
      </EmptyState>
    )
  return (
    <ul>
      {orders.map((order) => (
        <li key={order.id} className="grid gap-2 border-t border-line py-4">
          <OrderHead order={order} since={order.accepted_at} />
          <Sum name={`${readSentItems(order).length} produktów`} amount={order.total_amount ?? 0} />
          <Button onClick={() => load(order)}>Załaduj do koszyka</Button>
        </li>
      ))}
    </ul>
  )
}

/** Taken orders and past ones, which the platform still hears about. */
function Running({ list, orders }: { list: 'active' | 'history'; orders: ReturnType<typeof useDeliveryOrders> }) {
  const { activeOrders, historyOrders, isLoading, markReadyMutation, cancelMutation, updateReadyTimeMutation } = orders
  const shown = list === 'active' ? activeOrders : historyOrders.slice(0, LONGEST_HISTORY)
  const cancel = async (orderId: string, source: string) => {
    const title = 'Na pewno anulować to zamówienie na platformie?'
    if (await confirm({ title, action: 'Anuluj zamówienie' })) cancelMutation.mutate({ orderId, source })
  }
  const isFor = (id: string, { isPending, variables }: { isPending: boolean; variables?: { orderId: string } }) =>
    isPending && variables?.orderId === id
  return (
    <Loaded from={{ data: isLoading ? undefined : shown, error: null }}>
      {() =>
        shown.length === 0 ? (
          <EmptyState title={list === 'active' ? 'Brak aktywnych zamówień' : 'Brak historii zamówień'} />
        ) : (
          <ul>
            {shown.map((order) => (
              <DeliveryOrderCard
                key={order.id}
                order={order}
                variant={list}
                onMarkReady={(orderId, source) => markReadyMutation.mutate({ orderId, source })}
                onUpdateReadyTime={(orderId, prepTimeMinutes) =>
                  updateReadyTimeMutation.mutate({ orderId, prepTimeMinutes })
                }
                onCancel={cancel}
                isMarkingReady={isFor(order.external_order_id, markReadyMutation)}
                isUpdatingReadyTime={isFor(order.external_order_id, updateReadyTimeMutation)}
                isCancelling={isFor(order.external_order_id, cancelMutation)}
              />
            ))}
          </ul>
        )
      }
    </Loaded>
  )
}

const Waiting = ({ count }: { count: number }) => (
  <>
    Oczekujące
    <span className="animate-pulse">
      <Count value={count} wrong />
    </span>
  </>
)

const none: readonly PendingDeliveryOrder[] = []

type List = 'pending' | 'toLoad' | 'active' | 'history'

/** What has to be done first is shown first; otherwise the list that was open last. */
function useShownList(open: boolean, pending: number, toLoad: number | undefined) {
  const [list, setList] = useState<List>('toLoad')
  const [isSettled, setSettled] = useState(false)
  if (!open && isSettled) setSettled(false)
  if (open && !isSettled && toLoad !== undefined) {
    setSettled(true)
    if (toLoad > 0) setList('toLoad')
    else if (pending > 0) setList('pending')
  }
  return [list, setList] as const
}

/** Orders of the delivery platforms: from the guest's wish to the till's bill. */
export default function DeliveryCartLoader(props: Props) {
  const { open, onOpenChange, pendingOrders = none, onOpenPendingSheet } = props
  const { organizationId, branchId } = useTill()
  const toLoad = useQuery({
    queryKey: ['delivery-orders-for-pos', organizationId, branchId],
    queryFn: async () => longestWaitingFirst(await readDeliveryOrders(branchId, { notRungUp: statesToLoad })),
    enabled: open && Boolean(organizationId && branchId),
    refetchInterval: READ_EVERY_MS,
  })
  const orders = useDeliveryOrders({ organizationId, branchId })
  const [list, setList] = useShownList(open, pendingOrders.length, toLoad.data?.length)
  const answer = () => {
    if (!onOpenPendingSheet) return
    onOpenChange(false)
    onOpenPendingSheet()
  }
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title="Zamówienia delivery" description="Zarządzaj zamówieniami z platform dostawczych">
        <Tabs
          aria-label="Zamówienia delivery"
          className="gap-4"
          value={list}
          onValueChange={setList}
          tabs={[
            { value: 'pending', label: <Waiting count={pendingOrders.length} /> },
            { value: 'toLoad', label: 'Do nabicia', count: toLoad.data?.length || undefined },
            { value: 'active', label: 'Aktywne', count: orders.activeOrders.length || undefined },
            { value: 'history', label: 'Historia' },
          ]}
        >
          <TabPanel value="pending">
            <Pending orders={pendingOrders} onAnswer={answer} />
          </TabPanel>
          <TabPanel value="toLoad">
            <Loaded from={toLoad}>{(found) => <ToLoad orders={found} {...props} />}</Loaded>
          </TabPanel>
          <TabPanel value="active">
            <Running list="active" orders={orders} />
          </TabPanel>
          <TabPanel value="history">
            <Running list="history" orders={orders} />
          </TabPanel>
        </Tabs>
      </DrawerContent>
    </Drawer>
  )
}
