/*
 * Fills the reports with a made-up past by copying the sales that other sample rooms have already
 * created. For each of two branches it builds a temporary table of shifted bills, then inserts
 * orders and their lines from it. Sales are summed up once afterwards, and deposits, packaging
 * fees, upselling and monthly expenses are derived from the result. The order matters throughout:
 * lines need their orders, and the expenses read monthly sales totals. The temporary tables and
 * local roles tie the whole run to one transaction.
 */
import type { SampleRoom } from '#backend/sample/sample'

/**
 * The year before the last four weeks, so that there is something to compare with: the same guests had come before, fewer of
 * them. Four weeks further back one bill stands for four, which takes the same money with a quarter of the rows. Their bills have
 * the numbers that the later ones leave free.
 */
const bills = `
  create temp table earlier on commit drop as
  select gen_random_uuid() as id, sale.id as later, moment, times, row_number() over (order by moment) as number
  from pos_orders sale
  cross join generate_series(1, $2::integer) weeks
  cross join lateral (
    select (created_at at time zone 'Europe/Warsaw' - weeks * interval '28 days') at time zone 'Europe/Warsaw' as moment,
      case weeks when 1 then 1 else 4 end as times) back
  where branch_id = $1 and not is_voided and kitchen_status = 'delivered'
    and (created_at at time zone 'Europe/Warsaw')::date < (now() at time zone 'Europe/Warsaw')::date
    and random() < (0.9 - 0.012 * weeks) / times`

/**
 * Takes the ids drawn in the temporary table, so that the lines can find the same orders later.
 * Money is multiplied by times, but a percentage is not: with times 4, a 10% discount stays 10
 * while a discount of 5 becomes 20, and discount_amount grows fourfold in both cases. The number
 * serves as order number and as receipt number.
 */
const orders = `
  insert into pos_orders (id, organization_id, branch_id, order_number, status, source, created_by, created_at, updated_at,
      subtotal, total_amount, total_amount_net, tax_amount, deposit_total, discount_type, discount_name, discount_value,
      discount_amount, payment_method, receipt_number, kitchen_status)
  select earlier.id, organization_id, branch_id, number, status, source, created_by, moment, moment, subtotal * times,
    total_amount * times, total_amount_net * times, tax_amount * times, deposit_total * times, discount_type, discount_name,
    case discount_type when 'percentage' then discount_value else discount_value * times end, discount_amount * times,
    payment_method, number::text, kitchen_status
  from earlier join pos_orders sale on sale.id = later`

/**
 * Finds the lines through the original order and hangs their copies on the new one. Quantity grows
 * and the unit price stays, so the totals still agree: 2 pieces at 30 with times 4 become 8 at 30,
 * and 60 becomes 240.
 */
const lines = `
  insert into pos_order_items (organization_id, branch_id, order_id, pos_product_id, variant_id, product_name, variant_name, quantity, unit_price,
      total_price, deposit_total, vat_rate, is_prepared, paid_at, created_at)
  select organization_id, branch_id, earlier.id, pos_product_id, variant_id, product_name, variant_name, quantity * times,
    unit_price, total_price * times, deposit_total * times, vat_rate, true, moment, moment
  from earlier join pos_order_items item on item.order_id = later`

/** What each earlier month has cost: goods and packaging by what was sold, all else as every month. */
const expenses = [
  `create temp table bought on commit drop as
   select gen_random_uuid() as id, sold.branch_id, sold.organization_id, usual.*, month + day as bought,
     round(case when net < 1 then total_amount_net * net else net end, 2) as amount
   from pos_monthly_sales_cache sold, (values
     ('Czynsz', 'Czynsz za lokal', null, 2, 14500, 23), ('Media', 'Prąd i gaz', null, 17, 0.045, 23),
     ('Spożywcze', 'Sery i wędliny', 'Latteria%', 10, 0.13, 5), ('Spożywcze', 'Mąka, warzywa, napoje', 'Gazela%', 24, 0.12, 5),
     ('Opakowania', 'Kartony do pizzy', null, 12, 0.012, 23), ('Reklama', 'Ogłoszenia w internecie', null, 20, 900, 23)
   ) usual (category, description, supplier, day, net, rate)
   where sold.branch_id = any ($1) and month < date_trunc('month', now() at time zone 'Europe/Warsaw')`,
  `insert into expenses (id, organization_id, branch_id, contractor_id, category_id, invoice_number, expense_date, amount_net,
       amount_vat, amount_gross, payment_status, payment_method, payment_date, is_verified)
   select id, organization_id, branch_id,
     (select id from contractors where organization_id = bought.organization_id and company_name like supplier limit 1),
     (select id from expense_categories where branch_id = bought.branch_id and name = category),
     to_char(bought, 'DD/MM/YYYY'), bought, amount, round(amount * rate / 100, 2), amount + round(amount * rate / 100, 2),
     'tak_przelew', 'przelew', bought, true
   from bought`,
  `insert into expense_items (expense_id, description, amount_net, vat_rate, amount_vat, amount_gross)
   select id, description, amount, rate, round(amount * rate / 100, 2), amount + round(amount * rate / 100, 2) from bought`,
]

/** What the guests paid for returnable bottles, and what the boxes cost in which their pizza was delivered. */
const charges = [
  `insert into pos_order_item_deposits (order_item_id, deposit_type_id, deposit_name, quantity, unit_amount, total_amount)
   select item.id, type.id, type.name, item.quantity, type.amount, item.quantity * type.amount
   from pos_order_items item join pos_product_deposit_links link on link.product_id = item.pos_product_id
   join pos_deposit_types type on type.id = deposit_type_id
   where item.branch_id = any ($1) and item.deposit_total > 0`,
  `insert into pos_order_item_sup_fees (order_item_id, sup_packaging_id, packaging_name, quantity, unit_price, total_price,
       include_in_price)
   select item.id, box.id, box.name, item.quantity, box.sell_price_gross, item.quantity * box.sell_price_gross, true
   from pos_orders sale join pos_order_items item on item.order_id = sale.id and item.variant_name like '% cm'
   join lateral (
     select * from pos_sup_packaging_types where organization_id = sale.organization_id order by sell_price_gross desc limit 1) box on true
   where sale.branch_id = any ($1) and sale.source is not null`,
]

/**
 * Returns a piece of SQL, not a value: an array with one group whose categories are looked up by
 * name in the branches of $1. The query around it must therefore pass the branches as $1. Names
 * are written between single quotes as they are, so they may contain no apostrophe. For 'Desery'
 * and 'Kawa' the list reads 'Desery','Kawa'. If no category matches, jsonb_agg gives null, not an
 * empty array.
 */
const condition = (name: string, ...categories: string[]) =>
  `jsonb_build_array(jsonb_build_object('name', '${name}', 'product_ids', '[]'::jsonb, 'category_ids',
     (select jsonb_agg(id order by branch_id, display_order) from pos_product_categories
      where branch_id = any ($1) and name in (${categories.map((category) => `'${category}'`).join()}))))`

/** Who has a pizza is offered a dessert or a coffee; a set holds enough. */
const upselling = [
  `insert into pos_upsell_configs (organization_id, name, threshold_pct, main_groups)
   select organization_id, 'Pizza + deser', 50, jsonb_build_object('main', ${condition('Pizza', 'Pizza')},
     'upsell', ${condition('Deser lub kawa', 'Desery', 'Kawa')}, 'auto_pass', ${condition('Zestaw', 'Zestawy')})
   from branches where id = ($1::uuid[])[1]`,
  `select access.count_upselling_days(id, $1, current_date - 400, current_date) from pos_upsell_configs`,
  `select access.sum_up_upselling(id) from pos_upsell_configs where $1::uuid[] is not null`,
]

/** How the owner arranged her home page: the money first, then who is at work. */
const homePage = ['cash', 'schedule', 'tomorrowSchedule', 'upsellStats', 'googleReviewsToday']

/**
 * The bills are copied from existing orders, and the expenses look up contractors and categories,
 * so the rooms named in after have to be filled first.
 */
export default {
  after: ['pos/shifts', 'warehouse', 'purchases'],
  // The position in homePage becomes the order of the dashboard: cash gets 0, schedule 1 and so
  // on.
  async fill({ run, insert, organization: organization_id, branches, people }) {
    await insert('user_permissions', [
      {
        organization_id,
        user_id: people.owner,
        module_name: 'dashboard',
        has_access: true,
        can_view: true,
        dashboard_layout: homePage.map((id, order) => ({ id, order, visible: true, size: 'full' })),
      },
    ])
    // what triggers do for each sale is done once for all of them; only the tables' owner may have that
    const triggers = async (state: 'disable' | 'enable') => {
      // Leaves the working role for the one that the connection logged in with, as ALTER TABLE
      // needs the owner, and goes back to service at the end. Trigger user spares the internal
      // triggers of foreign keys, so these are still checked during the copying.
      await run('set local role none')
      for (const table of ['pos_orders', 'pos_order_items']) await run(`alter table ${table} ${state} trigger user`)
      await run('set local role service')
    }
    // PostgreSQL refuses ALTER TABLE while a table has deferred checks waiting. This runs the
    // waiting ones now and keeps later ones from piling up before the triggers are switched on
    // again.
    await run('set constraints all immediate')
    await triggers('disable')
    // The numbers are steps of four weeks: the first branch goes back 14 × 28 = 392 days, the
    // second 6 × 28 = 168. The chance that a bill is copied falls with distance: 0.9 − 0.012 =
    // 0.888 in the first step, (0.9 − 0.024) / 4 = 0.219 in the second, where each copy counts for
    // four. Numbering starts at 1 again for each branch.
    for (const [place, fourWeeks] of [14, 6].entries()) {
      await run(bills, [branches[place]!, fourWeeks])
      await run(orders)
      await run(lines)
      // The table would vanish only at the commit, and the second branch creates one of the same
      // name within the same transaction.
      await run('drop table earlier')
    }
    // Must come before the remaining inserts, which rely on the tables' usual triggers again.
    await triggers('enable')
    // Makes up for the triggers that were off during the copying. The expenses below take their
    // months and turnover from pos_monthly_sales_cache, so they have to wait for it.
    await run('select access.sum_up_all_sales()')
    // These go by branch and not by the temporary table, so they cover the original lines as well
    // as the copies.
    for (const charge of charges) await run(charge, [branches])
    // The configuration must exist before its days are counted, and the days before they are
    // summed up. Each statement gets the branches, so the last one mentions $1 in a condition that
    // is always true, as PostgreSQL rejects a parameter that the statement does not use.
    for (const step of upselling) await run(step, [branches])
    // Only the first statement has a $1; the other two read the temporary table that it made and
    // get no parameters. In it a net below 1 is a share of the month's net sales, so 0.13 of
    // 100000 gives 13000, while 14500 is taken as a fixed sum. At 23% that sum has 3335 of tax and
    // 17835 gross.
    for (const [place, step] of expenses.entries()) await run(step, place === 0 ? [branches] : [])
  },
} satisfies SampleRoom
