/*
 * Checks the database functions and triggers behind branches against a test database: changing
 * places, assigning the creator, preparing a branch for sale and deleting one. The tests share one
 * database, one house and one manager, and run in order, so rows of an earlier test are still
 * there for the next. Actions run as a person, to put the permissions to the test, while the
 * results are mostly read through service, which also sees what people no longer can.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { branches, portrait } from '@/pos/catalog/backend/menus.fixture'
import clearAway from '../backend/jobs/erase-deleted-branches'

let database: TestDatabase
let house: House
let manager: Awaited<ReturnType<typeof makePerson>>
// The order counts: the house needs the database, and the manager needs both.
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  manager = await makePerson(database, house, 'admin')
})
// The question mark covers a setup that failed before the database was there, so that closing adds
// no second error.
afterAll(() => database?.close())

const rows = <Row>(sql: string, values: string[] = []) => database.run<Row>(service, sql, values)

/**
 * Adds a branch directly, past the usual functions, so a test can set a place that is already
 * taken. The creation time moves ahead by as many seconds as the place: a branch at 9 is dated
 * nine seconds from now. Values travel as text, hence the double cast in the query.
 */
async function open(name: string, place: number): Promise<string> {
  const [branch] = await rows<{ id: string }>(
    `insert into branches (organization_id, name, display_order, created_at)
     values ($1, $2, $3::text::integer, now() + $3::text::integer * interval '1 second') returning id`,
    [house.organization, name, String(place)],
  )
  return branch!.id
}

it('lets two branches change places, also where a copy stands at the place of its source', async () => {
  const ids: Record<string, string> = { a: house.branch }
  // Dated a day back, so the house's own branch comes before the others wherever the numbers are
  // equal.
  await rows(`update branches set name = 'a', display_order = 0, created_at = now() - interval '1 day' where id = $1`, [
    house.branch,
  ])
  // b and c share the number 4 on purpose, as a copy and its source would.
  for (const [name, place] of Object.entries({ b: 4, c: 4, d: 9 })) ids[name] = await open(name, place)
  // Writes the order as name and number together, such as 'd3', so one comparison covers both.
  // Equal numbers are settled by creation time and then by id.
  const standing = async () =>
    (
      await rows<{ name: string; display_order: number }>(
        'select name, display_order from branches where organization_id = $1 order by display_order, created_at, id',
        [house.organization],
      )
    ).map(({ name, display_order }) => `${name}${display_order}`)
  const move = (name: string, place: number) =>
    database.run(manager, 'select update_branch_order($1, $2)', [ids[name]!, place])

  // The start is a0, b4, c4, d9. Asking for place 4 lets d change places with c, its direct
  // neighbour, not with b, and all four are numbered afresh from 1.
  await move('d', 4)
  expect(await standing()).toEqual(['a1', 'b2', 'd3', 'c4'])
  // Now b and d both stand at 2, with b first. Moving b to 2 asks for the number it already has,
  // and still the two must change places; the result is d2 and b3.
  await rows(`update branches set display_order = 2 where name = 'd'`)
  await move('b', 2)
  expect(await standing()).toEqual(['a1', 'd2', 'b3', 'c4'])
  await move('c', 3)
  expect(await standing()).toEqual(['a1', 'd2', 'c3', 'b4'])

  // a copy that is deleted stands in nobody's way
  await database.run(manager, 'select delete_branch($1)', [await open('copy', 2)])
  // c goes from 3 to 2 and changes places with d. Had the deleted copy at 2 still counted, c could
  // have swapped with that instead. The copy is filtered out of the result because service still
  // finds its row.
  await move('c', 2)
  expect((await standing()).filter((branch) => !branch.startsWith('copy'))).toEqual(['a1', 'c2', 'd3', 'b4'])

  // The right to view is not enough to move a branch; 42501 is the PostgreSQL code for missing
  // privileges.
  const waiter = await makePerson(database, house, { branches: ['can_view'] })
  await expect(database.run(waiter, 'select update_branch_order($1, 2)', [ids.a!])).rejects.toMatchObject({
    code: '42501',
  })
})

it('assigns whoever adds a branch to it, unless he sees it anyway', async () => {
  const regional = await makePerson(database, house, { branches: ['can_view', 'can_create', 'can_edit'] })
  // Inserts as the given person but reads the assignments as service, so the answer does not
  // depend on what that person may see.
  const add = async (person: typeof manager) => {
    const added = 'insert into branches (organization_id, name) values ($1, $2) returning id'
    const [branch] = await database.run<{ id: string }>(person, added, [house.organization, 'Nowy'])
    return (
      await rows<{ user_id: string }>('select user_id from employee_branches where branch_id = $1', [branch!.id])
    ).map(({ user_id }) => user_id)
  }
  // The regional employee becomes assigned to the new branch; the admin gets no entry.
  expect([await add(regional), await add(manager)]).toEqual([[regional.uid], []])
})

it('makes a new branch ready to sell, once', async () => {
  const make = branches(database, house)
  // The source has a menu and the fresh branch has none, which is why only the source is offered
  // at first.
  const [source, fresh] = [await make.withMenu(), await make.empty()]
  const prepare = (person = manager) => database.run(person, 'select prepare_branch_for_sale($1, $2)', [fresh, source])
  const offered = async () => {
    const [found] = await database.run<{ ids: string[] }>(manager, 'select get_branches_with_menu($1) as ids', [
      house.organization,
    ])
    return found!.ids
  }
  expect(await offered()).toEqual([source])
  // Runs twice to show that repeating it is harmless: the counts below stay at one till, one
  // drawer and three payment methods instead of doubling.
  await prepare()
  await prepare()
  expect(await offered()).toHaveLength(2)
  const [found] = await rows(
    `select (select count(*)::int from pos_terminals where branch_id = $1) as tills,
       (select count(*)::int from cash_registers where branch_id = $1) as drawers,
       (select count(*)::int from pos_payment_methods where branch_id = $1) as payments,
       (select cashier_reports_enabled from pos_branch_settings where branch_id = $1) as shifts`,
    [fresh],
  )
  expect(found).toEqual({ tills: 1, drawers: 1, payments: 3, shifts: true })
  // The menu of the fresh branch must look the same as that of its source.
  expect(await portrait(database, fresh)).toEqual(await portrait(database, source))

  // Works at the fresh branch itself and may use sales there, but that does not include preparing
  // it.
  const waiter = await makePerson(database, { ...house, branch: fresh }, { pos: ['pos_can_access_sales'] })
  await expect(prepare(waiter)).rejects.toMatchObject({ code: '42501' })
})

it('deletes a branch with all that belongs to it: out of sight at once, then cleared away', async () => {
  const gone = await open('gone', 20)
  // Fills a branch with 700 paid orders of one line each, and one stock product in one category.
  // It is used for the doomed branch and for the house's own, so the second shows whether the
  // deletion reaches too far.
  const data = (branch: string) => `
    insert into pos_orders (id, organization_id, branch_id, order_number, status, total_amount)
      select gen_random_uuid(), organization_id, id, number, 'paid', 5 from branches, generate_series(1, 700) number
      where id = '${branch}';
    insert into pos_order_items (order_id, product_name, unit_price, total_price)
      select id, 'Pizza', 5, 5 from pos_orders where branch_id = '${branch}';
    insert into inventory_categories (organization_id, branch_id, name)
      select organization_id, id, 'Flour' from branches where id = '${branch}';
    insert into inventory_products (organization_id, branch_id, category_id, name, unit)
      select organization_id, branch_id, id, 'Flour', 'kg' from inventory_categories where branch_id = '${branch}';`
  // Both logos lie in the folder of the doomed branch, but one of them is also the logo of the
  // house's own branch. That one has to outlive the folder's owner.
  const logo = (name: string) => `${house.organization}/${gone}/${name}.png`
  await database.exec(`${data(gone)} ${data(house.branch)}
    insert into schedules (organization_id, branch_id, user_id, date)
      values ('${house.organization}', '${gone}', '${manager.uid}', '2026-06-01');
    insert into haccp_cleanliness_records (organization_id, branch_id, area_name)
      values ('${house.organization}', '${gone}', 'Kitchen');
    insert into haccp_temperature_readings (organization_id, branch_id, temperature)
      select '${house.organization}', '${gone}', 4 from generate_series(1, 2);
    insert into files.objects (bucket, path, content, size, type, cache_seconds)
      select 'branch-logos', path, gen_random_uuid(), 1, 'image/png', 1
      from unnest('{${logo('own')},${logo('shown by its copy')}}'::text[]) path;
    update branches set logo_url = 'branch-logos/${logo('shown by its copy')}' where id = '${house.branch}'`)
  const left = async (branch: string) =>
    (
      await rows<{ orders: number; lines: number; stock: number }>(
        `select (select count(*)::int from pos_orders where branch_id = $1) as orders,
           (select count(*)::int from pos_order_items where branch_id = $1) as lines,
           (select count(*)::int from inventory_products where branch_id = $1) as stock`,
        [branch],
      )
    )[0]
  const full = { orders: 700, lines: 700, stock: 1 }
  expect(await left(gone)).toEqual(full)

  // The kind haccp adds up two tables: one cleanliness record and two temperature readings make 3.
  const told = await database.run(manager, 'select kind, amount from get_branch_contents($1) order by kind', [gone])
  expect(told).toEqual([
    { kind: 'haccp', amount: 3 },
    { kind: 'inventory_products', amount: 1 },
    { kind: 'pos_orders', amount: 700 },
    { kind: 'schedules', amount: 1 },
  ])
  // Viewing and editing do not include deleting.
  const waiter = await makePerson(database, house, { branches: ['can_view', 'can_edit'] })
  await expect(database.run(waiter, 'select delete_branch($1)', [gone])).rejects.toMatchObject({ code: '42501' })

  // The first stage only hides: the manager finds neither the branch nor its orders, while service
  // still counts all 700 orders and their lines.
  await database.run(manager, 'select delete_branch($1)', [gone])
  expect(await database.run(manager, 'select from branches where id = $1', [gone])).toEqual([])
  expect(await database.run(manager, 'select from pos_orders where branch_id = $1', [gone])).toEqual([])
  expect(await left(gone)).toEqual(full)

  // The second stage is the job that removes the rows. It gets no backend here, so it has to
  // manage with run and due alone.
  await clearAway.work({
    backend: null as never,
    run: (sql, values) => database.run(service, sql, values),
    due: new Date(),
  })
  expect(await left(gone)).toEqual({ orders: 0, lines: 0, stock: 0 })
  expect(await rows('select from branches where id = $1', [gone])).toEqual([])
  // The other branch keeps its full counts. This relies on no earlier test adding orders or stock
  // to the house's own branch.
  expect(await left(house.branch)).toEqual(full)
  // Of the two logos only the one still in use remains. The query has no condition, so a file
  // stored by another test would make it fail.
  expect(await rows('select path from files.objects')).toEqual([{ path: logo('shown by its copy') }])
})
