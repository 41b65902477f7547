import { round2 } from '@/core/money'
import { at, type Entry, entriesAt, parseLeadingNumber, quantityOf, textOf } from './entries'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'

/** An order with what its platform sent of it. */
export type SentOrder = Pick<DeliveryOrder, 'source' | 'channel' | 'raw_webhook_payload'>

/** Something extra that a guest chose, for each unit of its dish. */
export interface PayloadAddon {
  /** what the platform knows it by */
  key: string | null
  name: string
  quantity: number
  unitPrice: number
}

/** One line of a guest's order, whichever way it came. */
export interface PayloadCartItem {
  /** what the branch's mappings know it by, or its menu at the aggregator */
  key: string | null
  name: string
  /** the size, where the platform names it apart */
  variant: string | null
  quantity: number
  /** of one unit without add-ons; 0 where the platform tells none */
  unitPrice: number
  addons: PayloadAddon[]
  notes: string | null
  /** what the guest must not get */
  allergens: string[]
  /** what to do when it has run out: "FULFILL", "REMOVE", "SUBSTITUTE" or another word of the platform */
  fulfillmentPreference: string | null
  /** the offer that it was bought in */
  deal: { key: string; ref: string | null; name: string | null } | null
}

const NAMELESS = 'Dodatek'

const grosze = (value: unknown) => round2(parseLeadingNumber(value) / 100)

function uberPrice({ price, cart_item_id: id }: Entry, payload: unknown): number {
  const told = parseLeadingNumber(at(price, 'unit_price', 'decimal_value') ?? at(price, 'base_unit_price', 'amount'))
  if (told || !id) return told
  const charges = entriesAt(payload, 'payment', 'payment_detail', 'item_charges', 'price_breakdown')
  const charge = charges.find(({ cart_item_id }) => cart_item_id === id)
  return round2(parseLeadingNumber(at(charge, 'unit', 'gross', 'amount_e5')) / 100_000)
}

const boltPrice = ({ unit_item_price, price }: Entry): number =>
  parseLeadingNumber(at(unit_item_price, 'value') ?? at(price, 'value') ?? price)

/** Bolt Food tells options in zloty like its dishes, and in whole grosze; nothing extra costs a hundred zloty. */
function boltOptionPrice(price: unknown): number {
  const told = parseLeadingNumber(at(price, 'value') ?? price)
  return Number.isInteger(told) && Math.abs(told) >= 100 ? round2(told / 100) : told
}

/** The first of these lists that holds something. */
const firstOf = (from: Entry, ...names: string[]): Entry[] =>
  names.map((name) => entriesAt(from, name)).find((list) => list.length > 0) ?? []

function addonsOf(item: Entry, source: string): PayloadAddon[] {
  const groups = firstOf(item, 'selected_modifier_groups', 'options', 'selected_toppings')
  const chosen = [
    ...(source === 'glovo' ? entriesAt(item, 'attributes') : []),
    ...groups.flatMap((group) => firstOf(group, 'selected_items', 'values', 'toppings')),
  ]
  return chosen.map(({ id, external_data, title, name, quantity, price }) => ({
    key: textOf(id, external_data),
    name: textOf(title, name) ?? NAMELESS,
    quantity: quantityOf(quantity),
    unitPrice:
      parseLeadingNumber(at(price, 'decimal_value')) ||
      (source === 'bolt_food' ? boltOptionPrice(price) : grosze(price)),
  }))
}

function platformEntries(source: string, payload: unknown): Entry[] {
  if (source === 'glovo') return entriesAt(payload, 'products')
  if (['wolt', 'bolt_food', 'pyszne'].includes(source)) return entriesAt(payload, 'items')
  const carts = at(payload, 'carts')
  return carts
    ? entriesAt(payload, 'carts').flatMap((cart) => entriesAt(cart, 'items'))
    : entriesAt(payload, 'cart', 'items')
}

function priceOf(item: Entry, source: string, payload: unknown): number {
  if (source === 'bolt_food') return boltPrice(item)
  return ['wolt', 'glovo', 'pyszne'].includes(source) ? grosze(item.price) : uberPrice(item, payload)
}

const platformItem = (item: Entry, source: string, payload: unknown): PayloadCartItem => ({
  key: source === 'bolt_food' ? textOf(item.sku, item.key, item.id) : textOf(item.id),
  name: textOf(item.title, item.name) ?? '?',
  variant: null,
  quantity: quantityOf(item.quantity ?? item.count),
  unitPrice: priceOf(item, source, payload),
  addons: addonsOf(item, source),
  notes: textOf(
    item.special_instructions,
    at(item, 'customer_request', 'special_instructions'),
    item.special_requests,
    item.comment,
  ),
  allergens: entriesAt(item, 'special_requests')
    .flatMap((request) => at(request, 'allergy', 'allergens_to_exclude'))
    .filter((allergen): allergen is string => typeof allergen === 'string' && allergen !== ''),
  fulfillmentPreference: textOf(at(item, 'fulfillment_action', 'fulfillment_action_type')),
  deal: null,
})

function dealOf(item: Entry, payload: unknown): PayloadCartItem['deal'] {
  const key = textOf(at(item, 'deal_line', 'deal_key'))
  if (key === null) return null
  return { key, ref: textOf(at(payload, 'deals', key, 'ref')), name: textOf(at(payload, 'deals', key, 'name')) }
}

const aggregatorItem = (item: Entry, payload: unknown): PayloadCartItem => ({
  key: textOf(item.sku_ref),
  name: textOf(item.product_name, item.sku_name) ?? '?',
  variant: item.product_name ? textOf(item.sku_name) : null,
  quantity: quantityOf(item.quantity),
  unitPrice: parseLeadingNumber(item.price),
  addons: entriesAt(item, 'options')
    .filter(({ removed }) => !removed)
    .map(({ ref, name, price, quantity }) => ({
      key: textOf(ref),
      name: textOf(name) ?? NAMELESS,
      quantity: quantityOf(quantity),
      unitPrice: parseLeadingNumber(price),
    })),
  notes: textOf(item.customer_notes),
  allergens: [],
  fulfillmentPreference: null,
  deal: dealOf(item, payload),
})

/** What a guest ordered, as the till bills it; nothing when the platform sent no dishes. */
export function readPayloadCartItems({ source, channel, raw_webhook_payload: payload }: SentOrder): PayloadCartItem[] {
  if (!channel) return platformEntries(source, payload).map((item) => platformItem(item, source, payload))
  return entriesAt(payload, 'items')
    .filter(({ deleted }) => !deleted)
    .map((item) => aggregatorItem(item, payload))
}

/** The same as people read it: what was bought in an offer names it. */
export const readPayloadItems = (order: SentOrder): PayloadCartItem[] =>
  readPayloadCartItems(order).map((item) =>
    item.deal?.name ? { ...item, name: `[${item.deal.name}] ${item.name}` } : item,
  )
