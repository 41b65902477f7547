/*
 * Fills one connection's delivery menu with sample rows through a fixed chain of statements. The
 * till's products are brought in first, because the later steps raise prices, group sets and set
 * statuses on the rows found by then. The log entry and a promotion come last.
 */
import type { Sample } from '#backend/sample/sample'

/** The delivery menu of the busy branch: a little dearer than at the till, sent this afternoon, and changed since. */
export async function addSampleMenu(
  { run, insert, organization, branches: [branch_id] }: Sample,
  connection: string,
): Promise<void> {
  const place = { organization_id: organization, branch_id }
  await run(
    `insert into hubrise_keys (hubrise_connection_id, access_token, catalog_id) values ($1, 'stand-in', 'stand-in')
     on conflict do nothing`,
    [connection],
  )
  // Everything of the branch goes in except three categories.
  await run(
    `select import_delivery_menu($1, array(
       select id from pos_products where branch_id = $2 and category not in ('Piwo', 'Wino i koktajle', 'Inne')))`,
    [connection, branch_id],
  )
  // A variant's own till price wins over its product's. Only rows from 20 up without a delivery
  // price are raised: 24 becomes 26, while 18 stays without one.
  await run(
    `update hubrise_catalog_items item set price_delivery = price + 2
     from (
       select item.id, coalesce(variant.sell_price_gross, product.sell_price_gross) as price
       from hubrise_catalog_items item join pos_products product on product.id = pos_product_id
       left join pos_product_variants variant on variant.id = pos_variant_id
     ) known
     where item.id = known.id and price >= 20 and price_delivery is null`,
  )
  // Needs the delivery prices set just before, as rows without one are passed over. A delivery
  // price of 26 gives (26 + 3) * 100 = 2900. Products at sort_order 20, 60, 100 and so on are
  // picked, together with their other rows of the same pos_product_id.
  await run(
    `update hubrise_catalog_items set platform_prices = jsonb_build_object('uber_eats', (price_delivery + 3) * 100)
     where price_delivery is not null and pos_product_id in (
       select pos_product_id from hubrise_catalog_items where item_type = 'product' and sort_order % 40 = 20)`,
  )
  // The value that insert gives back for this row becomes the category id of the first two sets
  // below.
  const setCategory = await insert('hubrise_catalog_categories', [
    { ...place, hubrise_connection_id: connection, name: 'Zestawy', is_delivery_only: true, sort_order: 999 },
  ])
  await run(
    `update hubrise_catalog_sets set hubrise_category_id = $1 where id in (
       select id from hubrise_catalog_sets where hubrise_connection_id = $2 order by sort_order limit 2)`,
    [setCategory[0]!, connection],
  )
  await run(`update hubrise_catalog_sets set sync_status = 'synced'`)
  // Skips two product rows and spares the next two, so the third and fourth by sort_order keep the
  // status they had.
  await run(
    `update hubrise_catalog_items set sync_status = 'synced' where id not in (
       select id from hubrise_catalog_items where item_type = 'product' order by sort_order offset 2 limit 2)`,
  )
  // Counts product rows only, including the two spared above; variants don't add to items_synced.
  await run(
    `insert into hubrise_menu_sync_log (hubrise_connection_id, status, items_synced, duration_ms, started_at, completed_at, created_at)
     select $1, 'success', count(*), 2400, now() - interval '3 hours', now() - interval '3 hours', now() - interval '3 hours'
     from hubrise_catalog_items where item_type = 'product'`,
    [connection],
  )
  await insert('hubrise_delivery_promotions', [
    {
      ...place,
      hubrise_connection_id: connection,
      name: '20% zniżki na pierwsze zamówienie',
      pricing_effect: 'percentage_off',
      pricing_value: 20,
      min_order_amount: 60,
      coupon_code: 'WITAJ20',
    },
  ])
}
