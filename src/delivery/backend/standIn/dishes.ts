/*
 * Picks up to two random active dishes of a branch with a price above zero, and gives each the ref
 * and price under which the platform knows it, or the till's own where there is no mapping.
 */
import { randomInt } from 'node:crypto'
import type { Run } from '#backend/database/database'
import { mappingTables } from '../../bill/mappingTables'
import type { Platform } from '../../orders/orderStates'
import type { PlayedDish } from './playedOrder'

const tables = { ...mappingTables, hubrise: ['hubrise_catalog_items', 'hubrise_connection_id', 'hubrise_ref'] }

/** A few dishes of the branch, those first that the till knows from this platform. */
export async function someDishes(run: Run, platform: Platform, account: string, branch: string): Promise<PlayedDish[]> {
  // Table and column names cannot be bound as query parameters, so they are put into the text from
  // this fixed list, while the account and branch go in as $1 and $2.
  const [table, link, key] = tables[platform]
  const dishes = await run<Omit<PlayedDish, 'quantity'>>(
    `select coalesce(known.${key}, product.id::text) as ref, product.name,
       coalesce(variant.sell_price_gross, product.sell_price_gross)::float as price
     from pos_products product
     left join ${table} known on known.pos_product_id = product.id and known.${link} = $1
     left join pos_product_variants variant on variant.id = known.pos_variant_id
     where product.branch_id = $2 and product.is_active
       and coalesce(variant.sell_price_gross, product.sell_price_gross) > 0
     order by known.${key} is null, random() limit 2`,
    [account, branch],
  )
  // The upper bound of randomInt is exclusive, so the quantity is 1 or 2.
  return dishes.map((dish) => ({ ...dish, quantity: randomInt(1, 3) }))
}
