/*
 * Holds the shape of an Uber Eats order and turns what a guest ordered into the documents that the
 * API shows. cartOf builds the cart once, when the order is made, and the result stays on the
 * order. documentOf wraps it with the order's current state and times at each reading.
 */
import { randomUUID } from 'node:crypto'
import type { GuestDish, GuestOrder } from './guestOrder'
import type { PlayedOrder } from './restaurant'

/**
 * Acts of the shop fit OFFERED, ACCEPTED or HANDED_OFF; SUCCEEDED and FAILED admit none.
 * HANDED_OFF arises when the restaurant's own courier sets out.
 */
export type State = 'OFFERED' | 'ACCEPTED' | 'HANDED_OFF' | 'SUCCEEDED' | 'FAILED'

export interface UberOrder extends PlayedOrder {
  state: State
  placed: GuestOrder
  placedAt: number
  readyAt: number
  /** one for later is offered anew when its time comes */
  isForLater: boolean
  /**
   * In milliseconds; each offer sets it anew, and it is 0 before the first.
   */
  answerBy: number
  isReady: boolean
  /**
   * Stored and not rebuilt, because cartOf draws random ids: each reading has to show the same
   * ones.
   */
  cart: ReturnType<typeof cartOf>
}

/** An option is an item of its own; what each costs stands apart from them. */
export function cartOf({ dishes, allergy, wish }: GuestOrder) {
  const price_breakdown: object[] = []
  // Besides returning the item, it notes the price under the same cart_item_id, the only link
  // between the two.
  const item = (id: string, title: string, price: number, amount: number) => {
    const cart_item_id = randomUUID()
    // The price is in hundredths: 1250 becomes 1250000, which is 12.50 in units of 1/100000. It is
    // for one piece, not multiplied by the amount.
    price_breakdown.push({ cart_item_id, unit: { gross: { amount_e5: price * 1000, currency_code: 'PLN' } } })
    return { id, cart_item_id, title, quantity: { amount } }
  }
  // Gathers options under their group's title, in the order in which the groups first appear:
  // Sauce, Size, Sauce gives two groups, the first with both sauces. Ingredients left out get a
  // group of their own at the end, if there are any.
  const groupsOf = ({ options = [], without = [] }: GuestDish) => {
    const groups = [...new Set(options.map(({ group }) => group))].map((title) => ({
      id: title,
      title,
      selected_items: options
        .filter(({ group }) => group === title)
        .map(({ ref, name, price = 0, quantity = 1 }) => item(ref, name, price, quantity)),
      removed_items: [] as object[],
    }))
    const removed_items = without.map((title) => ({ id: title, title }))
    return removed_items.length > 0
      ? [...groups, { id: 'ingredients', title: 'Składniki', selected_items: [], removed_items }]
      : groups
  }
  // Allergy and wish belong to the whole order, so they are repeated on each dish; with neither,
  // customer_request is absent.
  const items = dishes.map((dish) => ({
    ...item(dish.ref, dish.name, dish.price, dish.quantity ?? 1),
    selected_modifier_groups: groupsOf(dish),
    ...((allergy || wish) && {
      customer_request: {
        ...(allergy && { allergy: { allergens: [allergy], instructions: `Uczulenie: ${allergy}` } }),
        ...(wish && { special_instructions: wish }),
      },
    }),
  }))
  return {
    carts: [{ include_single_use_items: true, items }],
    payment: { payment_detail: { item_charges: { price_breakdown } } },
  }
}

const fulfillment = { 'by own courier': 'DELIVERY_BY_MERCHANT', 'by the guest': 'PICKUP' }

/** The order as it is read; its larger parts only come when they are asked for. */
export function documentOf({ id, number, shop, state, placed, placedAt, readyAt, cart }: UberOrder, parts: string[]) {
  // The keys here are the names that can be asked for: carts, payment and deliveries. Other names
  // match nothing and are passed over.
  const expanded = { ...cart, deliveries: [{ estimated_pick_up_time: new Date(readyAt).toISOString() }] }
  return {
    id,
    display_id: number,
    state,
    created_time: new Date(placedAt).toISOString(),
    store: { id: shop },
    fulfillment_type: placed.comes ? fulfillment[placed.comes] : 'DELIVERY_BY_UBER',
    customers: [
      {
        name: { display_name: placed.guest ?? 'Karolina N.' },
        contact: { phone: { number: '+48 22 307 11 00', pin_code: '418 22 907' } },
      },
    ],
    ...Object.fromEntries(Object.entries(expanded).filter(([part]) => parts.includes(part))),
  }
}
