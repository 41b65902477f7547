/*
 * Shows one order as a card whose variant decides what it offers: a pending one can be answered,
 * an active one can be moved on, a past one is only read. DeliveryOrderCard puts the parts
 * together, Answer picks the minutes for accepting, and Controls asks possibleActs what can be
 * done and opens ReadyTime for a new time. Nothing is sent from here: acts go out through the
 * callbacks in Props, and the flags for what is running come back the same way. The state held
 * here is only what is unfolded and which minutes are chosen.
 */
import { Ban, ChefHat, ChevronDown, ChevronUp, MessageCircle } from 'lucide-react'
import { memo, type ReactNode, useState } from 'react'
import { serverNow } from '@/core/client/serverClock'
import { useLanguage } from '@/core/texts'
import { Badge, Button, formatAmount, IconButton, Select } from '@/core/ui'
import { formatShortDateTime } from '../reports/formats'
import type { DeliveryProgress } from '../serverFunctions'
import { readPayloadDetails } from '../payload/details'
import { CourierStrip } from './CourierStrip'
import { Due, ForLater, isForLater } from './Due'
import { Age, Guest, OrderTitle } from './OrderHead'
import { itemsOf, OrderItems } from './OrderItems'
import { mayHaveEnded, placedAt } from './placed'
import { isFetched, possibleActs, timeAskedFor, USUAL_DELIVERY_MINUTES } from './possibleActs'
import type { DeliveryOrder } from './readDeliveryOrders'
import { orderTypeLabel, placeOf, stateLabel } from './stateLabels'
import { ToCollect } from './ToCollect'
import { getOrderUrgency } from './urgency'
import { useSince } from './useSince'

/**
 * Answer starts from 15 or USUAL_DELIVERY_MINUTES and, unlike ReadyTime, adds no missing value to
 * these choices.
 */
const PREP_CHOICES = [10, 15, 20, 25, 30, 40, 45, 60]
const READY_CHOICES = [5, 10, 15, 20, 25, 30, 45, 60]

/**
 * The callbacks get external_order_id, not the `id` of the order. Without onCancel or
 * onUpdateDeliveryStatus their buttons are hidden; the buttons of the other callbacks stay and do
 * nothing.
 */
interface Props {
  order: DeliveryOrder
  variant: 'pending' | 'active' | 'history'
  /** the one to be answered first */
  isNext?: boolean
  /**
   * The minutes are left out when timeAskedFor names no time for the order.
   */
  onAccept?: (orderId: string, source: string, minutes?: number) => unknown
  onDeny?: (orderId: string, source: string) => unknown
  onMarkReady?: (orderId: string, source: string) => unknown
  onCancel?: (orderId: string, source: string) => unknown
  /**
   * ReadyTime awaits what this returns, so a promise keeps the choice open until the new time has
   * been taken.
   */
  onUpdateReadyTime?: (orderId: string, minutes: number) => unknown
  onUpdateDeliveryStatus?: (orderId: string, source: string, status: DeliveryProgress) => unknown
  isAccepting?: boolean
  isDenying?: boolean
  isMarkingReady?: boolean
  isCancelling?: boolean
  isUpdatingReadyTime?: boolean
  isUpdatingDeliveryStatus?: boolean
}

/** The promised time in steps of five minutes from now. */
export function minutesLeft(readyAt: string | null, now = serverNow()): number {
  if (!readyAt) return 15
  // 300,000 ms are one step of five minutes: 22 minutes left are 4.4 steps, rounded to 4, which
  // gives 20. The lower bound also catches times that have passed, whose steps are negative.
  return Math.max(5, Math.round((new Date(readyAt).getTime() - now) / 300_000) * 5)
}

/**
 * Judged by serverNow, as minutesLeft is by default, so both go by the same clock.
 */
const isOver = (time: string) => new Date(time).getTime() < serverNow()

const inMinutes = (choices: readonly number[]) => choices.map((value) => ({ value, label: `${value} min` }))

function ReadyTime({ order, onUpdateReadyTime, onClose }: Props & { onClose: () => void }) {
  const { t } = useLanguage()
  // Worked out once on mounting. Controls mounts this anew at each opening, so it starts from the
  // time that holds then.
  const [minutes, setMinutes] = useState(() => minutesLeft(order.estimated_ready_for_pickup_at))
  // The present time may be missing from READY_CHOICES, such as 35, and is added so that the
  // select can show it; the Set drops it where it is there already. The comparison is needed
  // because sorting without one goes by text and puts 10 before 5.
  const choices = [...new Set([...READY_CHOICES, minutes])].toSorted((one, other) => one - other)
  const save = async () => {
    // A rejection skips onClose, so the choice stays open.
    await onUpdateReadyTime?.(order.external_order_id, minutes)
    onClose()
  }
  return (
    <footer>
      <Select
        aria-label={t('deliveryOrder.readyIn')}
        value={minutes}
        onValueChange={setMinutes}
        options={inMinutes(choices)}
      />
      <Button className="k-order__go" onClick={save}>
        {t('deliveryOrder.save')}
      </Button>
    </footer>
  )
}

function Answer({ order, isNext, onAccept, onDeny, isAccepting, isDenying }: Props) {
  const { t } = useLanguage()
  const { external_order_id: id, source } = order
  // Says which time goes with accepting, if one does, and is also the last part of the select's
  // text key.
  const asked = timeAskedFor(order)
  // Holds a number even when no time is asked for; the accept button then passes undefined in its
  // place.
  const [minutes, setMinutes] = useState(asked === 'deliveryTime' ? USUAL_DELIVERY_MINUTES : 15)
  // Denying is blocked while either answer is under way, and accepting is busy or disabled
  // meanwhile, so one card does not send both. An order of Glovo has no button to deny.
  const isAnswering = isAccepting || isDenying
  return (
    <footer>
      {source !== 'glovo' && (
        <Button disabled={isAnswering} onClick={() => onDeny?.(id, source)}>
          {t('deliveryOrder.deny')}
        </Button>
      )}
      {asked && (
        <Select
          aria-label={t(`deliveryOrder.${asked}`)}
          value={minutes}
          onValueChange={setMinutes}
          options={inMinutes(PREP_CHOICES)}
        />
      )}
      <Button
        className="k-order__go"
        variant={isNext ? 'primary' : 'quiet'}
        busy={isAccepting}
        disabled={isDenying}
        onClick={() => onAccept?.(id, source, asked ? minutes : undefined)}
      >
        {t('deliveryOrder.accept')}
      </Button>
    </footer>
  )
}

/** How an order goes on, as far as its platform can be told. */
function Controls(props: Props) {
  const { t } = useLanguage()
  const { order, onMarkReady, onCancel, onUpdateDeliveryStatus } = props
  const { external_order_id: id, source, channel, platform_status: state } = order
  // Can still be true when the order becomes ready, so ReadyTime below depends on isReady too.
  const [isChangingTime, setChangingTime] = useState(false)
  const can = possibleActs(order)
  // True only for an order without a channel that is not fetched; it brings up the line about
  // waiting for the courier. A fetched order in "ready" does not count, so unless placeOf has it
  // away, possibleActs alone decides whether it can be marked.
  const isAtDoor = !channel && !isFetched(order) && ['READY', 'ready', 'ready_for_pickup'].includes(state)
  // Wider than isAtDoor: it adds what is already away and what waits for collection by way of a
  // channel. An order with a channel in "awaiting_collection" thus loses the buttons for ready and
  // time, but can keep the one to cancel.
  const isReady = isAtDoor || placeOf(state) === 'away' || (channel && state === 'awaiting_collection')
  const canMarkReady = can.ready && !isReady
  // Carries the callback itself, so there is no button without one and TypeScript knows in onClick
  // that it is there.
  const canCancel = can.cancel && onCancel
  return (
    <>
      {isAtDoor && (
        <p className="k-order__told">
          <ChefHat aria-hidden /> {t('deliveryOrder.waitsForCourier')}
        </p>
      )}
      {(canMarkReady || canCancel) && (
        <footer>
          {canMarkReady && (
            <>
              <Button className="k-order__go" busy={props.isMarkingReady} onClick={() => onMarkReady?.(id, source)}>
                {t('deliveryOrder.markReady')}
              </Button>
              {can.time && (
                <Button
                  variant="plain"
                  busy={props.isUpdatingReadyTime}
                  aria-expanded={isChangingTime}
                  onClick={() => setChangingTime(!isChangingTime)}
                >
                  {t('deliveryOrder.changeTime')}
                </Button>
              )}
            </>
          )}
          {canCancel && (
            <IconButton
              className="ml-auto"
              icon={Ban}
              label={t('deliveryOrder.cancel')}
              busy={props.isCancelling}
              onClick={() => onCancel(id, source)}
            />
          )}
        </footer>
      )}
      {isChangingTime && !isReady && <ReadyTime {...props} onClose={() => setChangingTime(false)} />}
      {can.delivery.length > 0 && onUpdateDeliveryStatus && (
        <div className="k-order__own">
          {!isFetched(order) && <p>{t('deliveryOrder.ownDelivery')}</p>}
          <div>
            {can.delivery.map((status) => (
              <Button
                key={status}
                disabled={props.isUpdatingDeliveryStatus}
                onClick={() => onUpdateDeliveryStatus(id, source, status)}
              >
                {t(`deliveryOrder.own.${status}`)}
              </Button>
            ))}
          </div>
        </div>
      )}
    </>
  )
}

const Sum = ({ name, children }: { name: string; children: ReactNode }) => (
  <p>
    <span>{name}</span> {children} zł
  </p>
)

/**
 * The keys have to match what getOrderUrgency returns; the tone is set on pending cards only.
 */
const tones = { normal: 'new', warning: 'wait', urgent: 'wrong' } as const

/** An order of a delivery platform: what was ordered, where it stands, and what can be said to the platform about it. */
export const DeliveryOrderCard = memo(function DeliveryOrderCard(props: Props) {
  const { t } = useLanguage()
  const { order, variant } = props
  const isPending = variant === 'pending'
  const isRunning = variant === 'active'
  // Only the start depends on the variant: a card that stays mounted when its order is accepted
  // keeps its products open.
  const [isOpen, setOpen] = useState(isPending)
  // memo skips a render when no prop has changed, so what depends on passing time is handed to
  // useSince as a function, not as a finished value.
  const urgency = useSince(() => (isPending ? getOrderUrgency(placedAt(order)) : 'normal'))
  const hasEnded = useSince(() => (isPending && mayHaveEnded(order) ? 'ended' : '')) === 'ended'
  const items = itemsOf(order)
  const { estimated_ready_for_pickup_at: readyAt, delivery_instructions: instructions } = order
  // The platform's sum goes before the till's. With ?? a sum of 0 counts as known, and 0 also
  // stands where neither is there.
  const total = formatAmount(order.total_amount ?? order.pos_orders?.total_amount ?? 0)
  const state = stateLabel(order.platform_status)
  const kind = orderTypeLabel(order.order_type)
  // Placed in the sum of a pending card and in the head of any other, never in both. It counts
  // lines, so two of the same dish on one line are one.
  const products = (
    <button type="button" className="k-order__more" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
      {t('deliveryOrder.products', { count: items.length })}{' '}
      {isOpen ? <ChevronUp aria-hidden /> : <ChevronDown aria-hidden />}
    </button>
  )
  // an order that was answered says in two lines where it stands, and the rest when it is opened
  const isWhole = isPending || isOpen
  // In the head, a running order shows when it is due, unless ForLater says so on its own line,
  // and its age if no time is known. Delivery instructions stay visible on a running card that is
  // folded, while the total and the guest wait for isWhole.
  return (
    <li
      className="k-order"
      data-tone={isPending ? tones[urgency] : undefined}
      data-past={variant === 'history' || undefined}
    >
      <header className="k-order__head">
        <OrderTitle order={order} told={[state, isPending ? kind : isRunning ? null : order.customer_name]}>
          {isRunning &&
            (order.pos_order_id ? (
              <Badge>{t('deliveryOrder.rungUp')}</Badge>
            ) : (
              <Badge tone="wait">{t('deliveryOrder.toRingUp')}</Badge>
            ))}
          {isRunning && readyAt ? (
            !isForLater(order) && (
              <time data-tone={isOver(readyAt) ? 'wait' : undefined}>
                <Due order={order} />
              </time>
            )
          ) : variant === 'history' ? (
            <time>{formatShortDateTime(order.created_at)}</time>
          ) : (
            <Age since={placedAt(order)} className={isPending ? 'k-order__age' : undefined} />
          )}
          {!isPending && products}
        </OrderTitle>
      </header>
      {variant !== 'history' && <ForLater order={order} />}
      {isWhole && (
        <>
          <div className="k-order__sum">
            {isPending ? products : <span>{kind}</span>}
            <b>
              <span>{t('deliveryOrder.total')}</span> {total} zł
            </b>
          </div>
          {isOpen && <OrderItems items={items} />}
          {variant !== 'history' && (order.delivery_fee || order.tip_amount) ? (
            <div className="k-order__extras">
              {order.delivery_fee ? (
                <Sum name={t('deliveryOrder.deliveryFee')}>{formatAmount(order.delivery_fee)}</Sum>
              ) : null}
              {order.tip_amount ? <Sum name={t('deliveryOrder.tip')}>{formatAmount(order.tip_amount)}</Sum> : null}
            </div>
          ) : null}
        </>
      )}
      {variant !== 'history' && <ToCollect amount={readPayloadDetails(order).toCollect} />}
      {hasEnded && <Badge tone="wrong">{t('deliveryOrder.mayHaveEnded')}</Badge>}
      {instructions && (isWhole || isRunning) && (
        <p className="k-order__note">
          <MessageCircle aria-hidden />
          {instructions}
        </p>
      )}
      {isWhole && <Guest order={order} />}
      {order.channel && <CourierStrip order={order} />}
      {variant === 'history' && order.deny_reason && (
        <p className="k-order__denied">
          {t('deliveryOrder.denyReason')}: {order.deny_reason}
        </p>
      )}
      {isPending && <Answer {...props} />}
      {isRunning && <Controls {...props} />}
    </li>
  )
})
