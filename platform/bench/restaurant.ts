/*
 * Supplies the data that the measurements work on. fillRestaurant builds the menu, the stock and
 * the orders step by step, each insert drawing on rows of the one before. Several of them read
 * whole tables without asking for the branch, so they expect a database that holds no other
 * restaurant. The statements of earlierOrders must run in their order and on one connection: the
 * replication role, which keeps ordinary triggers and foreign key checks from running, belongs to
 * the session and is set back before the vacuum. addProducts takes the branch's name, a category's
 * name and the wanted total, and copies existing plain products until that total is reached.
 */
import { type Claims, type Database, service } from '#backend/database/database'
import { makeHouse, makePerson } from '#backend/testing/people'
import type { Restaurant } from './tasks'

/** A restaurant with a menu of 100 products and 5,000 orders, and its administrator. */
export async function fillRestaurant(database: Database): Promise<{ restaurant: Restaurant; admin: Claims }> {
  const house = await makeHouse(database)
  const admin = await makePerson(database, house, 'admin')
  // The $1 and $2 of the statements for products and orders, so the order of the two matters.
  const place = [house.organization, house.branch]
  const ids = (rows: { id: string }[]) => rows.map(({ id }) => id)
  // The number serves as name, price and place at once: product 7 is 'Product 7', costs 7 and
  // stands seventh.
  const products = await database.run<{ id: string }>(
    service,
    `insert into pos_products (organization_id, branch_id, name, sell_price_gross, display_order)
     select $1, $2, 'Product ' || number, number, number from generate_series(1, 100) number returning id`,
    place,
  )
  // Three sizes for each of the 100 products make 300 variants, at 10, 20 and 30. The next
  // statement links each variant to three stock products by counting round in a ring of 100: the
  // dish at place 1 takes those at 1, 34 and 67, the dish at place 50 those at 50, 83 and 16. Each
  // stock product thus serves three dishes, so sales of different dishes can meet on the same row.
  const variants = await database.run<{ id: string; pos_product_id: string }>(
    service,
    `insert into pos_product_variants (organization_id, pos_product_id, name, sell_price_gross, display_order)
     select organization_id, id, size || ' cm', 10 * size, size from pos_products, generate_series(1, 3) size
     returning id, pos_product_id`,
  )
  // what is sold takes three products out of the stock, which other dishes take, too
  await database.run(
    service,
    `with dishes as (select *, row_number() over (order by name) as place from pos_products),
     stock as (
       insert into inventory_products (organization_id, branch_id, name, unit, current_quantity, last_purchase_price)
       select organization_id, branch_id, name, 'kg', 1000000, 4 from pos_products returning *)
     insert into pos_variant_inventory_links (organization_id, variant_id, inventory_product_id, deduction_qty)
     select variant.organization_id, variant.id, stock.id, 0.2
     from pos_product_variants variant join dishes on dishes.id = pos_product_id
     join dishes other on (other.place - dishes.place + 100) % 100 in (0, 33, 66) join stock on stock.name = other.name`,
  )
  // The orders lie five minutes apart and end now: number 5000 is the newest, number 1 is 4999
  // steps or about 17 days old. The amounts run from 0 to 199 and start again, so they do not
  // match the lines added below.
  const orders = await database.run<{ id: string }>(
    service,
    `insert into pos_orders (organization_id, branch_id, order_number, status, total_amount, created_at)
     select $1, $2, number, 'paid', number % 200, now() - (5000 - number) * interval '5 minutes'
     from generate_series(1, 5000) number returning id`,
    place,
  )
  // Three lines for each order make 15,000.
  await database.run(
    service,
    `insert into pos_order_items (order_id, product_name, unit_price, total_price)
     select id, 'Product ' || line, 20, 20 from pos_orders, generate_series(1, 3) line`,
  )
  // Two add-ons for each line make 30,000, so reading one order with everything in it gathers
  // three lines and six add-ons.
  await database.run(
    service,
    `insert into pos_order_item_addons (order_item_id, addon_name, unit_price, total_price)
     select id, 'Add-on ' || line, 3, 3 from pos_order_items, generate_series(1, 2) line`,
  )
  // what is sold keeps its variants; those of the other products are written anew
  const written = ids(products).slice(0, 50)
  // The 50 products outside the written ones keep their three variants each, which leaves 150 to
  // sell. The two groups must not overlap: a sale needs variant ids that still exist after
  // products have been written anew.
  const sold = variants.filter(({ pos_product_id }) => !written.includes(pos_product_id))
  return { restaurant: { ...house, written, sold, orders: ids(orders) }, admin }
}

/** So many more orders of the last years, each with two lines, what these took out of the stock, and a payment. */
export const earlierOrders = (count: number): string[] => [
  'set session_replication_role = replica',
  `with taken as (
     insert into pos_orders (organization_id, branch_id, order_number, status, payment_method, subtotal, total_amount, created_at)
     select organization_id, id, 10000000 + number, 'completed', 'cash', 40, 40, now() - number * interval '1 minute'
     from branches, generate_series(1, ${count}) number returning *
   ), lines as (
     insert into pos_order_items (organization_id, branch_id, order_id, product_name, unit_price, total_price)
     select organization_id, branch_id, id, 'Product ' || line, 20, 20 from taken, generate_series(1, 2) line
   ), requests as (
     insert into pos_order_requests (branch_id, idempotency_key, order_id, fingerprint, item_ids)
     select branch_id, gen_random_uuid(), id, '', '{}' from taken
   ), used as (
     insert into inventory_movements (organization_id, branch_id, product_id, movement_type, quantity, quantity_before,
       quantity_after, unit_price, total_value, revenue, reference_type, reference_id, movement_date, created_at, happened_at)
     select organization_id, branch_id, stock[1 + (order_number + part * 16) % array_length(stock, 1)], 'issue', 0.2, 10, 9.8,
       4, -0.8, 6, 'pos_order', id, created_at, created_at, created_at
     from taken, generate_series(1, 6) part, (select array_agg(id) as stock from inventory_products) shelf
   )
   insert into pos_order_payments (organization_id, branch_id, order_id, payment_method, amount)
   select organization_id, branch_id, id, 'cash', 40 from taken`,
  'set session_replication_role = origin',
  'vacuum analyze',
  // else the first sales wait for all of it to reach the disk
  'checkpoint',
]

/** So many products in all for a branch: half of the new ones stand in one category, the others everywhere. */
export const addProducts = `
  with branch as (select id from branches where name = $1),
    menu as (select * from pos_products where branch_id = (select id from branch)),
    crowded as (select id from pos_product_categories where branch_id = (select id from branch) and name = $2),
    plain as (
      select menu.*, row_number() over (order by name) as place from menu
      where is_active and product_type not in ('manual_price', 'internal_use', 'deposit')
        and not exists (select from pos_product_variants variant where variant.pos_product_id = menu.id)
    )
  insert into pos_products
  select (jsonb_populate_record(null::pos_products, to_jsonb(plain) || jsonb_build_object(
    'id', gen_random_uuid(), 'name', plain.name || ' ' || number, 'display_order', 1000 + number,
    'category_id', case when number % 2 = 0 then (select id from crowded) else plain.category_id end))).*
  from generate_series(1, $3::int - (select count(*)::int from menu)) number
  join plain on plain.place = 1 + number % (select count(*) from plain)`
