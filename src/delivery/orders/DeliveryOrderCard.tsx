import { ChefHat, ChevronDown, ChevronUp } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { formatClock } from '@/core/dates'
import { Badge, Button, formatAmount, Select } from '@/core/ui'
import { readSentItems } from '../payload/sentItems'
import { OrderHead } from './OrderHead'
import { OrderItems, rungUpItems } from './OrderItems'
import type { DeliveryOrder } from './readDeliveryOrders'
import { orderTypeLabel, stateLabel } from './stateLabels'

const READY_CHOICES = [5, 10, 15, 20, 25, 30, 45, 60]

interface Props {
  order: DeliveryOrder
  variant: 'active' | 'history'
  onMarkReady?: (orderId: string, source: string) => void
  onCancel?: (orderId: string, source: string) => void
  onUpdateReadyTime?: (orderId: string, minutes: number) => void
  isMarkingReady?: boolean
  isCancelling?: boolean
  isUpdatingReadyTime?: boolean
}

/** The promised time in steps of five minutes from now. */
export function minutesLeft(readyAt: string | null, now = Date.now()): number {
  if (!readyAt) return 15
  return Math.max(5, Math.round((new Date(readyAt).getTime() - now) / 300_000) * 5)
}

function ReadyTime({ order, onUpdateReadyTime, onClose }: Props & { onClose: () => void }) {
  const [minutes, setMinutes] = useState(() => minutesLeft(order.estimated_ready_for_pickup_at))
  const choices = [...new Set([...READY_CHOICES, minutes])].toSorted((one, other) => one - other)
  const save = () => {
    onUpdateReadyTime?.(order.external_order_id, minutes)
    onClose()
  }
  return (
    <div className="flex gap-2">
      <Select
        aria-label="Gotowe za"
        className="flex-1"
        value={minutes}
        onValueChange={setMinutes}
        options={choices.map((value) => ({ value, label: `${value} min` }))}
      />
      <Button onClick={save}>Zapisz</Button>
    </div>
  )
}

/** Only Uber Eats and the aggregator can be told how an order goes on. */
function Controls(props: Props) {
  const { order, onMarkReady, onCancel, isMarkingReady, isCancelling, isUpdatingReadyTime } = props
  const {
    external_order_id: id,
    source,
    channel,
    platform_status: state,
    estimated_ready_for_pickup_at: readyAt,
  } = order
  const [isChangingTime, setChangingTime] = useState(false)
  if (source !== 'uber_eats' && !channel) return null
  const isAtDoor = !channel && ['READY', 'ready'].includes(state)
  const isReady = isAtDoor || (channel && ['awaiting_collection', 'in_delivery'].includes(state))
  return (
    <div className="grid gap-2">
      {readyAt && (
        <p>
          Gotowe o: <b>{formatClock(readyAt)}</b>
        </p>
      )}
      {!isReady && (
        <div className="grid grid-cols-2 gap-2">
          <Button variant="primary" busy={isMarkingReady} onClick={() => onMarkReady?.(id, source)}>
            Gotowe do odbioru
          </Button>
          <Button
            busy={isUpdatingReadyTime}
            aria-expanded={isChangingTime}
            onClick={() => setChangingTime(!isChangingTime)}
          >
            Zmień czas
          </Button>
        </div>
      )}
      {isChangingTime && !isReady && <ReadyTime {...props} onClose={() => setChangingTime(false)} />}
      {onCancel && (
        <Button variant="danger" busy={isCancelling} onClick={() => onCancel(id, source)}>
          Anuluj zamówienie
        </Button>
      )}
      {isAtDoor && (
        <p className="flex items-center gap-2">
          <ChefHat aria-hidden className="size-5" /> Zamówienie gotowe — czeka na kuriera
        </p>
      )}
    </div>
  )
}

const Sum = ({ name, children }: { name: string; children: ReactNode }) => (
  <p className="flex justify-between gap-4">
    <span>{name}</span>
    <span className="tabular-nums">{children} zł</span>
  </p>
)

/** An order of a delivery platform that the restaurant has taken, and what can still be said to the platform. */
export function DeliveryOrderCard(props: Props) {
  const { order, variant } = props
  const [isOpen, setOpen] = useState(false)
  const { label, tone } = stateLabel(order.platform_status)
  const type = orderTypeLabel(order.order_type)
  const rungUp = rungUpItems(order)
  const items = rungUp.length > 0 ? rungUp : readSentItems(order).map((item) => ({ ...item, unitPrice: undefined }))
  const isActive = variant === 'active'
  return (
    <li className="grid gap-2 border-t border-line py-4">
      <OrderHead order={order} since={order.created_at}>
        <Badge tone={tone}>{label}</Badge>
        {type && <Badge>{type}</Badge>}
        {isActive && (order.pos_order_id ? <Badge>Nabite</Badge> : <Badge tone="wait">Czeka na kasę</Badge>)}
      </OrderHead>
      {order.delivery_instructions && (
        <p className="rounded-md bg-amber-tint px-3 py-2">{order.delivery_instructions}</p>
      )}
      <Button
        variant="plain"
        className="-ml-4 justify-self-start"
        icon={isOpen ? ChevronUp : ChevronDown}
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        Produkty ({items.length})
      </Button>
      {isOpen && <OrderItems items={items} />}
      <div className="font-semibold">
        <Sum name="Razem">{formatAmount(order.total_amount ?? order.pos_orders?.total_amount ?? 0)}</Sum>
      </div>
      {isActive && order.delivery_fee ? <Sum name="Opłata za dostawę">{formatAmount(order.delivery_fee)}</Sum> : null}
      {isActive && order.tip_amount ? <Sum name="Napiwek">{formatAmount(order.tip_amount)}</Sum> : null}
      {!isActive && order.deny_reason && <p className="text-red">Powód odrzucenia: {order.deny_reason}</p>}
      {isActive && <Controls {...props} />}
    </li>
  )
}
