/*
 * Draws one waiting order with what a cashier needs to decide, and the buttons to accept or deny
 * it. The card keeps no answers of its own: minutes and pickup text come in as `answers` and go
 * out whole through `onAnswersChange`. Head, time choice and buttons work from the short order
 * alone. Once `whole` arrives, its payload is read into details and items, and the sections in
 * between appear, most of them leaving themselves out when they have nothing to say.
 */
import { MessageCircle, Truck } from 'lucide-react'
import type { ReactNode } from 'react'
import { PhoneLink } from '@/core/PhoneLink'
import { formatDue } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Button, Field, formatAmount, Select, TextInput } from '@/core/ui'
import { Age, OrderTitle } from '../orders/OrderHead'
import { OrderItems } from '../orders/OrderItems'
import { mayHaveEnded } from '../orders/placed'
import { timeAskedFor } from '../orders/possibleActs'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'
import { orderTypeLabel } from '../orders/stateLabels'
import { ToCollect } from '../orders/ToCollect'
import { useSince } from '../orders/useSince'
import { readPayloadItems } from '../payload/cartItems'
import { type PayloadDetails, readPayloadDetails } from '../payload/details'
import { isDoorTime } from '../payload/dueTime'
import type { PendingDeliveryOrder } from './pendingOrder'

/**
 * Usual choices in minutes. The card adds the current answer if it is not among them.
 */
const PREP_CHOICES = [10, 15, 20, 25, 30, 40, 50, 60]
/**
 * Types with a translation of their own, matched as written here or all in lower case.
 */
const KINDS = ['DELIVERY_BY_UBER', 'PICKUP', 'DELIVERY_BY_RESTAURANT', 'DINE_IN'] as const

/** What a cashier chose and typed for an order. */
export interface Answers {
  minutes: number
  pickup: string
}

/** How, when and with what the guest gets the order. */
function Circumstances({ order, details }: { order: DeliveryOrder; details: PayloadDetails }) {
  const { t } = useLanguage()
  const { fulfillmentType: type, deliveryDropoffType: dropoff, estimatedPickupTime: pickup } = details
  // True when the time given as pickup is really the one promised at the guest's door. The badge
  // then says `doorAt` instead of `pickupAt`, and the order type is left out.
  const isAtDoor = isDoorTime(order.raw_webhook_payload, pickup)
  // "PICKUP" and "pickup" are both found, "Pickup" is not. A type that is not found falls back to
  // `orderTypeLabel`, and then to the bare text.
  const kind = KINDS.find((known) => known === type || known.toLowerCase() === type)
  // Cutlery has three answers: true and false each get a badge, null gets none, as the guest said
  // nothing. A pickup time that cannot be parsed is left out too. Whatever is falsy falls to the
  // final filter.
  const told = [
    type && !isAtDoor && (kind ? t(`deliveryPending.kinds.${kind}`) : (orderTypeLabel(type) ?? type)),
    dropoff && t('deliveryPending.dropoff', dropoff),
    details.brand,
    details.includeCutlery === true && t('deliveryPending.cutlery'),
    details.includeCutlery === false && t('deliveryPending.noCutlery'),
    pickup &&
      !Number.isNaN(Date.parse(pickup)) &&
      t(`deliveryPending.${isAtDoor ? 'doorAt' : 'pickupAt'}`, {
        time: formatDue(pickup),
      }),
  ].filter(Boolean)
  if (told.length === 0) return null
  return (
    <p className="flex flex-wrap gap-x-4">
      {told.map((text) => (
        <Badge key={String(text)}>{text}</Badge>
      ))}
    </p>
  )
}

function Place({ order, details }: { order: DeliveryOrder; details: PayloadDetails }) {
  const { t } = useLanguage()
  const { unitNumber, businessName, customerPhone, customerPhoneCode: code } = details
  // Unit and business name share a line, and the filter keeps a missing one from leaving a stray
  // comma.
  const second = [unitNumber && t('deliveryPending.unit', { number: unitNumber }), businessName].filter(Boolean)
  return (
    <div className="k-order__who">
      <p>
        {order.customer_name && <b>{order.customer_name}</b>} {customerPhone && <PhoneLink number={customerPhone} />}
        {code && ` ${t('deliveryPending.phoneCode', { code })}`}
      </p>
      {order.delivery_address && <p>{order.delivery_address}</p>}
      {second.length > 0 && <p>{second.join(', ')}</p>}
    </div>
  )
}

function Remarks({ details, told }: { details: PayloadDetails; told: string | null | undefined }) {
  const { t } = useLanguage()
  const { orderInstructions: order } = details
  // `told`, the order's own delivery text, stands in only when the payload has neither delivery
  // nor order instructions. Beside order instructions it is dropped, so that it is not shown as a
  // second remark.
  const delivery = details.deliveryInstructions ?? (order ? null : told)
  // The frame with its icon goes as well when there is nothing to put in it.
  if (!order && !delivery) return null
  return (
    <div className="k-order__note">
      <MessageCircle aria-hidden />
      <div>
        {order && (
          <p>
            {t('deliveryPending.remarks')} {order}
          </p>
        )}
        {delivery && delivery !== order && (
          <p>
            {t('deliveryPending.deliveryRemarks')} {delivery}
          </p>
        )}
      </div>
    </div>
  )
}

function Courier({ details }: { details: PayloadDetails }) {
  const { t } = useLanguage()
  const { courierName: name, courierVehicle: vehicle, courierState: state, courierPictureUrl: picture } = details
  // A state or a picture alone shows nothing: without a name or a vehicle there is no courier to
  // describe.
  if (!name && !vehicle) return null
  // The state is also passed on with spaces for underscores, so EN_ROUTE_TO_PICKUP reads "EN ROUTE
  // TO PICKUP".
  const told = state && t('deliveryOrder.courier', state, state.replaceAll('_', ' '))
  // A picture is loaded from an https address and without a referrer; for anything else the truck
  // stands in.
  return (
    <div className="k-courier">
      {picture?.startsWith('https://') ? (
        <img src={picture} alt="" referrerPolicy="no-referrer" className="size-10 rounded-md object-cover" />
      ) : (
        <Truck aria-hidden />
      )}
      <p>
        <b>{name}</b> {[vehicle, told].filter(Boolean).join(' · ')}
      </p>
    </div>
  )
}

/**
 * Expects an amount already formatted and adds the currency.
 */
const Line = ({ name, children }: { name: string; children: ReactNode }) => (
  <p className="flex justify-between gap-4">
    <span className="k-soft">{name}</span>
    <span className="tabular-nums">{children} zł</span>
  </p>
)

function Money({ details, total }: { details: PayloadDetails; total: number | null }) {
  const { t } = useLanguage()
  // Keeps this order on screen and drops fees that are null or 0, which is also what makes the `!`
  // below hold.
  const fees = (['deliveryFee', 'bagFee', 'smallOrderFee', 'deposit', 'otherFees', 'tip'] as const).filter(
    (fee) => (details[fee] ?? 0) > 0,
  )
  // Promotions are stored as positive values, and the minus is put in front here. They have
  // nothing unique to be keyed by, hence the index. A total of null or 0 gets no line, but
  // `ToCollect` is rendered all the same.
  return (
    <div>
      {fees.map((fee) => (
        <Line key={fee} name={t(`deliveryPending.${fee}`)}>
          {formatAmount(details[fee]!)}
        </Line>
      ))}
      {details.promotions.map(({ type, value }, index) => (
        <Line key={index} name={t('deliveryPending.promotion', { name: type })}>
          −{formatAmount(value)}
        </Line>
      ))}
      {total ? (
        <p className="mt-2 flex justify-between border-t-2 border-ink pt-2 text-lg font-semibold">
          <span>{t('deliveryPending.total')}</span>
          <span className="tabular-nums">{formatAmount(total)} zł</span>
        </p>
      ) : null}
      <ToCollect amount={details.toCollect} />
    </div>
  )
}

function detailsOf(order: DeliveryOrder): PayloadDetails {
  const details = readPayloadDetails(order)
  // Where the payload does not tell how the guest gets the order, the type stored with the order
  // is used.
  return { ...details, fulfillmentType: details.fulfillmentType ?? order.order_type }
}

/** All that a cashier should know before taking an order. */
export function PendingOrderCard({
  order,
  whole,
  answers,
  onAnswersChange,
  isAnswering,
  onAccept,
  onDeny,
}: {
  order: PendingDeliveryOrder
  /** with what the guest ordered, once it is read */
  whole: DeliveryOrder | undefined
  answers: Answers
  /**
   * Takes both answers at once, so whoever changes one has to spread the other along.
   */
  onAnswersChange: (answers: Answers) => void
  isAnswering: boolean
  onAccept: () => unknown
  onDeny: () => void
}) {
  const { t } = useLanguage()
  const isUber = order.source === 'uber_eats'
  // Asks the full order as soon as it is there, the short one until then. The result also names
  // the label of the time field.
  const asked = timeAskedFor(whole ?? order)
  // Undefined until the full order is read, which is what keeps the sections below away.
  const details = whole && detailsOf(whole)
  const hasEnded = useSince(() => (mayHaveEnded(whole ?? order) ? 'ended' : '')) === 'ended'
  const items = whole ? readPayloadItems(whole) : []
  // A default outside the usual choices must still be selectable: 35 lands between 30 and 40. The
  // set avoids a double entry for one that is already there, and the comparison sorts by number,
  // as the plain sort would go by text.
  const minutes = [...new Set([...PREP_CHOICES, answers.minutes])].toSorted((one, other) => one - other)
  // The time field appears if the order asks for a time or came through a channel, and the pickup
  // hint for Uber Eats orders without a channel. While an acceptance is running, the order cannot
  // be denied.
  return (
    <li className="k-order grid gap-3">
      <header className="k-order__head">
        <OrderTitle order={order}>
          <Age since={order.created_at} />
        </OrderTitle>
      </header>
      {hasEnded && (
        <Badge tone="wrong" className="justify-self-start">
          {t('deliveryOrder.mayHaveEnded')}
        </Badge>
      )}
      {details && <Circumstances order={whole} details={details} />}
      {details && <Place order={whole} details={details} />}
      {details && <Remarks details={details} told={whole.delivery_instructions} />}
      {items.length > 0 && (
        <div>
          <p className="k-soft">{t('deliveryOrder.products', { count: items.length })}</p>
          <OrderItems items={items} />
        </div>
      )}
      {details && <Courier details={details} />}
      {details && <Money details={details} total={order.total_amount} />}
      {(asked || order.channel) && (
        <Field label={t(`deliveryOrder.${asked ?? 'prepTime'}`)}>
          <Select
            value={answers.minutes}
            onValueChange={(chosen) => onAnswersChange({ ...answers, minutes: chosen })}
            options={minutes.map((value) => ({ value, label: `${value} min` }))}
          />
        </Field>
      )}
      {isUber && !order.channel && (
        <TextInput
          aria-label={t('deliveryPending.pickupHint')}
          placeholder={t('deliveryPending.pickupHint')}
          value={answers.pickup}
          onValueChange={(pickup) => onAnswersChange({ ...answers, pickup })}
        />
      )}
      <div className="grid grid-cols-2 gap-2">
        <Button
          variant="danger"
          disabled={isAnswering || (order.source === 'glovo' && !order.channel)}
          onClick={onDeny}
        >
          {t('deliveryPending.deny')}
        </Button>
        <Button variant="primary" busy={isAnswering} onClick={onAccept}>
          {t('deliveryPending.accept')}
        </Button>
      </div>
    </li>
  )
}
