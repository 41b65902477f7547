import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { mappingTables } from './mappingTables'

/** The five tables are the same but for their names. */
function tableOf(source: string) {
  if (!Object.hasOwn(mappingTables, source)) throw new Error(`No mappings for ${source}`)
  const [table, account, item] = mappingTables[
    source as keyof typeof mappingTables
  ] as (typeof mappingTables)['uber_eats']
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
