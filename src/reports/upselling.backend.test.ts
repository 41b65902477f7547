/*
 * Checks the database functions behind the upselling report, its order list and the dashboard
 * numbers, together with the job that counts them. The set-up sells six orders on one fixed day in
 * a single branch; each test then stores a configuration of its own and asks for results as one
 * user or another. Orders sold in one test stay for those after it, so the tests rely on the order
 * they stand in: exact counts for one branch come first, sales in the second branch later. A
 * refused call comes back with an error field, which is matched and not caught.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { fetchData, fetchRows } from '@/core/queries'
import countUpselling from './backend/jobs/count-upselling'

type Data = ReturnType<typeof createData>

let house: Awaited<ReturnType<typeof twoOrganisations>>
let client: Data
let place: { organization: string; branch: string }
const otherBranch = randomUUID()
/**
 * Makes the ids before anything is inserted, so that the seed and the conditions can name the same
 * rows. The type parameter keeps the names literal: asking for a name that was not listed fails to
 * compile.
 */
const ids = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, randomUUID()])) as Record<Name, string>
const category = ids('mains', 'drinks', 'juices')
const product = ids('pizza', 'soup', 'water', 'apple', 'napkin')
const lunch = randomUUID()
const day = '2026-06-12'

const write = (sql: string) => house.backend.database.transaction(service, (run) => run(sql))
/**
 * The default branch is read at each call, not when the function is defined, so it works although
 * place is only set in beforeAll. Order numbers should not repeat within a branch, because later
 * statements and expectations find an order by its number.
 */
const sell = (number: number, employee: string, items: string[], branch = place.branch, at = `${day}T10:00Z`) => {
  const id = randomUUID()
  // A set goes into set_id and a product into pos_product_id, with null in the other column. Each
  // line is called 'Dish', whatever was sold.
  const line = (item: string) =>
    `('${id}', ${item === lunch ? 'null' : `'${item}'`}, ${item === lunch ? `'${lunch}'` : 'null'}, 'Dish')`
  // The order and its lines are written in one transaction, so no count can see an order without
  // its items. The items must not be empty, or the second insert would have no values.
  return house.backend.database.transaction(service, async (run) => {
    await run(`insert into pos_orders (id, organization_id, branch_id, order_number, created_at, created_by, status, total_amount)
      values ('${id}', '${place.organization}', '${branch}', ${number}, '${at}', '${employee}', 'paid', 40)`)
    await run(
      `insert into pos_order_items (order_id, pos_product_id, set_id, product_name) values ${items.map(line).join()}`,
    )
  })
}

let waiter: string
beforeAll(async () => {
  house = await twoOrganisations()
  place = house.north
  client = createData(await house.connection(house.north.admin))
  waiter = (await house.north.employee({})).uid
  const of = `'${place.organization}', '${place.branch}'`
  // The seed fixes three cases that the expectations lean on: Juices lies below Drinks, Soup has
  // no category, and Napkin stands in Mains but is never sold, so an order meets Mains with only
  // one of its products.
  await house.seed(`
    insert into branches (id, name, organization_id, status) values ('${otherBranch}', 'Other', '${place.organization}', 'active');
    insert into pos_product_categories (id, organization_id, branch_id, name, parent_category_id, is_active) values
      ('${category.mains}', ${of}, 'Mains', null, true), ('${category.drinks}', ${of}, 'Drinks', null, true),
      ('${category.juices}', ${of}, 'Juices', '${category.drinks}', true);
    insert into pos_products (id, organization_id, branch_id, name, category_id) values
      ('${product.pizza}', ${of}, 'Pizza', '${category.mains}'), ('${product.soup}', ${of}, 'Soup', null),
      ('${product.water}', ${of}, 'Water', '${category.drinks}'), ('${product.apple}', ${of}, 'Apple', '${category.juices}'),
      ('${product.napkin}', ${of}, 'Napkin', '${category.mains}');
    insert into pos_product_sets (id, organization_id, branch_id, name) values ('${lunch}', ${of}, 'Lunch')`)
  const { pizza, soup, water, apple } = product
  // Orders are numbered from 1, so order 2 is pizza with water, order 3 is pizza, apple and soup,
  // and order 5 is the set alone. The counts in the tests below are worked out from this list.
  const orders = [[pizza], [pizza, water], [pizza, apple, soup], [soup, water], [lunch], [pizza, lunch]]
  for (const [number, items] of orders.entries()) await sell(number + 1, waiter, items)
})
afterAll(() => house?.close())

/**
 * Sorts the given ids into the two lists of a condition. The set goes among the products and
 * '__uncategorized__' among the categories; an id known to neither list is dropped. Called with
 * nothing, it gives a condition that names no products at all.
 */
const condition = (...listed: string[]) => ({
  name: '',
  category_ids: listed.filter((id) => id === '__uncategorized__' || Object.values(category).includes(id)),
  product_ids: listed.filter((id) => id === lunch || Object.values(product).includes(id)),
})
/**
 * Takes unknown because the older plain list is stored as well as the object with sections. The
 * JSON stands between single quotes in the statement, so no value in it may hold an apostrophe.
 */
async function configuration(groups: unknown) {
  const id = randomUUID()
  await house.seed(`insert into pos_upsell_configs (id, organization_id, name, main_groups)
    values ('${id}', '${place.organization}', 'Rules', '${JSON.stringify(groups)}')`)
  return id
}
/**
 * Both ends of the period are the same day, and that day is included. A null branch asks for each
 * branch the caller may see, which the test on branches relies on.
 */
const asked = (p_config_id: string, p_branch_id: string | null = null) => ({
  p_organization_id: place.organization,
  p_config_id,
  p_date_from: day,
  p_date_to: day,
  p_branch_id,
})
/**
 * Keeps only the branch and the two counts, so that a result can be compared with a short list
 * such as [branch, 4, 2].
 */
const report = async (config: string, who = client) =>
  (await fetchRows(who.call('get_pos_upselling_report', asked(config)))).map(
    ({ branch_id, total_main_orders, orders_with_upsell }) => [branch_id, total_main_orders, orders_with_upsell],
  )
const orders = (p_config_id: string) =>
  fetchRows(
    client.call('get_pos_upselling_orders_detail', {
      ...asked(p_config_id, place.branch),
      p_employee_id: waiter,
    }),
  )

const mains = () => condition(category.mains)
const drinks = () => condition(category.drinks)
// The two numbers are the orders that count and those that were upsold. With Mains and Drinks,
// orders 1, 2, 3 and 6 hold pizza, and 2 and 3 add water or apple: 4 and 2. Asking for soup too
// leaves only order 3. When the set passes by itself, order 5 joins without a main dish and 5 and
// 6 count as upsold: 5 and 4. Without a category are soup and the set, so orders 3 to 6 count, and
// 3 and 6 have pizza. In the plain list the first condition is the main dish and the rest are
// upsells.
it.each<[string, () => unknown, main: number, upsold: number]>([
  ['a category, with those below it', () => ({ main: [mains()], upsell: [drinks()] }), 4, 2],
  ['every condition of a section', () => ({ main: [mains()], upsell: [drinks(), condition(product.soup)] }), 4, 1],
  [
    'a set that is an upsell by itself, also without a main dish',
    () => ({ main: [mains()], upsell: [drinks()], auto_pass: [condition(lunch)] }),
    5,
    4,
  ],
  [
    'what stands in no category',
    () => ({ main: [condition('__uncategorized__')], upsell: [condition(product.pizza)] }),
    4,
    2,
  ],
  ['nothing as the main dish', () => ({ main: [], upsell: [drinks()] }), 0, 0],
  ['nothing as an upsell', () => ({ main: [mains()], upsell: [] }), 4, 0],
  ['a condition without products', () => ({ main: [mains(), condition()], upsell: [drinks()] }), 0, 0],
  ['the plain list of earlier days', () => [mains(), drinks(), condition(product.soup)], 4, 1],
  ['no conditions at all', () => ({ upsell: [drinks()] }), 0, 0],
])('takes %s', async (_what, groups, main, upsold) => {
  const config = await configuration(groups())
  // Without a single order that counts, the report has no row at all, not a row of zeros.
  expect(await report(config)).toEqual(main > 0 ? [[place.branch, main, upsold]] : [])
  const found = await orders(config)
  expect(found).toHaveLength(main)
  // The order list must agree with the report: as many orders as it counts, and as many upsold,
  // whether by meeting each upsell condition or by passing automatically.
  expect(found.filter(({ has_full_upsell, is_auto_pass }) => has_full_upsell || is_auto_pass)).toHaveLength(upsold)
})

it('says of each order what it holds and which conditions it meets', async () => {
  const config = await configuration({ main: [mains()], upsell: [drinks(), condition(product.soup)] })
  // Order 2 holds pizza and water. Water meets Drinks but nothing meets the soup condition, so one
  // of two upsells is matched and the upsell is not full.
  expect((await orders(config)).find(({ order_number }) => order_number === 2)).toMatchObject({
    total_amount: 40,
    matched_main: 1,
    total_main: 1,
    matched_upsell: 1,
    total_upsell: 2,
    items_summary: 'Dish, Dish',
    has_full_upsell: false,
    is_auto_pass: false,
  })
})

it('follows sales, voids and changes of the menu on days that were counted before', async () => {
  const config = await configuration({ main: [mains()], upsell: [drinks()] })
  // Taking the first row is enough while the waiter has sold in one branch only. The counts are
  // asked for anew at each call, after the day has already been reported once.
  const now = async () => (await report(config))[0]!.slice(1)
  expect(await now()).toEqual([4, 2])
  await sell(20, waiter, [product.pizza, product.water])
  expect(await now()).toEqual([5, 3])
  await write(`update pos_orders set is_voided = true where order_number = 20 and branch_id = '${place.branch}'`)
  expect(await now()).toEqual([4, 2])
  // Order 3 already counts through its apple, so soup becoming a drink changes nothing yet. The
  // next step takes the apple out of Drinks, and the order then counts through soup alone; had the
  // move of the soup been missed, the result would be 1 and not 2.
  await write(`update pos_products set category_id = '${category.drinks}' where id = '${product.soup}'`)
  expect(await now()).toEqual([4, 2])
  await write(`update pos_products set category_id = null where id = '${product.apple}'`)
  expect(await now()).toEqual([4, 2])
  await write(`update pos_products set category_id = null where id = '${product.soup}'`)
  expect(await now()).toEqual([4, 1])
  // With the apple back below Drinks, the old rules would give 2 again. The changed ones ask for
  // soup, which only order 3 has beside pizza, so a result of 1 shows that the new rules were
  // used.
  await write(`update pos_products set category_id = '${category.juices}' where id = '${product.apple}'`)
  const groups = JSON.stringify({ main: [mains()], upsell: [condition(product.soup)] })
  await write(`update pos_upsell_configs set main_groups = '${groups}' where id = '${config}'`)
  expect(await now()).toEqual([4, 1])
})

it('shows the branches in which somebody works, or all if his record says so', async () => {
  const config = await configuration({ main: [mains()], upsell: [drinks()] })
  // From here on the waiter has a row in each of two branches, so reports for all branches no
  // longer have a single row.
  await sell(30, waiter, [product.pizza], otherBranch)
  const person = await house.north.employee({ reports: [] })
  const who = createData(await house.connection(person))
  const refused = { error: { code: '42501' } }
  expect((await report(config, who)).map(([branch]) => branch)).toEqual([place.branch])
  // Leaving the branch open narrows the result to his own branch, but naming a branch outside it
  // is refused with 42501, the PostgreSQL code for insufficient privilege. The step that prepares
  // the report and the order list keep the same rule.
  expect(await who.call('get_pos_upselling_report', asked(config, otherBranch))).toMatchObject(refused)
  expect(await who.call('prepare_upselling_report', asked(config, otherBranch))).toMatchObject(refused)
  const detail = { ...asked(config, otherBranch), p_employee_id: waiter }
  expect(await who.call('get_pos_upselling_orders_detail', detail)).toMatchObject(refused)
  await house.seed(`update user_permissions set reports_upselling_scope = 'all' where user_id = '${person.uid}'`)
  expect(await report(config, who)).toHaveLength(2)
  await house.seed(`update user_permissions set reports_can_access_upselling = false where user_id = '${person.uid}'`)
  expect(await who.call('get_pos_upselling_report', asked(config))).toMatchObject(refused)
  const stranger = createData(await house.connection(house.south.admin))
  // Access to one's own organisation does not open another's configuration: the pair is refused,
  // just like the foreign organisation itself in the last call.
  const theirs = { ...asked(config), p_organization_id: house.south.organization }
  expect(await stranger.call('get_pos_upselling_report', theirs)).toMatchObject(refused)
  expect(await stranger.call('get_pos_upselling_report', asked(config))).toMatchObject(refused)
})

it('counts at night for the dashboard, which tells managers of all and others of themselves', async () => {
  const config = await configuration({ main: [mains()], upsell: [drinks()] })
  const seller = await house.north.employee({ dashboard: [] })
  const ago = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString()
  // The seller's ages are picked around the limits of the windows: today, within 7 days, within 30
  // days and, at 40 days, outside both. Two of the orders inside 7 days are in the other branch.
  await sell(41, seller.uid, [product.pizza, product.water], place.branch, ago(0))
  await sell(42, seller.uid, [product.pizza, product.water], place.branch, ago(3))
  await sell(43, seller.uid, [product.pizza], place.branch, ago(20))
  await sell(44, seller.uid, [product.pizza], otherBranch, ago(4))
  await sell(45, seller.uid, [product.pizza], otherBranch, ago(5))
  await sell(46, seller.uid, [product.pizza], otherBranch, ago(40))
  await write(`update staff.people set full_name = 'Zofia' where id = '${waiter}'`)
  // Inside this loop place is the index and hides the outer variable, which gives the order
  // numbers 47, 48 and 49. Two of the three orders are upsold.
  for (const [place, items] of [
    [product.pizza, product.water],
    [product.pizza, product.water],
    [product.pizza],
  ].entries())
    await sell(47 + place, waiter, items, otherBranch, ago(2))
  const told = async (who: Data) =>
    (await fetchRows(who.call('get_upselling_by_configuration', { p_organization_id: place.organization }))).find(
      ({ config_id }) => config_id === config,
    )
  expect(await told(client)).toMatchObject({ is_counted: false, team: [], own: null })
  await countUpselling.work({
    backend: house.backend,
    due: new Date(),
    run: (sql, values) => house.backend.database.run(service, sql, values),
  })
  // The team's figures leave out today. Within 7 days the seller has orders 42, 44 and 45, of
  // which only 42 was upsold; within 30 days order 43 joins them, and 46 is too old.
  const counts = { main_7d: 3, upsell_7d: 1, main_30d: 4, upsell_30d: 1 }
  expect(await told(client)).toMatchObject({
    is_counted: true,
    // who upsold to two of three before who did to one
    team: [{ employee_id: waiter }, { employee_id: seller.uid, employee_name: 'member', ...counts }],
    own: null,
  })
  // he works in one branch
  expect(await told(createData(await house.connection(seller)))).toMatchObject({
    team: null,
    own: { main_today: 1, upsell_today: 1, main_7d: 2, upsell_7d: 2, main_30d: 3, upsell_30d: 2 },
  })
  // A manager of all branches gets no figures of his own. Once his access is taken away, the
  // team's list goes too.
  const manager = await house.north.employee({ dashboard: ['scope_all_branches'] })
  const managers = createData(await house.connection(manager))
  expect(await told(managers)).toMatchObject({ own: null })
  await write(`update user_permissions set has_access = false where user_id = '${manager.uid}'`)
  expect(await told(managers)).toMatchObject({ team: null })
  const others = {
    p_organization_id: place.organization,
    p_config_id: config,
    p_employee_id: seller.uid,
    p_branch_id: null,
  }
  // Even the administrator, who sees the team's list, may not ask for another employee's own
  // figures here.
  expect(await client.call('get_pos_upselling_dashboard_stats', others)).toMatchObject({ error: { code: '42501' } })
  expect(await fetchData(client.call('prepare_upselling_report', asked(config)))).toBe(0)
})
