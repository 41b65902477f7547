/*
 * Shows a feed of delivery orders as three lists: those waiting for an answer, those under way and
 * the past ones. DeliveryOrdersBoard narrows the orders to one platform and hands the feed itself
 * on to Pending and Active, whose cards call its actions and learn from isAnswering which of them
 * are busy. Both render what useDrawn returns for their orders, while their empty states go by the
 * orders themselves. Past orders do not come from this feed: PastOrders reads them on its own.
 */
import { useCallback, useMemo, useState } from 'react'
import { SupportLink } from '@/core/routes/SupportLink'
import { translate, useLanguage } from '@/core/texts'
import { confirm, EmptyState, Spinner, Tabs, useSettledPress } from '@/core/ui'
import { DeliveryOrderCard } from '../orders/DeliveryOrderCard'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'
import { placeOf } from '../orders/stateLabels'
import type { DeliveryOrders } from '../orders/useDeliveryOrders'
import { DenyOrderDialog } from '../pending/DenyOrderDialog'
import type { DeliveryProgress } from '../serverFunctions'
import { PastOrders } from './PastOrders'
import { useDrawn } from './useDrawn'
import { useIsUnlinked } from './useIsUnlinked'

type List = 'pending' | 'active' | 'history'

const PLACES = ['kitchen', 'counter', 'away'] as const

/** The feed puts the newest first. Here the longest wait stands on top, so that a new order pushes no button away. */
const longestFirst = (orders: readonly DeliveryOrder[], platform: string) =>
  orders.filter(({ source }) => platform === 'all' || source === platform).toReversed()

function NoPending() {
  const { t } = useLanguage()
  return useIsUnlinked() ? (
    <EmptyState title={t('deliveryBoard.unlinked')}>
      {t('deliveryBoard.unlinkedText')} <SupportLink>{t('common.contactForm')}</SupportLink>
    </EmptyState>
  ) : (
    <EmptyState title={t('deliveryBoard.noPending')}>{t('deliveryBoard.noPendingText')}</EmptyState>
  )
}

function Pending({ orders, feed }: { orders: readonly DeliveryOrder[]; feed: DeliveryOrders }) {
  const { accept, deny, isAnswering } = feed
  // Only the id is kept, and the order is looked up again at each render. Once the order leaves
  // the list the lookup gives undefined, which closes the dialog without any further step.
  const [deniedId, setDeniedId] = useState<string | null>(null)
  // one that its guest has taken back meanwhile needs no reason any more
  const denied = orders.find(({ external_order_id }) => external_order_id === deniedId)
  const drawn = useDrawn(orders)
  // Taken from drawn and not from orders, because the presses to be judged land on the cards that
  // are on the screen.
  const ids = useMemo(() => drawn.map(({ id }) => id), [drawn])
  const { dropMistaken } = useSettledPress(ids)
  const onAccept = useCallback(
    (orderId: string, source: string, prepTimeMinutes?: number) => accept({ orderId, source, prepTimeMinutes }),
    [accept],
  )
  // The click is caught in the capture phase, so dropMistaken runs before the handlers of the
  // buttons inside the cards.
  return (
    <>
      {orders.length === 0 && <NoPending />}
      <ul onClickCapture={dropMistaken}>
        {drawn.map((order, index) => (
          <DeliveryOrderCard
            key={order.id}
            order={order}
            variant="pending"
            isNext={index === 0}
            onAccept={onAccept}
            onDeny={setDeniedId}
            isAccepting={isAnswering('accept', order.external_order_id)}
            isDenying={isAnswering('deny', order.external_order_id)}
          />
        ))}
      </ul>
      <DenyOrderDialog
        open={denied !== undefined}
        onOpenChange={() => setDeniedId(null)}
        isPending={denied !== undefined && isAnswering('deny', denied.external_order_id)}
        orderDisplayId={denied?.external_display_id}
        onConfirm={async (reason, reasonId) => {
          if (!denied) return
          const { external_order_id: orderId, source } = denied
          // A refusal that did not go through leaves the dialog open with its order. The check
          // against the current id is for slow answers: if order A is being denied and staff have
          // opened the dialog for order B meanwhile, the end of A must not close B.
          if (await deny({ orderId, source, reason, reasonId })) setDeniedId((now) => (now === orderId ? null : now))
        }}
      />
    </>
  )
}

function Active({ orders, feed }: { orders: readonly DeliveryOrder[]; feed: DeliveryOrders }) {
  const { t } = useLanguage()
  const { markReady, cancelAtPlatform, changeTime, tellDelivery, isAnswering } = feed
  const drawn = useDrawn(orders)
  // The place is part of the key because an order can move without leaving the list. When it goes
  // from the kitchen to the counter, its id stays the same but its key changes, so the move counts
  // as a change of what lies under a finger.
  const ids = useMemo(() => drawn.map(({ id, platform_status }) => `${id} ${placeOf(platform_status)}`), [drawn])
  const { dropMistaken } = useSettledPress(ids)
  // One object serves all cards and is built anew only when an action of the feed changes. The
  // texts of the question are fetched by translate at the moment of the press, so the language is
  // no dependency here.
  const answers = useMemo(
    () => ({
      onMarkReady: (orderId: string, source: string) => markReady({ orderId, source }),
      onUpdateReadyTime: (orderId: string, prepTimeMinutes: number) => changeTime({ orderId, prepTimeMinutes }),
      onUpdateDeliveryStatus: (orderId: string, source: string, deliveryStatus: DeliveryProgress) =>
        tellDelivery({ orderId, source, deliveryStatus }),
      onCancel: async (orderId: string, source: string) => {
        const title = translate('deliveryBoard.sureToCancel')
        if (await confirm({ title, action: translate('deliveryOrder.cancel') }))
          await cancelAtPlatform({ orderId, source })
      },
    }),
    [markReady, changeTime, tellDelivery, cancelAtPlatform],
  )
  // This return has to stay below the hooks, since React needs the same hooks in the same order at
  // each render.
  if (orders.length === 0)
    return <EmptyState title={t('deliveryBoard.noActive')}>{t('deliveryBoard.noActiveText')}</EmptyState>
  const at = (place: (typeof PLACES)[number]) => drawn.filter((order) => placeOf(order.platform_status) === place)
  // An empty place gives false, which React renders as nothing, so no heading stands without
  // orders. Within a place the order of drawn is kept.
  const group = (place: (typeof PLACES)[number]) => {
    const there = at(place)
    return (
      there.length > 0 && (
        <section key={place}>
          <h2>{t(`deliveryBoard.places.${place}`)}</h2>
          <ul>
            {there.map((order) => (
              <DeliveryOrderCard
                key={order.id}
                order={order}
                variant="active"
                {...answers}
                isMarkingReady={isAnswering('markReady', order.external_order_id)}
                isUpdatingReadyTime={isAnswering('updateReadyTime', order.external_order_id)}
                isCancelling={isAnswering('cancel', order.external_order_id)}
                isUpdatingDeliveryStatus={isAnswering('updateDeliveryStatus', order.external_order_id)}
              />
            ))}
          </ul>
        </section>
      )
    )
  }
  // Counter and away share the second column. The handler sits on the element around both columns,
  // so it covers the cards of all three places.
  return (
    <div className="k-orders__places" onClickCapture={dropMistaken}>
      <div>{group('kitchen')}</div>
      <div>
        {group('counter')}
        {group('away')}
      </div>
    </div>
  )
}

/** What waits for an answer keeps its place on the left, whatever is open beside it; a phone shows one list at a time. */
export function DeliveryOrdersBoard({ platform, orders: feed }: { platform: string; orders: DeliveryOrders }) {
  const { t } = useLanguage()
  // OrdersTab gives this component the platform as its key, so choosing another platform mounts it
  // afresh: the board starts at pending again and an open refusal is forgotten.
  const [list, setList] = useState<List>('pending')
  const { pendingOrders, activeOrders, isLoading } = feed
  // longestFirst makes a new array at each call. The memo keeps the same one until the feed or the
  // platform changes, so renders for other reasons do not look like new orders to the code below.
  const pending = useMemo(() => longestFirst(pendingOrders, platform), [pendingOrders, platform])
  const active = useMemo(() => longestFirst(activeOrders, platform), [activeOrders, platform])
  if (isLoading)
    return (
      <div className="grid place-items-center">
        <Spinner />
      </div>
    )
  // Pending stays mounted whichever tab is chosen, so its dialog survives a change of tab. Active
  // is mounted for both pending and active, and only history takes its place; data-list tells the
  // styles which list was chosen.
  return (
    <div className="k-orders__board" data-list={list}>
      <Tabs
        className="k-orders__tabs"
        aria-label={t('deliveryBoard.orders')}
        value={list}
        onValueChange={setList}
        tabs={[
          { value: 'pending', label: t('deliveryBoard.pending'), count: pending.length, wrong: true },
          { value: 'active', label: t('deliveryBoard.active'), count: active.length || undefined },
          { value: 'history', label: t('deliveryBoard.history') },
        ]}
      />
      <div className="k-orders__lists">
        <section className="k-orders__pending" aria-label={t('deliveryBoard.pending')}>
          <Pending orders={pending} feed={feed} />
        </section>
        {list === 'history' ? (
          <section aria-label={t('deliveryBoard.history')}>
            <PastOrders platform={platform} />
          </section>
        ) : (
          <section className="k-orders__active" aria-label={t('deliveryBoard.active')}>
            <Active orders={active} feed={feed} />
          </section>
        )}
      </div>
    </div>
  )
}
