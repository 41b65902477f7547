/*
 * Reads one connection's menu items and add-ons from the backend and indexes them by
 * `hubrise_ref`, so that the lines of an order are matched in memory instead of with a query for
 * each. Rows without a reference are left out in both readers. The exported types are derived from
 * the readers, so a change to the selected columns reaches whoever takes the maps.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

const product = ['id', 'name', 'vat_rate', 'category_id'] as const
const variant = [
  'id',
  'name',
  'sell_price_gross',
  'vat_rate',
  'inventory_product_id',
  'inventory_deduction_qty',
] as const

/** What the branch's menu at the aggregator stands for at the till, by the references in its orders. */
export async function readHubriseItems(connectionId: string) {
  const rows = await fetchRows(
    backendClient
      .from('hubrise_catalog_items')
      .select(['hubrise_ref', { pos_products: product, pos_product_variants: variant }])
      .eq('hubrise_connection_id', connectionId)
      .notNull('hubrise_ref'),
  )
  // The `notNull` filter is what the `!` rests on. If two rows share a reference, the later one
  // replaces the earlier.
  return new Map(rows.map((row) => [row.hubrise_ref!, row]))
}
export type HubriseItems = Awaited<ReturnType<typeof readHubriseItems>>

export async function readHubriseAddons(connectionId: string) {
  const rows = await fetchRows(
    backendClient
      .from('hubrise_catalog_addons')
      .select([
        'hubrise_ref',
        'name_override',
        { pos_variant_addons: ['id', 'name', 'vat_rate', 'inventory_product_id', 'inventory_deduction_qty'] },
      ])
      .eq('hubrise_connection_id', connectionId)
      .notNull('hubrise_ref'),
  )
  return new Map(rows.map((row) => [row.hubrise_ref!, row]))
}
export type HubriseAddons = Awaited<ReturnType<typeof readHubriseAddons>>
