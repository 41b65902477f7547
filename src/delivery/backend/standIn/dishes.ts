import { randomInt } from 'node:crypto'
import type { Run } from '#backend/database/database'
import type { Platform } from '../../orders/orderStates'
import { adapters } from '../platforms'
import type { PlayedDish } from './playedOrder'

/** Where it is kept what the till knows a platform's dish as, and the dish's name there. */
const known: Record<Platform, { table: string; key: string }> = {
  uber_eats: { table: 'uber_eats_product_mappings', key: 'uber_item_id' },
  wolt: { table: 'wolt_product_mappings', key: 'wolt_item_id' },
  bolt_food: { table: 'bolt_food_product_mappings', key: 'bolt_item_key' },
  glovo: { table: 'glovo_product_mappings', key: 'glovo_product_id' },
  pyszne: { table: 'pyszne_product_mappings', key: 'pyszne_product_id' },
  hubrise: { table: 'hubrise_catalog_items', key: 'hubrise_ref' },
}

/** A few dishes of the branch, those first that the till knows from this platform. */
export async function someDishes(run: Run, platform: Platform, account: string, branch: string): Promise<PlayedDish[]> {
  const { table, key } = known[platform]
  const dishes = await run<Omit<PlayedDish, 'quantity'>>(
    `select coalesce(known.${key}, product.id::text) as ref, product.name,
       coalesce(variant.sell_price_gross, product.sell_price_gross)::float as price
     from pos_products product
     left join ${table} known on known.pos_product_id = product.id and known.${adapters[platform].account} = $1
     left join pos_product_variants variant on variant.id = known.pos_variant_id
     where product.branch_id = $2 and product.is_active
       and coalesce(variant.sell_price_gross, product.sell_price_gross) > 0
     order by known.${key} is null, random() limit 2`,
    [account, branch],
  )
  return dishes.map((dish) => ({ ...dish, quantity: randomInt(1, 3) }))
}
