/*
 * Converts an order that came straight from a platform into cart lines. `readPlatformItems` brings
 * the payload into one shape, and the reader chosen by the order's source loads the account's
 * active mappings, keyed by the platform's item id. Each item is then joined with its mapping, or
 * sold under the platform's own name where there is none.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { round2 } from '@/core/money'
import { readPlatformItems } from '@/delivery'
import { type CartLine, lineTotal } from '../records/cartLine'
import type { DeliveryOrderToLoad } from './platformOrders'

/**
 * Shared by the five mapping queries, so their rows differ only in the name of the id column. `as
 * const` keeps the column names as literal types, from which the row types are worked out.
 */
const columns = [
  'override_price',
  {
    pos_products: ['id', 'name', 'vat_rate'],
    pos_product_variants: [
      'id',
      'name',
      'sell_price_gross',
      'vat_rate',
      'inventory_product_id',
      'inventory_deduction_qty',
    ],
  },
] as const

const uber = (account: string) =>
  fetchRows(
    backendClient
      .from('uber_eats_product_mappings')
      .select(['uber_item_id', ...columns])
      .eq('uber_credentials_id', account)
      .eq('is_active', true),
  ).then((rows) => new Map(rows.map((row) => [row.uber_item_id, row])))

/**
 * Taken from the result of `uber`, so it follows `columns` by itself. The id column is omitted
 * because its name differs by platform; the id is still there as the key of the map.
 */
type Mappings = Map<
  string,
  Omit<Awaited<ReturnType<typeof uber>> extends Map<string, infer Row> ? Row : never, 'uber_item_id'>
>

/** What the items of a branch's account at a platform stand for at the till. */
const readMappings: Readonly<Record<string, ((account: string) => Promise<Mappings>) | undefined>> = {
  uber_eats: uber,
  wolt: async (account) => {
    const known = backendClient.from('wolt_product_mappings').select(['wolt_item_id', ...columns])
    const rows = await fetchRows(known.eq('wolt_credentials_id', account).eq('is_active', true))
    return new Map(rows.map((row) => [row.wolt_item_id, row]))
  },
  bolt_food: async (account) => {
    const known = backendClient.from('bolt_food_product_mappings').select(['bolt_item_key', ...columns])
    const rows = await fetchRows(known.eq('bolt_credentials_id', account).eq('is_active', true))
    return new Map(rows.map((row) => [row.bolt_item_key, row]))
  },
  glovo: async (account) => {
    const known = backendClient.from('glovo_product_mappings').select(['glovo_product_id', ...columns])
    const rows = await fetchRows(known.eq('glovo_credentials_id', account).eq('is_active', true))
    return new Map(rows.map((row) => [row.glovo_product_id, row]))
  },
  pyszne: async (account) => {
    const known = backendClient.from('pyszne_product_mappings').select(['pyszne_product_id', ...columns])
    const rows = await fetchRows(known.eq('pyszne_credentials_id', account).eq('is_active', true))
    return new Map(rows.map((row) => [row.pyszne_product_id, row]))
  },
}

/** An order of a platform as lines of the till, in its order. What the menu does not know is sold by its name and price. */
export async function toPlatformLines(order: DeliveryOrderToLoad): Promise<CartLine[]> {
  const { source, credential_id: account } = order
  const items = readPlatformItems(source, order.raw_webhook_payload)
  if (items.length === 0) return []
  // An order without an account, or from a source that has no reader, gets an empty map. Its items
  // are then still sold, with ids such as `glovo_123`.
  const mappings = (account && (await readMappings[source]?.(account))) || (new Map() as Mappings)
  return items.map((item) => {
    const mapping = mappings.get(item.id)
    const product = mapping?.pos_products
    const variant = mapping?.pos_product_variants
    // The add-ons below take this rate too, as options are not mapped to products here; for the
    // same reason their stock fields are null.
    const vat_rate = variant?.vat_rate ?? product?.vat_rate ?? 23
    // For the price, `||` makes 0 count as not given: with a `unitPrice` of 0, an `override_price`
    // of null and a variant at 32, the line costs 32. A price sent by the platform goes before
    // both prices of the till.
    const line = {
      product_id: product?.id ?? `${source}_${item.id}`,
      product_name: product?.name ?? item.name,
      variant_id: variant?.id ?? null,
      variant_name: variant?.name ?? '',
      variant_price: item.unitPrice || mapping?.override_price || variant?.sell_price_gross || 0,
      quantity: item.quantity,
      vat_rate,
      inventory_product_id: variant?.inventory_product_id ?? null,
      inventory_deduction_qty: variant?.inventory_deduction_qty ?? null,
      addons: item.options.map((option) => ({
        ...option,
        total_price: round2(option.unit_price * option.quantity),
        free_quantity: 0,
        vat_rate,
        inventory_product_id: null,
        inventory_deduction_qty: null,
      })),
      ...(item.notes && { notes: item.notes }),
    }
    // `lineTotal` needs the add-ons with their totals, so it runs on the finished line.
    return { ...line, total_price: lineTotal(line) }
  })
}
