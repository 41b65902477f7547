/*
 * Draws one kitchen ticket: heading, origin, progress, remarks, the dishes by round and course,
 * and the closing button. What is shown is derived from the order and the given time on each
 * render, with no state kept here. Presses on dishes and on the button go up to the parent, whose
 * new order then changes the ticket. An order that was called off keeps its dishes in view but no
 * longer lets them be ticked.
 */
import { Bike, ClipboardList, Clock, MapPin, ShoppingBag, TriangleAlert, UtensilsCrossed } from 'lucide-react'
import { Fragment } from 'react'
import { formatDue } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { KitchenItemRow } from './KitchenItemRow'
import { type KitchenOrder, type KitchenOrderItem, roundsOf, waitOf } from './kitchenOrders'

/** Where an order came from, in the colours by which couriers and cooks know it. */
export const KITCHEN_SOURCE_BADGES: Readonly<Record<string, { label: string; ground: string; text?: string }>> = {
  uber_eats: { label: 'Uber Eats', ground: '#15803d' },
  wolt: { label: 'Wolt', ground: '#2563eb' },
  bolt_food: { label: 'Bolt Food', ground: '#047857' },
  glovo: { label: 'Glovo', ground: '#facc15', text: '#000' },
  pyszne: { label: 'Pyszne', ground: '#c2410c' },
  qr_menu: { label: 'QR Menu', ground: '#0e7490' },
}

const KITCHEN_DELIVERY_TYPES = { delivery: Bike, takeaway: ShoppingBag, dine_in: UtensilsCrossed }
/**
 * Narrows a free string to the known types. Object.hasOwn keeps inherited names such as "toString"
 * from passing as a type.
 */
const isDeliveryType = (type: string | null): type is keyof typeof KITCHEN_DELIVERY_TYPES =>
  type !== null && Object.hasOwn(KITCHEN_DELIVERY_TYPES, type)

/**
 * Read at course - 1: course 1 gives "I" and 9 gives "IX", while 10 lies past the end and falls
 * back to "10."
 */
const KITCHEN_COURSE_LABELS = ['I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX']

/**
 * Orders from the till itself, or without a source, get no badge line.
 */
function Source({ order }: { order: KitchenOrder }) {
  const { t } = useLanguage()
  if (!order.source || order.source === 'pos') return null
  // An unknown source still gets a badge, with its raw name on a neutral ground. Where text is not
  // set, the colour is left to the style sheet.
  const { label, ground, text } = KITCHEN_SOURCE_BADGES[order.source] ?? { label: order.source, ground: '#57534e' }
  const type = isDeliveryType(order.delivery_type) ? order.delivery_type : null
  const Icon = type && KITCHEN_DELIVERY_TYPES[type]
  return (
    <div className="k-ticket__source">
      <b style={{ background: ground, color: text }}>{label}</b>
      {Icon && (
        <span>
          <Icon aria-hidden /> {t(`kitchen.types.${type}`)}
        </span>
      )}
      {order.customer_name && <span>{order.customer_name}</span>}
    </div>
  )
}

/** What the kitchen has to know besides the dishes. */
function Words({ order }: { order: KitchenOrder }) {
  const { t } = useLanguage()
  // Instructions and notes may hold the same words, in which case they are printed once. The
  // address is shown for deliveries alone, even if another type of order carries one.
  const { locator_number, delivery_type, delivery_address, delivery_instructions, due_at, notes } = order
  return (
    <>
      {due_at && (
        <p data-tone="wait">
          <Clock aria-hidden /> {t('kitchen.dueAt', { time: formatDue(due_at) })}
        </p>
      )}
      {locator_number && (
        <p data-tone="wait">
          <MapPin aria-hidden /> {t('kitchen.locator')} {locator_number}
        </p>
      )}
      {delivery_type === 'delivery' && delivery_address && <p data-tone="quiet">{delivery_address}</p>}
      {delivery_instructions && (
        <p>
          <ClipboardList aria-hidden /> {delivery_instructions}
        </p>
      )}
      {notes && notes !== delivery_instructions && <p>{notes}</p>}
    </>
  )
}

/** How many letters of a table's name one of the order's number takes, and how many stand beside the time on the narrowest ticket. */
const [WIDTH_OF_NUMBER, LONGEST_HEAD] = [1.8, 16.5]

export function KitchenOrderCard({
  order,
  now,
  inFlight,
  onToggle,
  onReady,
}: {
  /**
   * The items are expected in the shape that roundsOf groups; their is_prepared flags alone decide
   * the progress shown.
   */
  order: KitchenOrder
  /**
   * Has to be on the same clock as created_at, which is why the parent passes server time.
   */
  now: number
  /**
   * Looked up by item id; merely the presence of an id counts here, not the boolean stored under
   * it.
   */
  inFlight: ReadonlyMap<string, boolean>
  onToggle: (item: KitchenOrderItem) => void
  onReady: () => unknown
}) {
  const { t } = useLanguage()
  // A creation time more than a minute ahead means an order for later, and its waiting time is
  // hidden. At 12:00:00 an order stamped 12:00:30 still shows a time, one stamped 12:05:00 does
  // not.
  const isForLater = Date.parse(order.created_at) > now + 60_000
  const wait = waitOf(order.created_at, now)
  // Drives the bar as well as the count: 2 of 5 dishes give a width of 40%.
  const prepared = order.items.filter(({ is_prepared }) => is_prepared).length
  // An order without items counts as done, as 0 equals 0; the bar's divisor is held at 1 or more,
  // so its width is then 0% rather than NaN.
  const isDone = prepared === order.items.length
  // Headings for rounds appear when roundsOf asks for them. Within a round, two or more courses
  // get a heading each; a single course above 1 is written on its dishes, and a single course 1 is
  // not mentioned.
  const { rounds, hasHeadings } = roundsOf(order.items)
  // Holds the platform's own display id or something falsy. Without such an id the order falls
  // back to its own number.
  const isForeign = order.source && order.source !== 'pos' && order.external_display_id
  const title = `#${isForeign ? order.external_display_id : order.order_number}`
  // Counts towards the heading's length too. "#1234" with a table text of nine letters gives 1.8 ×
  // 5 + 9 = 18, above 16.5, so data-long is set; "#12" with the same table gives 14.4 and stays as
  // it is.
  const table = order.table_number ? `${t('kitchen.table')} ${order.table_number}` : ''
  // Being called off outranks the tone of the wait. The button then reads as taking the ticket
  // down but calls the same onReady, so the parent has to tell the cases apart.
  return (
    <article
      className="k-ticket"
      data-tone={order.is_called_off ? 'wrong' : wait.tone}
      data-done={isDone ? '' : undefined}
      aria-label={title}
    >
      <header data-long={WIDTH_OF_NUMBER * title.length + table.length > LONGEST_HEAD ? '' : undefined}>
        <h2>{title}</h2>
        {table && <span>{table}</span>}
        {!isForLater && (
          <time>
            {wait.tone === 'wrong' && <TriangleAlert aria-hidden />}
            {wait.text}
          </time>
        )}
      </header>
      <Source order={order} />
      <div className="k-ticket__done" data-tone={isDone ? 'good' : undefined}>
        <i style={{ width: `${(100 * prepared) / Math.max(order.items.length, 1)}%` }} />
        <span>
          {prepared} / {order.items.length} {t('kitchen.done')}
        </span>
      </div>
      {order.is_called_off && (
        <p role="alert" data-tone="wrong">
          <TriangleAlert aria-hidden /> {t('kitchen.calledOff')}
        </p>
      )}
      <Words order={order} />
      <ul>
        {rounds.map((round) => (
          <Fragment key={round.number}>
            {hasHeadings && (
              <li className="k-ticket__round">
                <h3>{round.name ?? `${t('kitchen.round')} ${round.number}`}</h3>
                {round.size} {t('kitchen.positions')}
              </li>
            )}
            {round.courses.map(({ course, items }) => (
              <Fragment key={course}>
                {round.courses.length > 1 && (
                  <li className="k-ticket__course">
                    {KITCHEN_COURSE_LABELS[course - 1] ?? `${course}.`} {t('kitchen.course')}
                  </li>
                )}
                {items.map((item) => (
                  <KitchenItemRow
                    key={item.id}
                    item={item}
                    showsCourse={round.courses.length === 1 && course > 1}
                    isInFlight={inFlight.has(item.id)}
                    onToggle={() => !order.is_called_off && onToggle(item)}
                  />
                ))}
              </Fragment>
            ))}
          </Fragment>
        ))}
      </ul>
      <Button variant={isDone ? 'primary' : 'quiet'} onClick={onReady}>
        {t(order.is_called_off ? 'kitchen.takeDown' : isDone ? 'kitchen.handOut' : 'kitchen.allReady')}
      </Button>
    </article>
  )
}
