/*
 * Makes up orders and the calls that announce them, in the form of the platform that is played.
 * makePlayedOrder chooses an id, a guest and a total, then has the platform's own builder lay them
 * out with amounts in its own notation. The state is kept beside the order and not in it, so
 * callOf adds the current one whenever a call is made. The same order can therefore be announced
 * again after its state has changed.
 */
import { randomBytes, randomInt, randomUUID } from 'node:crypto'
import type { Platform } from '../../orders/orderStates'
import type { Entry } from '../../payload/entries'
import { orderStates } from '../../orders/orderStates'
import type { DirectPlatform } from '../../serverFunctions'
import type { PlayedOrder } from './standIn'

/**
 * One line of a made-up order; `price` is for a single piece and is multiplied by `quantity` in
 * the total.
 */
export interface PlayedDish {
  /** the dish as the platform names it to the restaurant */
  ref: string
  name: string
  /** in złote */
  price: number
  quantity: number
}

const price = (amount: number) => `${amount.toFixed(2)} PLN`
/** The aggregator's times have whole seconds. */
const inSeconds = (time: Date) => time.toISOString().replace(/\.\d+/, '')
/**
 * Rounded because 19.99 * 100 is slightly below 1999 in floating point.
 */
const cents = (amount: number) => Math.round(amount * 100)

const channels = ['Uber Eats', 'Wolt', 'Bolt Food', 'Glovo', 'Pyszne.pl']
const guests = [
  ['Karolina', 'Nowak', 'ul. Krucza 14 m. 8'],
  ['Michał', 'Zieliński', 'ul. Miodowa 31'],
  ['Olga', 'Wójcik', 'ul. Długa 7 m. 2'],
] as const

/** Those that have no stand-in of their own. */
export type OtherPlatform = Exclude<Platform, DirectPlatform>

/** An order in the form of its platform; the aggregator's come from one of the others. */
export function makePlayedOrder(platform: OtherPlatform, store: string, dishes: PlayedDish[]): PlayedOrder {
  // One moment serves for all times in the order, so they agree with each other and with
  // changedAt.
  const now = new Date()
  // Bolt Food gets ten digits, as the upper bound is exclusive, and HubRise ten hex digits. A
  // platform without an entry gets a UUID.
  const ids: Partial<Record<OtherPlatform, string>> = {
    bolt_food: String(randomInt(1e9, 1e10)),
    hubrise: randomBytes(5).toString('hex'),
  }
  const id = ids[platform] ?? randomUUID()
  const number = id.slice(0, 5).toUpperCase()
  // Two dishes at 20.00 and one at 15.50 make 55.50; `unit` or `price` turns the sum into the
  // platform's notation later.
  const total = dishes.reduce((sum, dish) => sum + dish.price * dish.quantity, 0)
  const [first, last, street] = guests[randomInt(guests.length)]!
  // The fields that bolt_food and pyszne share. `unit` is applied to the total alone, since the
  // items come with their prices already converted.
  const flat = (items: Entry[], unit: (amount: number) => number): Entry => ({
    id,
    store_id: store,
    display_id: number,
    order_type: 'delivery',
    customer_name: `${first} ${last[0]}.`,
    delivery_address: street,
    total: unit(total),
    placed_at: now.toISOString(),
    items,
  })
  const listed = (unit: (amount: number) => unknown) =>
    dishes.map(({ ref, name, price: amount, quantity }) => ({ id: ref, name, quantity, price: unit(amount) }))

  // Functions rather than finished orders, so that just the chosen one is built.
  const orders: Record<OtherPlatform, () => Entry> = {
    // An item's price is wrapped as { value: 20 }, whereas the total stays a plain number.
    bolt_food: () =>
      flat(
        listed((value) => ({ value })),
        (amount) => amount,
      ),
    // Amounts are whole hundredths here: 55.50 is sent as 5550.
    pyszne: () => ({
      ...flat(listed(cents), cents),
      reference: number,
      customer: { first_name: first, last_name: last },
      address: { line_one: street, city: 'Kraków', postcode: '31-010' },
    }),
    // Amounts are texts such as '55.50 PLN', and quantities are texts as well.
    hubrise: () => ({
      id,
      location_id: store,
      ref: number,
      channel: channels[randomInt(channels.length)]!,
      service_type: 'delivery',
      created_at: inSeconds(now),
      expected_time: inSeconds(new Date(now.getTime() + 40 * 60_000)),
      total: price(total),
      customer: { first_name: first, last_name: last, address_1: street, city: 'Kraków', postal_code: '31-010' },
      items: dishes.map(({ ref, name, price: amount, quantity }) => ({
        sku_ref: ref,
        product_name: name,
        price: price(amount),
        quantity: String(quantity),
        options: [],
      })),
      charges: [],
      discounts: [],
      payments: [{ name: 'Online', amount: price(total) }],
    }),
  }
  const order = orders[platform]()
  // Starts in the platform's first pending state, with nothing heard from the restaurant yet.
  return { platform, id, store, order, state: orderStates[platform].pending[0]!, changedAt: now, taken: [] }
}

/** What the platform sends when something has happened to an order. */
export function callOf({ platform, id, store, order, state, changedAt }: PlayedOrder, withOrder = true): object {
  // The random id names the call and not the order: under it the call can wait with the
  // aggregator. The event is 'create' while the order is still 'new' and 'update' from then on.
  if (platform === 'hubrise')
    return {
      id: randomUUID(),
      resource_type: 'order',
      event_type: state === 'new' ? 'create' : 'update',
      created_at: inSeconds(changedAt),
      location_id: store,
      order_id: id,
      new_state: { ...order, status: state },
    }
  // The time is that of the last change of state, not of the sending.
  const time = changedAt.toISOString()
  return { event_time: time, store_id: store, order_id: id, status: state, ...(withOrder && { order }) }
}
