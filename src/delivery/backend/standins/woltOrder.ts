/*
 * Builds the JSON that the platform's order endpoint answers with from the record kept for one
 * order. The guest's own choices sit under `placed`; state and timestamps sit beside it, and
 * `documentOf` reads both without changing either. Basket, delivery fee and cash amount are worked
 * out anew on each call, so a changed record shows at the next read.
 */
import { randomBytes } from 'node:crypto'
import { type GuestOrder, priceWithOptions, totalOf } from './guestOrder'
import type { PlayedOrder } from './restaurant'

export type State =
  | 'received'
  | 'fetched'
  | 'acknowledged'
  | 'production'
  | 'ready'
  | 'delivered'
  | 'rejected'
  | 'refunded'

export interface WoltOrder extends PlayedOrder {
  state: State
  placed: GuestOrder
  /**
   * Milliseconds since the epoch, like the two fields below, because `instant` hands them to
   * `Date`.
   */
  placedAt: number
  changedAt: number
  pickupAt: number
  /**
   * Neither this flag nor the next one reaches the document.
   */
  isAnswered: boolean
  isOnItsWay: boolean
}

/**
 * Gives UTC; a number that is no valid date throws a `RangeError` here.
 */
const instant = (at: number) => new Date(at).toISOString()
const money = (amount: number) => ({ amount, currency: 'PLN' })

/** The order as `GET /v2/orders/ID` gives it. */
export function documentOf({ placed, ...order }: WoltOrder) {
  const { dishes, wantedAt, comes, allergy, wish } = placed
  // Deposits count once per unit on top of `totalOf`: 50 on a dish ordered three times adds 150.
  // The delivery fee stays out, so cash payment has to add it again below.
  const basket = dishes.reduce((sum, { deposit = 0, quantity = 1 }) => sum + deposit * quantity, totalOf(placed))
  return {
    id: order.id,
    venue: { id: order.shop },
    order_number: order.number,
    order_status: order.state,
    ...(placed.isTakenByPlatform && { order_handling: { acceptance_status: 'accepted' } }),
    type: wantedAt ? 'preorder' : 'instant',
    pre_order: wantedAt ? { preorder_time: wantedAt.toISOString() } : null,
    created_at: instant(order.placedAt),
    modified_at: instant(order.changedAt),
    pickup_eta: instant(order.pickupAt),
    consumer_name: placed.guest ?? 'Karolina N.',
    consumer_phone_number: null,
    consumer_comment: [allergy, wish].filter(Boolean).join('. ') || null,
    company_tax_id: placed.nip ?? null,
    delivery: {
      type: comes === 'by the guest' ? 'takeaway' : 'homedelivery',
      self_delivery: comes === 'by own courier',
      location: comes === 'by the guest' ? null : { formatted_address: placed.address ?? 'Krucza 14, 31-010 Kraków' },
    },
    basket_price: { total: money(basket) },
    fees: { total: money(placed.fee ?? 0) },
    cash_payment: placed.isPaidInCash ? money(basket + (placed.fee ?? 0)) : null,
    items: dishes.map((dish) => {
      // Feeds base price, unit price and, times the count, the item's total; the deposit is sent
      // beside them for one unit.
      const unit = priceWithOptions(dish)
      const count = dish.quantity ?? 1
      return {
        id: randomBytes(12).toString('hex'),
        pos_id: dish.ref,
        sku: null,
        name: dish.name,
        count,
        item_price: { base_price: money(unit), unit_price: money(unit), total: money(unit * count) },
        deposit: dish.deposit ? money(dish.deposit) : null,
        options: [
          ...(dish.options ?? []).map(({ group, ref, name, price = 0, quantity = 1 }) => ({
            name: group,
            value: name,
            count: quantity,
            price: money(price),
            value_pos_id: ref,
          })),
          ...(dish.without ?? []).map((name) => ({
            name: 'Składniki',
            value: `Bez: ${name}`,
            count: 1,
            price: money(0),
            value_pos_id: null,
          })),
        ],
      }
    }),
  }
}
