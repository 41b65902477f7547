import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { usePosContext } from '@/core/organisation'
import {
  Badge,
  Button,
  Drawer,
  DrawerContent,
  EmptyState,
  Field,
  formatAmount,
  notify,
  Select,
  TextInput,
} from '@/core/ui'
import { describeFunctionError } from '../orders/describeFunctionError'
import { OrderHead } from '../orders/OrderHead'
import { OrderItems } from '../orders/OrderItems'
import { orderStates, type Platform } from '../orders/orderStates'
import { acceptOrder, denyOrder } from '../orders/platformCalls'
import { type DeliveryOrder, readDeliveryOrders } from '../orders/readDeliveryOrders'
import { orderTypeLabel } from '../orders/stateLabels'
import { readPayloadItems } from '../payload/cartItems'
import { DenyOrderDialog } from './DenyOrderDialog'
import type { DenyReasonId } from './denyReasons'
import type { PendingDeliveryOrder } from './pendingOrder'
import { useDefaultMinutes } from './useDefaultMinutes'

const PREP_CHOICES = [10, 15, 20, 25, 30, 40, 50, 60]
const FRESH_MS = 30_000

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

interface Answers {
  minutes: number
  pickup: string
}

function PendingOrder({
  order,
  whole,
  answers,
  onAnswersChange,
  isAccepting,
  onAccept,
  onDeny,
}: {
  order: PendingDeliveryOrder
  /** with what the guest ordered, once it is read */
  whole: DeliveryOrder | undefined
  answers: Answers
  onAnswersChange: (answers: Answers) => void
  isAccepting: boolean
  onAccept: () => void
  onDeny: () => void
}) {
  const isUber = order.source === 'uber_eats'
  const type = orderTypeLabel(whole?.order_type ?? null)
  return (
    <li className="k-order grid gap-3">
      <div className="grid gap-1">
        <OrderHead order={whole ?? order} since={order.created_at}>
          {type && <Badge>{type}</Badge>}
        </OrderHead>
      </div>
      {whole?.delivery_instructions && (
        <p className="rounded-md bg-amber-tint px-3 py-2">Uwagi: {whole.delivery_instructions}</p>
      )}
      {whole && <OrderItems items={readPayloadItems(whole)} />}
      {order.total_amount ? (
        <p className="flex justify-between border-t-2 border-ink pt-2 text-lg font-semibold">
          <span>Suma</span>
          <span className="tabular-nums">{formatAmount(order.total_amount)} zł</span>
        </p>
      ) : null}
      {(isUber || order.channel) && (
        <Field label="Czas przygotowania:">
          <Select
            value={answers.minutes}
            onValueChange={(minutes) => onAnswersChange({ ...answers, minutes })}
            options={PREP_CHOICES.map((value) => ({ value, label: `${value} min` }))}
          />
        </Field>
      )}
      {isUber && !order.channel && (
        <TextInput
          aria-label="Instrukcja odbioru dla kuriera"
          placeholder="Instrukcja odbioru dla kuriera (opcjonalnie)"
          value={answers.pickup}
          onValueChange={(pickup) => onAnswersChange({ ...answers, pickup })}
        />
      )}
      <div className="grid grid-cols-2 gap-2">
        <Button
          variant="danger"
          disabled={isAccepting || (order.source === 'glovo' && !order.channel)}
          onClick={onDeny}
        >
          Odrzuc
        </Button>
        <Button variant="primary" busy={isAccepting} onClick={onAccept}>
          Akceptuj
        </Button>
      </div>
    </li>
  )
}

/** New orders of the delivery platforms: taken with a time, which puts them on the till's bill, or denied with a reason. */
export default function DeliveryPendingSheet({ open, onOpenChange, pendingOrders, onLoadToCart }: Props) {
  const { selectedBranch: branchId } = usePosContext()
  const queryClient = useQueryClient()
  const minutes = useDefaultMinutes(branchId)
  const [answers, setAnswers] = useState<Readonly<Record<string, Answers>>>({})
  const [denied, setDenied] = useState<PendingDeliveryOrder | null>(null)
  const ids = pendingOrders.map(({ id }) => id).toSorted()
  const { data: whole = [] } = useQuery({
    queryKey: ['pending-delivery-payloads', ids.join()],
    queryFn: () => readDeliveryOrders(branchId, { notRungUp: pendingStates }),
    enabled: open && ids.length > 0,
    staleTime: FRESH_MS,
  })
  const answersTo = ({ id }: PendingDeliveryOrder) => answers[id] ?? { minutes, pickup: '' }
  const answered = ({ external_order_id: orderId, source, channel }: PendingDeliveryOrder) => ({
    branchId,
    orderId,
    source,
    channel,
  })
  const readAgain = (...keys: string[]) =>
    Promise.all(keys.map((key) => queryClient.invalidateQueries({ queryKey: [key] })))

  const accept = useMutation({
    mutationFn: (order: PendingDeliveryOrder) => acceptOrder(answered(order), answersTo(order)),
    onSuccess: async (_, order) => {
      notify.success('Zamowienie zaakceptowane!')
      const taken = whole.find(({ id }) => id === order.id)
      // what cannot be read now waits among the orders to ring up
      const isRead = taken !== undefined && (await onLoadToCart(taken).catch(() => false))
      if (isRead && pendingOrders.length <= 1) onOpenChange(false)
      await readAgain('delivery-dashboard', 'delivery-orders', 'delivery-orders-for-pos')
    },
    onError: async (failure) => void notify.error(`Blad akceptacji: ${await describeFunctionError(failure)}`),
  })
  const deny = useMutation({
    mutationFn: ({
      order,
      reason,
      reasonId,
    }: {
      order: PendingDeliveryOrder
      reason: string
      reasonId: DenyReasonId
    }) => denyOrder(answered(order), reason, reasonId),
    onSuccess: () => {
      notify.success('Zamowienie odrzucone')
      setDenied(null)
      return readAgain('delivery-dashboard', 'delivery-orders')
    },
    onError: async (failure) => void notify.error(`Blad odrzucenia: ${await describeFunctionError(failure)}`),
  })

  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent
        title={`Nowe zamowienia delivery (${pendingOrders.length})`}
        description="Zaakceptuj lub odrzuc zamowienia z platform dostawczych"
      >
        {pendingOrders.length === 0 && <EmptyState title="Brak nowych zamowien" />}
        <ul>
          {pendingOrders.map((order) => (
            <PendingOrder
              key={order.id}
              order={order}
              whole={whole.find(({ id }) => id === order.id)}
              answers={answersTo(order)}
              onAnswersChange={(changed) => setAnswers((before) => ({ ...before, [order.id]: changed }))}
              isAccepting={accept.isPending && accept.variables.id === order.id}
              onAccept={() => accept.mutate(order)}
              onDeny={() => setDenied(order)}
            />
          ))}
        </ul>
      </DrawerContent>
      <DenyOrderDialog
        open={denied !== null}
        onOpenChange={() => setDenied(null)}
        isPending={deny.isPending}
        orderDisplayId={denied?.external_display_id}
        onConfirm={(reason, reasonId) => denied && deny.mutate({ order: denied, reason, reasonId })}
      />
    </Drawer>
  )
}
