/*
 * Shows the waiting orders in a drawer and sends the cashier's answers to the platform. The list
 * itself comes from the parent, while the full orders with their payloads are fetched here once
 * the drawer is open, so a card first shows the little it has and fills up later. An accepted
 * order is handed to `onLoadToCart`; a denial goes through `DenyOrderDialog` first. Choices not
 * yet sent are kept here by order id, outside the cards.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo, useState } from 'react'
import { usePosContext } from '@/core/organisation'
import { translate, useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, EmptyState, notify, useSettledPress } from '@/core/ui'
import { orderStates, type Platform } from '../orders/orderStates'
import { type AnsweredOrder, acceptOrder, denyOrder } from '../orders/platformCalls'
import { timeAskedFor, USUAL_DELIVERY_MINUTES } from '../orders/possibleActs'
import { type DeliveryOrder, readDeliveryOrders } from '../orders/readDeliveryOrders'
import { useAnswer, useRunningAnswers } from '../orders/useAnswer'
import { DenyOrderDialog } from './DenyOrderDialog'
import { type Answers, PendingOrderCard } from './PendingOrderCard'
import type { PendingDeliveryOrder } from './pendingOrder'
import { useDefaultMinutes } from './useDefaultMinutes'

const FRESH_MS = 30_000

/**
 * Keeps just the pending states of each platform, the form in which the query below asks for
 * orders.
 */
const pendingStates = Object.fromEntries(
  Object.entries(orderStates).map(([platform, { pending }]) => [platform, pending]),
) as Record<Platform, string[]>

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  pendingOrders: readonly PendingDeliveryOrder[]
  /** whether the till could read what the order holds */
  onLoadToCart: (order: DeliveryOrder) => Promise<boolean>
}

/** New orders of the delivery platforms: taken with a time, which puts them on the till's bill, or denied with a reason. */
export default function DeliveryPendingSheet({ open, onOpenChange, pendingOrders, onLoadToCart }: Props) {
  const { t } = useLanguage()
  const { selectedBranch: branchId } = usePosContext()
  const minutes = useDefaultMinutes(branchId)
  // Holds an entry once the cashier has changed something. Until then `answersTo` works out the
  // defaults at each render, so they follow the full order when it arrives.
  const [answers, setAnswers] = useState<Readonly<Record<string, Answers>>>({})
  const [denied, setDenied] = useState<PendingDeliveryOrder | null>(null)
  const ids = useMemo(() => pendingOrders.map(({ id }) => id), [pendingOrders])
  // `dropMistaken` listens in the capture phase on the list, so it gets a click before the buttons
  // of the cards do.
  const { dropMistaken } = useSettledPress(ids)
  // The ids are sorted for the key, so the same orders in another sequence share one cached
  // answer, while an order that comes or goes makes a new key and a new read.
  const { data: whole = [] } = useQuery({
    queryKey: ['pending-delivery-payloads', ids.toSorted().join()],
    queryFn: () => readDeliveryOrders(branchId, { notRungUp: pendingStates }),
    enabled: open && ids.length > 0,
    staleTime: FRESH_MS,
    // a new order does not take away what stands there of the others
    placeholderData: (before) => before,
  })
  // Undefined until the query has brought this order. `timeFor` then makes do with the shorter one
  // from the list.
  const wholeOf = ({ id }: PendingDeliveryOrder) => whole.find((order) => order.id === id)
  const timeFor = (order: PendingDeliveryOrder) => timeAskedFor(wholeOf(order) ?? order)
  // An order that asks for a delivery time starts from the usual delivery minutes, the others from
  // the branch's default.
  const answersTo = (order: PendingDeliveryOrder): Answers =>
    answers[order.id] ?? {
      minutes: timeFor(order) === 'deliveryTime' ? USUAL_DELIVERY_MINUTES : minutes,
      pickup: '',
    }
  // `orderId` is the platform's own id, not the `id` that keys the answers and the cards.
  const answered = ({ external_order_id: orderId, source, channel }: PendingDeliveryOrder) => ({
    branchId,
    orderId,
    source,
    channel,
  })

  const isAnswering = useRunningAnswers()
  const accept = useAnswer(
    'accept',
    (answer: AnsweredOrder & Partial<Answers>) => acceptOrder(answer, answer),
    async ({ orderId }) => {
      // The payload was read before the acceptance, so it is looked up among what is already here.
      // If it never arrived, `isRead` is false and the drawer stays open.
      const taken = whole.find(({ external_order_id }) => external_order_id === orderId)
      // what cannot be read now waits among the orders to ring up
      const isRead = taken !== undefined && (await onLoadToCart(taken).catch(() => false))
      // The accepted order may still be in `pendingOrders` as this callback saw it, so a length of
      // 1 means that no other is waiting.
      if (isRead && pendingOrders.length <= 1) onOpenChange(false)
    },
    'deliveryPending.accepted',
  )
  const deny = useAnswer('deny', (answer: AnsweredOrder & { reason: string; reasonId: string }) =>
    denyOrder(answer, answer.reason, answer.reasonId),
  )
  // Minutes and pickup text go along with an acceptance if the order has a channel or asks for a
  // time. Otherwise the spread gets a falsy value and adds nothing.
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent
        title={t('deliveryPending.title', { count: pendingOrders.length })}
        description={t('deliveryPending.description')}
      >
        {pendingOrders.length === 0 && <EmptyState title={t('deliveryPending.none')} />}
        <ul onClickCapture={dropMistaken}>
          {pendingOrders.map((order) => (
            <PendingOrderCard
              key={order.id}
              order={order}
              whole={wholeOf(order)}
              answers={answersTo(order)}
              onAnswersChange={(changed) => setAnswers((before) => ({ ...before, [order.id]: changed }))}
              isAnswering={isAnswering('accept', order.external_order_id)}
              onAccept={() =>
                accept({ ...answered(order), ...((order.channel || timeFor(order)) && answersTo(order)) })
              }
              onDeny={() =>
                // nobody looks for a reason that is not passed on
                order.source === 'glovo' ? notify.error(translate('deliveryPending.callGlovo')) : setDenied(order)
              }
            />
          ))}
        </ul>
      </DrawerContent>
      <DenyOrderDialog
        open={denied !== null}
        onOpenChange={() => setDenied(null)}
        isPending={denied !== null && isAnswering('deny', denied.external_order_id)}
        orderDisplayId={denied?.external_display_id}
        onConfirm={async (reason, reasonId) => {
          // A denial that did not go through leaves the dialog open with its order. The check
          // against `now` matters because the cashier may have closed it and chosen another order
          // during the wait, and that one must not vanish.
          if (denied && (await deny({ ...answered(denied), reason, reasonId })))
            setDenied((now) => (now === denied ? null : now))
        }}
      />
    </Drawer>
  )
}
