/*
 * Looks up which till products and add-ons stand behind an aggregator's references, and changes
 * such a link. Both readers are limited to one connection and return a map by reference, so a
 * caller can match order lines without further queries.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'

/**
 * `as const` keeps the column names as literal types instead of plain strings.
 */
const variant = [
  'id',
  'name',
  'sell_price_gross',
  'vat_rate',
  'inventory_product_id',
  'inventory_deduction_qty',
] as const

/** What the branch's menu at the aggregator stands for at the till, by the references in its orders. */
export async function readMenuItems(connectionId: string, refs: string[]) {
  const rows = await fetchRows(
    backendClient
      .from('hubrise_catalog_items')
      .select([
        'hubrise_ref',
        { pos_products: ['id', 'name', 'vat_rate', 'category_id'], pos_product_variants: variant },
      ])
      .eq('hubrise_connection_id', connectionId)
      .in('hubrise_ref', refs),
  )
  // A reference without a row is missing from the map, so `get` gives undefined. Should two rows
  // share one, the later row wins.
  return new Map(rows.map((row) => [row.hubrise_ref!, row]))
}
export type MenuItems = Awaited<ReturnType<typeof readMenuItems>>

export async function readMenuAddons(connectionId: string, refs: string[]) {
  const rows = await fetchRows(
    backendClient
      .from('hubrise_catalog_addons')
      .select([
        'hubrise_ref',
        'name_override',
        { pos_variant_addons: ['id', 'name', 'vat_rate', 'inventory_product_id', 'inventory_deduction_qty'] },
      ])
      .eq('hubrise_connection_id', connectionId)
      .in('hubrise_ref', refs),
  )
  // Keyed like the items, but kept in a map of its own, so an add-on and a dish may carry the same
  // reference.
  return new Map(rows.map((row) => [row.hubrise_ref!, row]))
}
export type MenuAddons = Awaited<ReturnType<typeof readMenuAddons>>

/** From now on the item is sold as this product. */
export const linkMenuItem = (
  connectionId: string,
  ref: string,
  product: { pos_product_id: string; pos_variant_id: string | null },
): Promise<unknown> =>
  fetchData(
    backendClient
      .from('hubrise_catalog_items')
      .update(product)
      .eq('hubrise_connection_id', connectionId)
      .eq('hubrise_ref', ref)
      .select(['id'])
      .single(),
  )
