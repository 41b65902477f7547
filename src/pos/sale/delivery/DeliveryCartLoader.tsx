/*
 * Shows the orders of delivery platforms in a drawer with four lists: waiting for an answer,
 * accepted but not rung up, in progress, and past. Pending orders come from the parent, the list
 * to ring up is read here while the drawer is open, and the other two come from hooks. Loading an
 * order hands it to onLoadToCart and closes the drawer when that succeeds. Answering a pending one
 * closes the drawer and opens the parent's sheet.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { failureText } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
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
  type DeliveryOrder,
  DeliveryOrderCard,
  OrderHead,
  ForLater,
  type PendingDeliveryOrder,
  readOrdersToRingUp,
  readPayloadItems,
  useDeliveryHistory,
  useDeliveryOrders,
} from '@/delivery'
import { useTill } from '../screen/TillProvider'

/**
 * Applies while the drawer is open; the query is not enabled otherwise, which stops the polling as
 * well.
 */
const READ_EVERY_MS = 5000
/**
 * The cut is made when the list is drawn, so it does not limit what useDeliveryHistory reads.
 */
const LONGEST_HISTORY = 50

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** whether the till could read what the order holds */
  onLoadToCart: (order: DeliveryOrder) => Promise<boolean>
  pendingOrders?: readonly PendingDeliveryOrder[]
  onOpenPendingSheet?: () => void
}

const Sum = ({ name, amount }: { name: string; amount: number }) => (
  <p className="flex justify-between">
    <span className="k-soft">{name}</span>
    <b>{formatAmount(amount)} zł</b>
  </p>
)

/**
 * onAnswer is not told which order was pressed: each button leads to the same sheet. A missing
 * total leaves the sum out here, whereas ToLoad shows it as 0.
 */
function Pending({ orders, onAnswer }: { orders: readonly PendingDeliveryOrder[]; onAnswer: () => void }) {
  const { t } = useLanguage()
  if (orders.length === 0) return <EmptyState title={t('till.noPending')}>{t('till.noPendingText')}</EmptyState>
  return (
    <ul>
      {orders.map((order) => (
        <li key={order.id} className="k-order grid gap-2">
          <OrderHead order={order} since={order.created_at} />
          {order.total_amount !== null && <Sum name={t('till.orderValue')} amount={order.total_amount} />}
          <Button onClick={onAnswer}>{t('till.acceptOrReject')}</Button>
        </li>
      ))}
    </ul>
  )
}

function ToLoad({ orders, onLoadToCart, onOpenChange }: { orders: readonly DeliveryOrder[] } & Props) {
  const { t } = useLanguage()
  const load = async (order: DeliveryOrder) => {
    try {
      // False leaves the drawer open, so another order can be picked. A thrown failure leaves it
      // open too and shows its reason.
      if (await onLoadToCart(order)) onOpenChange(false)
    } catch (failure) {
      notify.error(t('till.notLoaded', { reason: failureText(failure) }))
    }
  }
  if (orders.length === 0) return <EmptyState title={t('till.noneToRingUp')}>{t('till.noneToRingUpText')}</EmptyState>
  return (
    <ul>
      {orders.map((order) => (
        <li key={order.id} className="k-order grid gap-2">
          <OrderHead order={order} since={order.accepted_at} />
          <ForLater order={order} />
          <Sum
            name={t('till.productCount', { count: readPayloadItems(order).length })}
            amount={order.total_amount ?? 0}
          />
          <Button onClick={() => load(order)}>{t('till.loadToBill')}</Button>
        </li>
      ))}
    </ul>
  )
}

/** Taken orders, which the platform still hears about. */
function Running({ orders }: { orders: ReturnType<typeof useDeliveryOrders> }) {
  const { t } = useLanguage()
  const { activeOrders, isLoading, isAnswering, markReady, cancelAtPlatform, changeTime } = orders
  // The platform hears of it only after the question was answered with yes; a dismissed question
  // changes nothing.
  const cancel = async (orderId: string, source: string) => {
    const title = t('till.sureToCancel')
    if (await confirm({ title, action: t('till.cancelOrder') })) await cancelAtPlatform({ orderId, source })
  }
  // activeOrders is a list even while loading, so Loaded gets undefined until then. Otherwise the
  // text for no orders would show before the first answer.
  return (
    <Loaded from={{ data: isLoading ? undefined : activeOrders, error: null }}>
      {() =>
        activeOrders.length === 0 ? (
          <EmptyState title={t('till.noActive')} />
        ) : (
          <ul>
            {activeOrders.map((order) => (
              <DeliveryOrderCard
                key={order.id}
                order={order}
                variant="active"
                onMarkReady={(orderId, source) => markReady({ orderId, source })}
                onUpdateReadyTime={(orderId, prepTimeMinutes) => changeTime({ orderId, prepTimeMinutes })}
                onCancel={cancel}
                isMarkingReady={isAnswering('markReady', order.external_order_id)}
                isUpdatingReadyTime={isAnswering('updateReadyTime', order.external_order_id)}
                isCancelling={isAnswering('cancel', order.external_order_id)}
              />
            ))}
          </ul>
        )
      }
    </Loaded>
  )
}

function Past() {
  const { t } = useLanguage()
  const { historyOrders, isLoading } = useDeliveryHistory(useTill())
  return (
    <Loaded from={{ data: isLoading ? undefined : historyOrders, error: null }}>
      {() =>
        historyOrders.length === 0 ? (
          <EmptyState title={t('till.noHistory')} />
        ) : (
          <ul>
            {historyOrders.slice(0, LONGEST_HISTORY).map((order) => (
              <DeliveryOrderCard key={order.id} order={order} variant="history" />
            ))}
          </ul>
        )
      }
    </Loaded>
  )
}

/**
 * The other tabs turn a count of 0 into undefined; this one hands the 0 on to Count.
 */
const Waiting = ({ count }: { count: number }) => (
  <>
    {translate('till.pendingOrders')}
    <span className="animate-pulse">
      <Count value={count} wrong />
    </span>
  </>
)

/**
 * One shared array, so that a parent without pending orders does not cause a new reference at each
 * render.
 */
const none: readonly PendingDeliveryOrder[] = []

type List = 'pending' | 'toLoad' | 'active' | 'history'

/** What has to be done first is shown first; otherwise the list that was open last. */
function useShownList(open: boolean, pending: number, toLoad: number | undefined) {
  const [list, setList] = useState<List>('toLoad')
  // True once the list for this opening has been decided. It keeps a later poll from switching the
  // tab while somebody is reading it.
  const [isSettled, setSettled] = useState(false)
  // Setting state during rendering makes React render again before it shows anything, so the wrong
  // tab does not flash up. The checks of isSettled keep this from looping.
  if (!open && isSettled) setSettled(false)
  // Undefined means that the query has no answer yet; deciding now would take an unknown count for
  // 0.
  if (open && !isSettled && toLoad !== undefined) {
    setSettled(true)
    // With 2 to load and 3 pending this gives toLoad, with 0 and 3 it gives pending, and with 0
    // and 0 the list stays as it was.
    if (toLoad > 0) setList('toLoad')
    else if (pending > 0) setList('pending')
  }
  return [list, setList] as const
}

/** Orders of the delivery platforms: from the guest's wish to the till's bill. */
export default function DeliveryCartLoader(props: Props) {
  const { t } = useLanguage()
  const { open, onOpenChange, pendingOrders = none, onOpenPendingSheet } = props
  const { organizationId, branchId } = useTill()
  // Both ids are in the key, so another branch gets a cached list of its own instead of the
  // previous one's.
  const toLoad = useQuery({
    queryKey: ['delivery-orders-for-pos', organizationId, branchId],
    queryFn: () => readOrdersToRingUp(branchId),
    enabled: open && Boolean(organizationId && branchId),
    refetchInterval: READ_EVERY_MS,
  })
  // Called here and not in Running, because the tab's label needs the number of active orders,
  // too.
  const orders = useDeliveryOrders({ organizationId, branchId })
  const [list, setList] = useShownList(open, pendingOrders.length, toLoad.data?.length)
  const answer = () => {
    // Without a sheet to go to, the button does nothing and the drawer stays open.
    if (!onOpenPendingSheet) return
    onOpenChange(false)
    onOpenPendingSheet()
  }
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('till.platformOrders')} description={t('till.managePlatforms')}>
        <Tabs
          aria-label={t('till.platformOrders')}
          className="gap-4"
          value={list}
          onValueChange={setList}
          tabs={[
            { value: 'pending', label: <Waiting count={pendingOrders.length} /> },
            { value: 'toLoad', label: t('till.toRingUp'), count: toLoad.data?.length || undefined },
            { value: 'active', label: t('till.activeOrders'), count: orders.activeOrders.length || undefined },
            { value: 'history', label: t('till.pastOrders') },
          ]}
        >
          <TabPanel value="pending">
            <Pending orders={pendingOrders} onAnswer={answer} />
          </TabPanel>
          <TabPanel value="toLoad">
            <Loaded from={toLoad}>{(found) => <ToLoad orders={found} {...props} />}</Loaded>
          </TabPanel>
          <TabPanel value="active">
            <Running orders={orders} />
          </TabPanel>
          <TabPanel value="history">
            <Past />
          </TabPanel>
        </Tabs>
      </DrawerContent>
    </Drawer>
  )
}
