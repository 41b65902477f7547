/*
 * Fills the warehouse of each sample branch with products, recipes and about four weeks of
 * movements that agree with the sales already there. The shelves are given their final stock
 * first, and the history is then worked out backwards from it. The SQL steps build on each other:
 * recipe links turn order lines into used ingredients, these become a temporary table of moves,
 * and from that come movements, price history and the products' prices. Changing the order of the
 * steps breaks the chain.
 */
import type { Sample, SampleRoom } from '#backend/sample/sample'
import { round2 } from '@/core/money'
import { addShoppingList } from './sample/shopping'
import { recipes, shelves } from './sample/stock'

/** The menu takes its ingredients out of the stock of its branch. */
const links = `
  with taken as (
    select product.id as product, variant.id as variant, stock.id as stock, stock.organization_id, quantity
    from jsonb_to_recordset($2::jsonb) recipe (stock text, dish text, variant text, quantity numeric)
    join inventory_products stock on stock.branch_id = $1 and stock.name = recipe.stock
    join pos_products product on product.branch_id = $1
    join pos_product_categories category on category.id = product.category_id and recipe.dish in (product.name, category.name)
    left join pos_product_variants variant on variant.pos_product_id = product.id and variant.parent_variant_id is null
    where recipe.variant is null or variant.name = recipe.variant
  ), of_products as (
    insert into pos_product_inventory_links (organization_id, product_id, inventory_product_id, deduction_qty)
    select organization_id, product, stock, quantity from taken where variant is null
  )
  insert into pos_variant_inventory_links (organization_id, variant_id, inventory_product_id, deduction_qty)
  select organization_id, variant, stock, quantity from taken where variant is not null`

/** What four weeks of guests have used, and the deliveries twice a week that made up for it. */
const moves = `
  create temp table moved on commit drop as
  with used as (
    select item.id as item, link.inventory_product_id as product, link.deduction_qty * item.quantity as quantity, item.total_price,
      item.order_id
    from pos_order_items item join pos_orders sold on sold.id = item.order_id and sold.branch_id = $1 and not sold.is_voided
    join (
      select variant_id as sold, inventory_product_id, deduction_qty from pos_variant_inventory_links
      union all select product_id, inventory_product_id, deduction_qty from pos_product_inventory_links
    ) link on link.sold = coalesce(item.variant_id, item.pos_product_id)
  ), sales as (
    select used.product, sold.id as sale, sold.created_at as happened, -round(sum(quantity), 3) as change, sold.created_by as person,
      round(sum(total_price * sold.total_amount / sold.subtotal * share), 2) as revenue
    from (
      select used.*, quantity * last_purchase_price / sum(quantity * last_purchase_price) over (partition by item) as share
      from used join inventory_products stock on stock.id = used.product) used
    join pos_orders sold on sold.id = used.order_id
    group by used.product, sold.id
  ), mornings as (
    select morning at time zone 'Europe/Warsaw' as morning, number
    from generate_series((now() at time zone 'Europe/Warsaw')::date - interval '28 days' + interval '8 hours 10 minutes',
      now() at time zone 'Europe/Warsaw', interval '84 hours') with ordinality times (morning, number)
  ), deliveries as (
    select product, morning, number, greatest(round(-sum(change), 1), 0.5) as quantity
    from sales join mornings on happened >= morning and happened < morning + interval '84 hours'
    group by product, morning, number
  ), came as (
    select lines.id, (min(lines.id::text) over (partition by default_contractor_id, number))::uuid as delivery, product, number, morning, quantity,
      last_purchase_price
    from (select gen_random_uuid() as id, * from deliveries) lines join inventory_products stock on stock.id = product
    -- what is below zero has not come this time
    where current_quantity > 0 or number < (select max(number) - 2 from mornings)
  )
  select gen_random_uuid() as id, product, happened, change, null::numeric as price, revenue, sale, null::uuid as delivery,
    null as invoice, person, null as reason, null as notes
  from sales
  union all
  select id, product, morning, quantity, round(last_purchase_price * (0.94 + 0.12 * random())::numeric, 2), null, null, delivery,
    format('FV %s/%s', 40 + number * 7, to_char(morning, 'MM/YYYY')), $2, null, null
  from came
  union all
  select gen_random_uuid(), id, now() - interval '26 hours', -0.6, null, null, null, null, null, $2, 'waste', 'Rozerwana folia'
  from inventory_products where branch_id = $1 and name = 'Mozzarella fior di latte'`

/**
 * Stock levels are counted back from today's quantity: after a move it is the current stock minus
 * all later changes. With 10 in stock and two issues, first 2 and then 3, the later one goes from
 * 13 to 10 and the earlier from 15 to 13. The newest move has no later ones, hence the coalesce to
 * 0, and the id settles moves of the same moment. In a delivery, only the line whose id was taken
 * as the delivery's id opens it.
 */
const movements = `
  insert into inventory_movements (id, organization_id, branch_id, product_id, movement_type, quantity, quantity_before,
      quantity_after, unit_price, total_value, revenue, contractor_id, reason, reference_type, reference_id, invoice_number,
      batch_id, movement_date, notes, created_by, created_at, happened_at, delivery_id, opens_delivery)
  select moved.id, organization_id, branch_id, product, case when change < 0 then 'issue' else 'receipt' end, abs(change),
    after - change, after, coalesce(price, last_purchase_price), round(change * coalesce(price, last_purchase_price), 2), revenue,
    case when change > 0 then default_contractor_id end, reason, case when sale is not null then 'pos_order' end, sale, invoice,
    delivery, happened, moved.notes, person, happened, happened, delivery, coalesce(moved.id = delivery, false)
  from (
    select moved.*, current_quantity - coalesce(sum(change) over later, 0) as after
    from moved join inventory_products stock on stock.id = product
    window later as (partition by product order by happened desc, moved.id rows between unbounded preceding and 1 preceding)
  ) moved join inventory_products stock on stock.id = product`

/**
 * Reads the receipts back from the movements, so these must be written first. Here price is the
 * value of the whole line and unit_price that of one unit.
 */
const purchases = `
  insert into inventory_price_history (product_id, organization_id, contractor_id, price, quantity, unit_price, purchase_date,
      invoice_number, created_by, created_at, movement_id)
  select product_id, organization_id, contractor_id, total_value, quantity, unit_price, movement_date::date, invoice_number,
    created_by, created_at, id
  from inventory_movements where branch_id = $1 and movement_type = 'receipt'`

/**
 * The latest purchase of each product sets its last price, and gross follows from it: 2.00 at 5%
 * VAT gives 2.10. Products never delivered have no row in the subquery and keep the price they
 * were created with.
 */
const prices = `
  update inventory_products set last_purchase_price = paid.unit_price,
    purchase_price_gross = round(paid.unit_price * (1 + purchase_vat_rate / 100), 2),
    average_purchase_price = access.average_purchase_price(id, current_quantity)
  from (select distinct on (product_id) product_id, unit_price from inventory_price_history
    order by product_id, purchase_date desc) paid
  where paid.product_id = id and branch_id = $1`

/** The shelves of a branch; the second keeps more than it needs. */
async function addShelves({ run, insert, organization: organization_id }: Sample, branch_id: string, plenty: number) {
  // Shelves name their supplier by company name, so the ids are looked up here; a name that is not
  // found leaves the product without a default contractor.
  const suppliers = await run<{ id: string; company_name: string }>(
    'select id, company_name from contractors where organization_id = $1',
    [organization_id],
  )
  const place = { organization_id, branch_id }
  // Shelves without a category are left out here, so indexOf later gives -1 for them and their
  // products get a null category. The lookup relies on insert returning the ids in the order of
  // its rows.
  const named = shelves.filter(({ category }) => category)
  const categories = await insert(
    'inventory_categories',
    named.map(({ category, color }, sort_order) => ({ ...place, name: category, color, sort_order })),
  )
  // With plenty at 0 the stock is taken as written, even below zero. Otherwise it is made positive
  // and multiplied: -3 with plenty 2 becomes 6.
  await insert(
    'inventory_products',
    shelves.flatMap((shelf) =>
      shelf.products.map(({ name, unit, stock, min, price, vat }) => ({
        ...place,
        name,
        unit,
        category_id: categories[named.indexOf(shelf)] ?? null,
        current_quantity: plenty ? Math.abs(stock) * plenty : stock,
        min_quantity: min ?? null,
        last_purchase_price: price,
        purchase_vat_rate: vat,
        purchase_price_gross: round2(price * (1 + vat / 100)),
        vat_rate: vat,
        default_contractor_id: suppliers.find(({ company_name }) => company_name === shelf.supplier)?.id ?? null,
      })),
    ),
  )
}

/**
 * The SQL reads dishes, orders and contractors, so those rows have to exist before this room is
 * filled.
 */
export default {
  after: ['purchases', 'pos/sale'],
  async fill(sample) {
    const { run, branches, people } = sample
    for (const [index, branch] of branches.entries()) {
      // The first branch gets 0 and so keeps the written stock; the second gets 2. This runs first
      // because the recipes find their ingredients by name and the history starts from these
      // quantities.
      await addShelves(sample, branch, index * 2)
      await run(links, [branch, JSON.stringify(recipes)])
      // Needs the links from the step before. A dish's revenue is split over its ingredients by
      // cost: with costs of 2 and 4, a dish sold for 30 gives them 10 and 20, less after a
      // discount on the order. Each delivery brings what the next 84 hours use, at least 0.5, at
      // 94 to 106% of the product's price. A product at or below zero misses the three latest
      // deliveries.
      await run(moves, [branch, people.manager!])
      // Has to run before the prices are updated, because issues carry no price of their own and
      // take the product's last purchase price.
      await run(movements)
      await run(purchases, [branch])
      // Delivery prices vary at random, so the products are brought into line with their latest
      // receipt only after the price history is written.
      await run(prices, [branch])
      // The table would otherwise last until the commit, and creating it again for the next branch
      // in the same transaction would fail.
      await run('drop table moved')
    }
    await addShoppingList(sample, branches[0])
  },
} satisfies SampleRoom
