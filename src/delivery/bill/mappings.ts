import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import type { Platform } from '../orders/orderStates'

const names = {
  uber_eats: ['uber_eats_product_mappings', 'uber_credentials_id', 'uber_item_id'],
  wolt: ['wolt_product_mappings', 'wolt_credentials_id', 'wolt_item_id'],
  bolt_food: ['bolt_food_product_mappings', 'bolt_credentials_id', 'bolt_item_key'],
  glovo: ['glovo_product_mappings', 'glovo_credentials_id', 'glovo_product_id'],
  pyszne: ['pyszne_product_mappings', 'pyszne_credentials_id', 'pyszne_product_id'],
} satisfies Record<Exclude<Platform, 'hubrise'>, string[]>

/** The five tables are the same but for their names. */
function tableOf(source: string) {
  if (!Object.hasOwn(names, source)) throw new Error(`No mappings for ${source}`)
  const [table, account, item] = names[source as keyof typeof names] as (typeof names)['uber_eats']
  return {
    table: backendClient.from(table as 'uber_eats_product_mappings'),
    account: account as 'uber_credentials_id',
    item: item as 'uber_item_id',
  }
}

/** What these items of a branch's account at a platform stand for at the till. */
export async function readMappings(source: string, account: string, items: string[]) {
  const { table, ...column } = tableOf(source)
  const rows = await fetchRows(
    table
      .select([
        column.item,
        'override_price',
        {
          pos_products: ['id', 'name', 'vat_rate', 'sell_price_gross'],
          pos_product_variants: [
            'id',
            'name',
            'sell_price_gross',
            'vat_rate',
            'inventory_product_id',
            'inventory_deduction_qty',
          ],
        },
      ])
      .eq(column.account, account)
      .eq('is_active', true)
      .in(column.item, items),
  )
  return new Map(rows.map((row) => [row[column.item], row]))
}

interface NewMapping {
  organization_id: string
  pos_product_id: string
  pos_variant_id: string | null
  platform_item_name: string
}

/** From now on the item is sold as this product. A price that somebody fixed for it stays. */
export function saveMapping(source: string, account: string, item: string, mapping: NewMapping): Promise<unknown> {
  const { table, ...column } = tableOf(source)
  const row = { [column.account]: account, [column.item]: item, is_active: true, ...mapping }
  return fetchData(table.upsert(row as never, { onConflict: [column.account, column.item] }))
}
