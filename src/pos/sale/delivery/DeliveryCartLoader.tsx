import { useQuery } from '@tanstack/react-query'
import { type ReactNode, useState } from 'react'
import { failureText } from '@/core/queries'
import {
  Badge,
  Button,
  Drawer,
  DrawerContent,
  EmptyState,
  formatAmount,
  Loaded,
  notify,
  TabPanel,
  Tabs,
} from '@/core/ui'
import type { DeliveryOrderMeta } from '../cart/state'
import { deliveryPlatformColor, deliveryPlatformLabel } from '../formats/deliveryPlatforms'
import { formatElapsedShort } from '../formats/elapsed'
import type { CartLine } from '../records/cartLine'
import { useTill } from '../screen/TillProvider'
import { hubriseItems, toHubriseLines } from './hubriseLines'
import { platformItems } from './platformItems'
import { toPlatformLines } from './platformLines'
import { type DeliveryOrderToLoad, metaOf, type OrderList, readPlatformOrders } from './platformOrders'
import type { PendingDeliveryOrder } from './useDeliveryDashboard'

const READ_EVERY_MS = 5000

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  onLoadToCart: (lines: CartLine[], rowId: string, order: DeliveryOrderMeta) => void
  pendingOrders?: readonly PendingDeliveryOrder[]
  onOpenPendingSheet?: () => void
}

type Shown = Pick<DeliveryOrderToLoad, 'source' | 'external_display_id' | 'customer_name'> &
  Partial<Pick<DeliveryOrderToLoad, 'delivery_address'>>

function OrderCard({ order, since, children }: { order: Shown; since: string | null; children: ReactNode }) {
  return (
    <li className="grid gap-2 border-t border-line py-4">
      <p className="flex items-center gap-2">
        <i aria-hidden className="size-3 rounded-full" style={{ background: deliveryPlatformColor(order.source) }} />
        <span>{deliveryPlatformLabel(order.source)}</span>
        <b className="text-lg">#{order.external_display_id ?? '—'}</b>
        <span className="k-soft ml-auto">{since ? formatElapsedShort(since) : '—'}</span>
      </p>
      {order.customer_name && <p>{order.customer_name}</p>}
      {order.delivery_address && <p className="k-soft">{order.delivery_address}</p>}
      {children}
    </li>
  )
}

const productCount = ({ channel, source, raw_webhook_payload: payload }: DeliveryOrderToLoad) =>
  (channel ? hubriseItems(payload) : platformItems(source, payload)).length

function OrderToLoad({ order, onLoadToCart, onOpenChange }: { order: DeliveryOrderToLoad } & Props) {
  const load = async () => {
    try {
      const lines = await (order.channel ? toHubriseLines(order) : toPlatformLines(order))
      if (lines.length === 0) return
      onLoadToCart(lines, order.id, metaOf(order))
      onOpenChange(false)
    } catch (failure) {
      notify.error(`Zamówienie nie zostało wczytane: ${failureText(failure)}`)
    }
  }
  return (
    <OrderCard order={order} since={order.accepted_at}>
      <p className="flex justify-between">
        <span className="k-soft">{productCount(order)} produktów</span>
        <b>{formatAmount(order.total_amount ?? 0)} zł</b>
      </p>
      <Button variant="primary" onClick={load}>
        Załaduj do koszyka
      </Button>
    </OrderCard>
  )
}

const emptyTexts: Record<OrderList, [string, string?]> = {
  toLoad: ['Brak zamówień do nabicia', 'Zaakceptowane zamówienia z platform dostawczych pojawią się tutaj'],
  active: ['Brak aktywnych zamówień'],
  history: ['Brak historii zamówień'],
}

function useOrders(list: OrderList, isWanted: boolean) {
  const { organizationId, branchId } = useTill()
  return useQuery({
    queryKey:
      list === 'toLoad'
        ? ['delivery-orders-for-pos', organizationId, branchId]
        : ['delivery-orders', organizationId, branchId, list],
    queryFn: () => readPlatformOrders(branchId, list),
    enabled: isWanted && Boolean(organizationId && branchId),
    refetchInterval: READ_EVERY_MS,
  })
}

function Orders({ list, children }: { list: OrderList; children: (order: DeliveryOrderToLoad) => ReactNode }) {
  const orders = useOrders(list, true)
  const [title, text] = emptyTexts[list]
  return (
    <Loaded from={orders}>
      {(found) => (found.length === 0 ? <EmptyState title={title}>{text}</EmptyState> : <ul>{found.map(children)}</ul>)}
    </Loaded>
  )
}

function Pending({ orders, onAnswer }: { orders: readonly PendingDeliveryOrder[]; onAnswer?: () => void }) {
  if (orders.length === 0)
    return (
      <EmptyState title="Brak oczekujących zamówień">
        Nowe zamówienia z platform dostawczych pojawią się tutaj
      </EmptyState>
    )
  return (
    <ul>
      {orders.map((order) => (
        <OrderCard key={order.id} order={order} since={order.created_at}>
          {order.total_amount !== null && (
            <p className="flex justify-between">
              <span className="k-soft">Wartość zamówienia</span>
              <b>{formatAmount(order.total_amount)} zł</b>
            </p>
          )}
          <Button disabled={!onAnswer} onClick={onAnswer}>
            Zaakceptuj / Odrzuć
          </Button>
        </OrderCard>
      ))}
    </ul>
  )
}

const none: readonly PendingDeliveryOrder[] = []

/** Orders of the delivery platforms: from the guest's wish to the till's bill. */
export default function DeliveryCartLoader(props: Props) {
  const { open, onOpenChange, pendingOrders = none, onOpenPendingSheet } = props
  const toLoad = useOrders('toLoad', open).data?.length ?? 0
  const active = useOrders('active', open).data?.length ?? 0
  const [chosen, setChosen] = useState<'pending' | OrderList | null>(null)
  // until somebody chooses, it shows what has to be done first
  const tab = chosen ?? (pendingOrders.length > 0 && toLoad === 0 ? 'pending' : 'toLoad')
  const close = () => {
    setChosen(null)
    onOpenChange(false)
  }
  const answer = onOpenPendingSheet && (() => (close(), onOpenPendingSheet()))
  const card = (order: DeliveryOrderToLoad) => (
    <OrderCard key={order.id} order={order} since={order.created_at}>
      <p className="flex justify-between">
        <Badge>{order.order_type}</Badge>
        <b>{formatAmount(order.total_amount ?? 0)} zł</b>
      </p>
    </OrderCard>
  )
  return (
    <Drawer open={open} onOpenChange={close}>
      <DrawerContent title="Zamówienia delivery" description="Zarządzaj zamówieniami z platform dostawczych">
        <Tabs
          aria-label="Zamówienia delivery"
          value={tab}
          onValueChange={setChosen}
          tabs={[
            { value: 'pending', label: 'Oczekujące', count: pendingOrders.length || undefined },
            { value: 'toLoad', label: 'Do nabicia', count: toLoad || undefined },
            { value: 'active', label: 'Aktywne', count: active || undefined },
            { value: 'history', label: 'Historia' },
          ]}
        >
          <TabPanel value="pending">
            <Pending orders={pendingOrders} onAnswer={answer} />
          </TabPanel>
          <TabPanel value="toLoad">
            <Orders list="toLoad">
              {(order) => <OrderToLoad key={order.id} order={order} {...props} onOpenChange={close} />}
            </Orders>
          </TabPanel>
          <TabPanel value="active">
            <Orders list="active">{card}</Orders>
          </TabPanel>
          <TabPanel value="history">
            <Orders list="history">{card}</Orders>
          </TabPanel>
        </Tabs>
      </DrawerContent>
    </Drawer>
  )
}
