/*
 * Fills a branch with open orders for sample data. Constant lists say which table ordered what and
 * how long ago; seatGuests reads the free tables and the menu, linesOf turns dishes into order
 * lines, and each order is inserted before its items because they carry its id.
 */
import type { Sample } from '#backend/sample/sample'

type Round = 'served' | 'ready' | 'cooking'

/** Since when they sit there, and each round with its dishes. */
type Guests = [table: string, minutesAgo: number, ...rounds: [Round, Record<string, number>][]]

/**
 * Dishes are named as in the menu and tables by their number; what the branch does not have is
 * left out.
 */
const quiet: Guests[] = [
  ['3', 5, ['cooking', { Bruschetta: 1, Margherita: 1, 'Cacio e pepe': 1 }]],
  ['1', 52, ['served', { 'Krem z pomidorów': 2, Tiramisu: 2, Espresso: 2 }]],
]
const busy: Guests[] = [
  ...quiet,
  ['12', 19, ['ready', { Margherita: 2, Marinara: 1, 'Lemoniada cytrynowa': 4 }]],
  ['10', 14, ['served', { 'Krem z pomidorów': 2 }], ['cooking', { 'Warzywa z grilla': 1, 'Pesto i fasolka': 1 }]],
]

interface Dish {
  name: string
  pos_product_id: string
  variant_id: string | null
  variant_name: string | null
  price: number
  vat_rate: number
}

const ago = (minutes: number) => new Date(Date.now() - minutes * 60_000)

/**
 * Builds the lines of all rounds of one table. The round's place in the list, counted from 1,
 * becomes its course and section number.
 */
function linesOf(rounds: [Round, Record<string, number>][], menu: Map<string, Dish>, minutesAgo: number) {
  return rounds.flatMap(([state, dishes], index) => {
    // Later rounds lie closer to now: with 14 minutes, the first was ordered 14 minutes ago and
    // the second 14 / 4 = 3.5 minutes ago.
    const ordered = ago(minutesAgo / (index + 1) ** 2)
    return Object.entries(dishes).flatMap(([name, quantity]) => {
      const dish = menu.get(name)
      if (!dish) return []
      // The price and name are taken out because the order line has other names for them; the rest
      // of the dish goes into the line unchanged.
      const { price, name: product_name, ...rest } = dish
      return {
        ...rest,
        product_name,
        variant_path: rest.variant_id ? [rest.variant_id] : null,
        variant_path_names: rest.variant_name,
        quantity,
        unit_price: price,
        total_price: price * quantity,
        course_number: index + 1,
        section_number: index + 1,
        is_prepared: state !== 'cooking',
        prepared_at: state === 'cooking' ? null : ago(2),
        served_at: state === 'served' ? ago(1) : null,
        created_at: ordered,
      }
    })
  })
}

/** Guests who sit at the tables right now: some wait for the kitchen, some for the waiter, some for their bill. */
export async function seatGuests({ run, insert, organization: organization_id, people }: Sample, branch_id: string) {
  // Leaves out tables with a pending or confirmed booking that began up to two hours ago or begins
  // within 90 minutes, so that walk-in guests do not sit on a reservation. The hour counts as busy
  // from 12:00 to 21:59, Warsaw time.
  const tables = await run<{ id: string; number: string; is_busy: boolean }>(
    `select id, table_number as number, extract(hour from clock) between 12 and 21 as is_busy
     from pos_tables place, (select now() at time zone 'Europe/Warsaw' as clock) warsaw
     where branch_id = $1 and not exists (
       select from pos_table_reservations where table_id = place.id and status in ('pending', 'confirmed')
         and reservation_date + reservation_time between clock - interval '2 hours' and clock + interval '90 minutes')`,
    [branch_id],
  )
  // Gives one row for each product name: with variants, the first top-level one by display_order,
  // whose price and VAT rate win over the product's when they are set.
  const menu = await run<Dish>(
    `select distinct on (product.name) product.name, product.id as pos_product_id, variant.id as variant_id,
       variant.name as variant_name, coalesce(variant.sell_price_gross, product.sell_price_gross)::float as price,
       coalesce(variant.vat_rate, product.vat_rate)::integer as vat_rate
     from pos_products product
     left join pos_product_variants variant on variant.pos_product_id = product.id and parent_variant_id is null
     where product.branch_id = $1 order by product.name, variant.display_order`,
    [branch_id],
  )
  const dishes = new Map(menu.map((dish) => [dish.name, dish]))
  for (const [number, minutesAgo, ...rounds] of tables[0]?.is_busy ? busy : quiet) {
    const table = tables.find((place) => place.number === number)
    const lines = linesOf(rounds, dishes, minutesAgo)
    // Skipped before an order number is asked for, so a missing table or an unknown menu uses up
    // none.
    if (!table || lines.length === 0) continue
    const total = lines.reduce((sum, { total_price }) => sum + total_price, 0)
    // Prices include VAT, so each line is divided by its own rate: 108 at 8% is 100 net. The tax
    // is later taken as the total less the rounded net, so that both add up to the total.
    const net = lines.reduce((sum, { total_price, vat_rate }) => sum + total_price / (1 + vat_rate / 100), 0)
    // The last round alone decides the state of the whole order in the kitchen.
    const [latest] = rounds.at(-1)!
    const [next] = await run<{ number: number }>('select access.next_order_number($1) as number', [branch_id])
    const [order_id] = await insert('pos_orders', [
      {
        organization_id,
        branch_id,
        order_number: next!.number,
        created_by: people.waiter,
        table_id: table.id,
        created_at: ago(minutesAgo),
        subtotal: total,
        total_amount: total,
        total_amount_net: net.toFixed(2),
        tax_amount: (total - Number(net.toFixed(2))).toFixed(2),
        kitchen_status: { served: 'delivered', ready: 'ready', cooking: 'in_progress' }[latest],
        sent_to_kitchen_at: lines.at(-1)!.created_at,
        ...(latest === 'ready' && { ready_at: ago(2), ready_sections: [rounds.length] }),
      },
    ])
    await insert(
      'pos_order_items',
      lines.map((line) => ({ order_id, ...line })),
    )
  }
}
