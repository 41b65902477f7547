/*
 * Fills the sample's branches with four weeks of completed sales, worked out almost wholly in SQL.
 * For each branch, visits and menu become temporary tables, ordered joins the two into bill lines,
 * and the orders, their items and their payments are then inserted in that order. The random luck,
 * the way of paying and the order's id are stored once per visit, so later statements that read a
 * visit agree about it. The tables drop on commit, so all the statements have to run in one
 * transaction.
 */
import type { SampleRoom } from '#backend/sample/sample'

/**
 * Four weeks of a branch's guests: when they came, how many sat at the table, who served them and how they paid. So many bills
 * were sold before.
 */
const visits = `
  create temp table visits on commit drop as
  with evenings as (
    select day, (array[1.25, 0.7, 0.75, 0.85, 1, 1.4, 1.55])[extract(dow from day)::integer + 1] as crowd
    from (select (now() at time zone 'Europe/Warsaw')::date::timestamp as today) clock,
      generate_series(today - interval '28 days', today, interval '1 day') day
  ), came as (
    select day + case when random() < 0.34
        then interval '12 hours 10 minutes' + interval '3 hours' * (random() + random()) / 2
        else interval '16 hours 40 minutes' + interval '5 hours' * (random() + random()) / 2 end as came
    from evenings, generate_series(1, ($1::integer * crowd * (0.85 + 0.3 * random()))::integer)
    union all
    -- these are cooking when somebody looks at the sample first, whatever the hour
    select now() at time zone 'Europe/Warsaw' - minutes * interval '1 minute' from unnest($3::integer[]) minutes
  )
  select gen_random_uuid() as id, $4 + row_number() over (order by came) as number, came at time zone 'Europe/Warsaw' as came,
    1 + floor(4 * random() * random())::integer as guests, random() as luck, random() as pays,
    ($2::uuid[])[1 + (extract(hour from came) >= 17)::integer] as seller
  from came where came at time zone 'Europe/Warsaw' < now()`

/** What they choose from; what stands first on the menu is ordered most. */
const menu = `
  create temp table menu on commit drop as
  select *, row_number() over (partition by kind) - 1 as place,
    coalesce((select sum(amount) from pos_product_deposit_links link join pos_deposit_types type on type.id = deposit_type_id
      where link.product_id = offered.product), 0) as deposit
  from (
    select product.id as product, variant.id as variant, product.name, variant.name as variant_name,
      coalesce(variant.sell_price_gross, product.sell_price_gross) as price, coalesce(variant.vat_rate, product.vat_rate) as vat,
      case when category.name in ('Pizza', 'Makarony', 'Sałatki') then 'dish'
        when category.name in ('Przystawki', 'Desery') then 'side' else 'drink' end as kind,
      ceil(greatest(12 - product.display_order, 3) ^ 2 * case category.name when 'Pizza' then 3 else 1 end
        / (4 + 12 * coalesce(variant.display_order, 0)))::integer as liked
    from pos_products product
    join pos_product_categories category on category.id = product.category_id and category.name not in ('Zestawy', 'Inne')
    left join pos_product_variants variant on variant.pos_product_id = product.id and variant.parent_variant_id is null
      and not exists (select from pos_variant_sup_links where variant_id = variant.id)
    where product.branch_id = $1 and product.is_active and product.pricing_mode = 'fixed'
      and not exists (select from pos_product_variants half where half.parent_variant_id = variant.id)
  ) offered, generate_series(1, liked)
  where price >= case kind when 'dish' then 15 else 5 end`

/**
 * Each guest draws once per kind: a dish for certain, a drink nine times in ten, a side about one
 * time in three. The draw is even over the rows of that kind, but the menu repeats a product as
 * often as it is liked: a pizza with display_order 0 and no variant fills 144 * 3 / 4 = 108 rows,
 * one at 9 or later only 7. Places count from 0 without gaps, as floor(random() * places) does.
 * Guests of one visit who draw the same product share a line with a higher quantity.
 */
const orderedLines = `
  create temp table ordered on commit drop as
  with wishes as (
    select id, kind, place from (
      -- each guest has his own luck; as a condition of the inner query it would be asked for once
      select id, kind, often, random() as luck, floor(random() * places)::bigint as place
      from visits, (values ('dish', 1.0), ('drink', 0.9), ('side', 0.35)) wanted (kind, often)
      join (select kind, count(*) as places from menu group by kind) offered using (kind), generate_series(1, guests)
    ) guests where luck < often
  )
  select wishes.id, product, variant, name, variant_name, price, vat, count(*) as quantity,
    count(*) * menu.deposit as deposit
  from wishes join menu using (kind, place)
  group by wishes.id, product, variant, name, variant_name, price, vat, menu.deposit`

/**
 * Net is summed line by line, as each has its own VAT rate, then shrunk by the same share as the
 * total; tax is what remains, so the two add up to the total. At 8 %, 100 less 10 % gives total
 * 90, net 83.33 and tax 6.67. The menu's lowest price of 5 keeps subtotal above zero for the
 * division. Luck settles both the discount (below 0.06) and the void (above 0.992), so no order
 * gets both.
 */
const orders = `
  with sums as (
    select id, sum(price * quantity) as subtotal, sum(deposit) as deposit, sum(price * quantity / (1 + vat / 100.0)) as net
    from ordered group by id
  ), bills as (
    select *, case when luck < 0.06 then round(subtotal * 0.9, 2) else subtotal end as total,
      case when pays < 0.56 then 'card' when pays < 0.81 then 'cash' when pays < 0.94 then 'blik' else 'dostawcy' end as method
    from visits join sums using (id)
  )
  insert into pos_orders (id, organization_id, branch_id, order_number, status, source, created_by, terminal_id, created_at,
      updated_at, subtotal, total_amount, total_amount_net, tax_amount, deposit_total, discount_type, discount_name,
      discount_value, discount_amount, payment_method, receipt_number, kitchen_status, sent_to_kitchen_at,
      is_voided, voided_at, voided_by, void_reason)
  select bills.id, organization_id, $1, number, 'completed',
    case when method = 'dostawcy' then (array['uber_eats', 'wolt', 'glovo', 'pyszne'])[1 + floor(luck * 4)::integer] end,
    seller, (select id from pos_terminals where branch_id = $1 order by name limit 1), came, came, subtotal, total,
    round(net * total / subtotal, 2), total - round(net * total / subtotal, 2), deposit,
    case when total < subtotal then 'percentage' end, case when total < subtotal then 'Stały gość' end,
    case when total < subtotal then 10 end, subtotal - total, method, (4200 + number)::text,
    case when came < now() - interval '25 minutes' then 'delivered' else 'in_progress' end, came,
    luck > 0.992, case when luck > 0.992 then came + interval '4 minutes' end, case when luck > 0.992 then seller end,
    case when luck > 0.992 then 'Gość zmienił zamówienie' end
  from bills, branches where branches.id = $1`

/**
 * The limit of 25 minutes must match the one for kitchen_status in the orders. Since now() stands
 * still within a transaction, an item and its order fall on the same side of it.
 */
const items = `
  insert into pos_order_items (order_id, pos_product_id, variant_id, variant_path, variant_path_names, product_name,
      variant_name, quantity, unit_price, total_price, deposit_total, vat_rate, course_number, section_number, is_prepared,
      paid_at, created_at)
  select id, product, variant, case when variant is not null then array[variant] end, variant_name, name, variant_name,
    quantity, price, price * quantity, deposit, vat, 1, 1, came < now() - interval '25 minutes', came, came
  from ordered join visits using (id) order by came`

/**
 * Read from pos_orders, not from the temporary tables, so an order already in the branch would get
 * a payment too. Deposits are added because total_amount leaves them out.
 */
const payments = `
  insert into pos_order_payments (order_id, payment_method, amount, created_at)
  select id, payment_method, total_amount + deposit_total, created_at from pos_orders where branch_id = $1 order by created_at`

/**
 * The menu is drawn from the product tables, so these have to be filled first; without products no
 * visit gets a line, and so no order.
 */
export default {
  after: ['pos/catalog'],
  async fill({ run, branches, people }) {
    // perDay is scaled by weekday and by chance: 62 on a Saturday gives 62 * 1.55 * (0.85 to
    // 1.15), so 82 to 111 visits. The first seller serves until 17:00, the second from then on.
    // The minutes in cooking stay below 25, or those orders would count as delivered. Numbering
    // starts at sold + 1.
    const places = [
      {
        branch: branches[0],
        perDay: 62,
        sellers: [people.cashier!, people.waiter!],
        cooking: [1, 4, 6, 11, 17],
        sold: 22_000,
      },
      { branch: branches[1], perDay: 34, sellers: [people.waiter!, people.manager!], cooking: [3, 9], sold: 6_000 },
    ]
    for (const { branch, perDay, sellers, cooking, sold } of places) {
      await run(visits, [perDay, sellers, cooking, sold])
      await run(menu, [branch])
      await run(orderedLines)
      // Items carry the ids of these orders and payments are read back from them, so both come
      // later.
      await run(orders, [branch])
      await run(items)
      await run(payments, [branch])
      // The next branch creates tables of the same names before the commit would drop these.
      await run('drop table visits, menu, ordered')
    }
  },
} satisfies SampleRoom
