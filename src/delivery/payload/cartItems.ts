import { round2 } from '@/core/money'
import { at, type Entry, entriesAt, parseLeadingNumber, quantityOf, textOf } from './entries'
import { joinNotes } from './notes'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'

/** An order with what its platform sent of it. */
export type SentOrder = Pick<DeliveryOrder, 'source' | 'channel' | 'raw_webhook_payload'> &
  Partial<Pick<DeliveryOrder, 'total_amount'>>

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

/** Nothing extra costs a hundred zloty, and nothing less than ten grosze. */
const [LEAST_IN_GROSZE, SURELY_IN_GROSZE] = [10, 100]

/** Bolt Food tells options in zloty like its dishes, or in whole grosze: from which number on is what the order's total tells. */
const boltOptionPrice = (price: unknown, groszeFrom: number): number => {
  const told = parseLeadingNumber(at(price, 'value') ?? price)
  return Number.isInteger(told) && Math.abs(told) >= groszeFrom ? round2(told / 100) : told
}

/** The first of these lists that holds something. */
const firstOf = (from: Entry, ...names: string[]): Entry[] =>
  names.map((name) => entriesAt(from, name)).find((list) => list.length > 0) ?? []

/** What was chosen, and what was chosen for that in turn: a menu's drink comes with ice. */
function addonsOf(item: Entry, source: string, groszeFrom: number): PayloadAddon[] {
  const groups = firstOf(item, 'selected_modifier_groups', 'options', 'selected_toppings')
  const chosen = [
    ...(source === 'glovo' ? entriesAt(item, 'attributes') : []),
    ...groups.flatMap((group) => firstOf(group, 'selected_items', 'values', 'toppings')),
  ]
  return chosen.flatMap((option) => {
    const { id, external_data, title, name, price } = option
    const quantity = quantityOf(option.quantity)
    return [
      {
        key: textOf(id, external_data),
        name: textOf(title, name) ?? NAMELESS,
        quantity,
        unitPrice:
          parseLeadingNumber(at(price, 'decimal_value')) ||
          (source === 'bolt_food' ? boltOptionPrice(price, groszeFrom) : grosze(price)),
      },
      ...timesAll(addonsOf(option, source, groszeFrom), quantity),
    ]
  })
}

const timesAll = (addons: PayloadAddon[], times: number) =>
  addons.map((addon) => ({ ...addon, quantity: addon.quantity * times }))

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

const platformItem = (item: Entry, source: string, payload: unknown, groszeFrom: number): PayloadCartItem => ({
  key: source === 'bolt_food' ? textOf(item.sku, item.key, item.id) : textOf(item.id),
  name: textOf(item.title, item.name) ?? '?',
  variant: null,
  quantity: quantityOf(item.quantity ?? item.count),
  unitPrice: priceOf(item, source, payload),
  addons: addonsOf(item, source, groszeFrom),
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

const aggregatorAddons = (item: Entry): PayloadAddon[] =>
  entriesAt(item, 'options')
    .filter(({ removed }) => !removed)
    .flatMap((option) => {
      const quantity = quantityOf(option.quantity)
      return [
        {
          key: textOf(option.ref),
          name: textOf(option.name) ?? NAMELESS,
          quantity,
          unitPrice: parseLeadingNumber(option.price),
        },
        ...timesAll(aggregatorAddons(option), quantity),
      ]
    })

/** Ingredients that the guest does not want, also in what he chose with the dish. */
const takenOff = (item: Entry): Entry[] =>
  entriesAt(item, 'options').flatMap((option) => (option.removed ? [option] : takenOff(option)))

const without = (name: string) => (/^bez /i.test(name) ? name : `Bez: ${name}`)

function aggregatorItem(item: Entry, payload: unknown): PayloadCartItem {
  const off = takenOff(item)
  const cheaper = off.reduce((sum, { price, quantity }) => sum + parseLeadingNumber(price) * quantityOf(quantity), 0)
  return {
    key: textOf(item.sku_ref),
    name: textOf(item.product_name, item.sku_name) ?? '?',
    variant: item.product_name ? textOf(item.sku_name) : null,
    quantity: quantityOf(item.quantity),
    unitPrice: round2(parseLeadingNumber(item.price) + cheaper),
    addons: aggregatorAddons(item),
    notes: joinNotes(...off.map(({ name }) => without(textOf(name) ?? NAMELESS)), item.customer_notes),
    allergens: [],
    fulfillmentPreference: null,
    deal: dealOf(item, payload),
  }
}

const costOf = (items: readonly PayloadCartItem[]) =>
  items.reduce((sum, { unitPrice, quantity, addons }) => {
    const extra = addons.reduce((added, addon) => added + addon.unitPrice * addon.quantity, 0)
    return sum + (unitPrice + extra) * quantity
  }, 0)

function platformItems({ source, raw_webhook_payload: payload, total_amount: total }: SentOrder): PayloadCartItem[] {
  const read = (groszeFrom: number) =>
    platformEntries(source, payload).map((item) => platformItem(item, source, payload, groszeFrom))
  const usual = read(SURELY_IN_GROSZE)
  if (source !== 'bolt_food' || !total) return usual
  const inGrosze = read(LEAST_IN_GROSZE)
  const beside = (items: PayloadCartItem[]) => Math.abs(costOf(items) - total)
  return beside(inGrosze) < beside(usual) ? inGrosze : usual
}

/** What a guest ordered, as the till bills it; nothing when the platform sent no dishes. */
export function readPayloadCartItems(order: SentOrder): PayloadCartItem[] {
  const { channel, raw_webhook_payload: payload } = order
  if (!channel) return platformItems(order)
  return entriesAt(payload, 'items')
    .filter(({ deleted }) => !deleted)
    .map((item) => aggregatorItem(item, payload))
}

/** The same as people read it: what was bought in an offer names it. */
export const readPayloadItems = (order: SentOrder): PayloadCartItem[] =>
  readPayloadCartItems(order).map((item) =>
    item.deal?.name ? { ...item, name: `[${item.deal.name}] ${item.name}` } : item,
  )
