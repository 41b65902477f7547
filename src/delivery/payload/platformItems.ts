/*
 * Brings the order lines of different platforms into one shape. `platformItems` finds the list of
 * lines where the platform puts it, then `readPlatformItems` maps each line, choosing the price
 * rule and the options by source. A source without a rule of its own is read like Wolt: lines
 * under `items`, prices in hundredths. Missing fields give defaults instead of errors.
 */
import { round2 } from '@/core/money'
import { at, type Entry, entriesAt, parseLeadingNumber, quantityOf, textOf } from './entries'

interface Option {
  /** what the platform knows it by */
  addon_id: string
  name: string
  quantity: number
  unit_price: number
}

/** One line of a platform's order, whichever platform it is. */
interface PlatformItem {
  /** what the branch's mappings know it by */
  id: string
  name: string
  /** 0 where the platform tells none */
  unitPrice: number
  quantity: number
  notes: string | null
  options: Option[]
}

/**
 * Hundredths into whole units: 1250 becomes 12.5, anything unreadable 0.
 */
const grosze = (value: unknown) => round2(parseLeadingNumber(value) / 100)

function uberPrice(item: Entry, payload: unknown): number {
  const told = parseLeadingNumber(at(item, 'price', 'unit_price', 'decimal_value'))
  // A price told on the line wins. A missing one and a 0 look alike here, and both go on to the
  // charges if the line has a `cart_item_id`.
  if (told || !item.cart_item_id) return told
  const charges = entriesAt(payload, 'payment', 'payment_detail', 'item_charges', 'price_breakdown')
  const charge = charges.find(({ cart_item_id }) => cart_item_id === item.cart_item_id)
  // Without a matching charge this ends in 0, since `at` reads nothing out of undefined.
  return round2(parseLeadingNumber(at(charge, 'unit', 'gross', 'amount_e5')) / 100_000)
}

/**
 * Already in whole units, so nothing is divided. `price` may be a record with `value` or the bare
 * number: 12.5 and `{ value: 12.5 }` give the same.
 */
const boltPrice = ({ unit_item_price, price }: Entry): number =>
  parseLeadingNumber(at(unit_item_price, 'value')) || parseLeadingNumber(at(price, 'value') ?? price)

function glovoOptions(item: Entry): Option[] | null {
  // Null sends the caller on to `modifiers`. An empty list of attributes does not: it is truthy
  // and stands as "no options".
  if (!item.attributes) return null
  return entriesAt(item, 'attributes').map(({ id, name, quantity, price }) => ({
    addon_id: textOf(id) ?? `attr_${textOf(name) ?? ''}`,
    name: textOf(name) ?? '',
    quantity: quantityOf(quantity),
    unit_price: grosze(price),
  }))
}

function modifiers(item: Entry): Option[] {
  // Options lie two levels deep, groups first and the chosen entries inside them.
  const lists = item.selected_modifier_groups ? entriesAt(item, 'selected_modifier_groups') : entriesAt(item, 'options')
  const chosen = lists.flatMap((list) => entriesAt(list, list.selected_items ? 'selected_items' : 'values'))
  // A `decimal_value` is taken as it is, a bare price as hundredths: 300 gives 3.
  return chosen.map(({ id, external_data, title, name, quantity, price }) => ({
    addon_id: textOf(id, external_data) ?? `mod_${textOf(title, name) ?? ''}`,
    name: textOf(title, name) ?? '',
    quantity: quantityOf(quantity),
    unit_price: parseLeadingNumber(at(price, 'decimal_value')) || grosze(price),
  }))
}

/** The lines of an order that came through the aggregator. */
export const hubriseItems = (payload: unknown): Entry[] => entriesAt(payload, 'items').filter((item) => !item.deleted)

/** The lines of an order as its platform sent it. */
function platformItems(source: string, payload: unknown): Entry[] {
  if (source === 'glovo') return entriesAt(payload, 'products')
  if (source !== 'uber_eats') return entriesAt(payload, 'items')
  const carts = entriesAt(payload, 'carts')
  // Several carts become one list. The single `cart` is read when `carts` holds no records.
  return carts.length > 0 ? carts.flatMap((cart) => entriesAt(cart, 'items')) : entriesAt(payload, 'cart', 'items')
}

export const readPlatformItems = (source: string, payload: unknown): PlatformItem[] =>
  platformItems(source, payload).map((item) => {
    // Holds for prices sent as a plain number of hundredths; Uber Eats and Bolt Food replace it
    // below.
    let unitPrice = grosze(item.price)
    if (source === 'uber_eats') unitPrice = uberPrice(item, payload)
    if (source === 'bolt_food') unitPrice = boltPrice(item)
    return {
      id: (source === 'bolt_food' ? textOf(item.sku, item.key, item.id) : textOf(item.id)) ?? '',
      name: textOf(item.title, item.name) ?? '?',
      unitPrice,
      quantity: quantityOf(item.quantity),
      notes: textOf(item.special_instructions, at(item, 'customer_request', 'special_instructions'), item.comment),
      options: (source === 'glovo' && glovoOptions(item)) || modifiers(item),
    }
  })
