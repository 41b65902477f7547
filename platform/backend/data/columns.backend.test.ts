/*
 * Checks that a guarded column opens or closes row by row, by the caller's right in the company
 * that owns the row. Two people send the same requests through the application's own routes: the
 * cook may edit North's wares without seeing their prices, yet is an admin in the South, while the
 * buyer sees North's prices. Tables and rights are made once; the rows are laid anew before each
 * test, so one test's writes don't reach the next.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { createApplication } from '../application'
import { type Person, twoOrganisations } from '../testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let ask: (person: Person, path: string, body: object) => Promise<unknown>
/** He works in North, and has a company of his own in the South. */
let cook: Person
/**
 * Sees North's prices but has no right to edit there, and gets no rows of the South at all.
 */
let buyer: Person

beforeAll(async () => {
  house = await twoOrganisations()
  const { north, south } = house
  cook = await north.employee({ inventory: ['can_view', 'can_edit'] })
  buyer = await north.employee({ inventory: ['can_view', 'inventory_can_see_purchase_prices'] })
  await house.seed(`
    update user_permissions set inventory_can_see_purchase_prices = false where user_id = '${cook.uid}';
    insert into organization_members (user_id, organization_id) values ('${cook.uid}', '${south.organization}');
    insert into user_roles (user_id, organization_id, role) values ('${cook.uid}', '${south.organization}', 'admin');
    create table test_shelves (id int primary key, organization_id uuid);
    select access.rules('test_shelves', see => 'member');
    create table test_wares (id int primary key, organization_id uuid, shelf int references test_shelves, name text,
      cost int not null, first_cost int not null default 1);
    select access.rules('test_wares', see => 'view inventory', add => 'edit inventory', change => 'edit inventory',
      fixed => '{first_cost}');
    select access.columns('test_wares', '{cost,first_cost}', see => 'inventory_can_see_purchase_prices inventory');
    create function test_found() returns setof test_wares language sql stable security definer as 'select * from test_wares order by id';
    create function test_one() returns test_wares language sql security definer as 'select * from test_wares where id = 1';
    grant execute on function test_found, test_one to authenticated`)
  const application = createApplication(house.backend)
  ask = async (person, path, body) => {
    const token = await (await house.connection(person, '')).accessToken()
    const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' }
    const answer = await application.request(`/data/v1/${path}`, {
      method: 'POST',
      headers,
      body: JSON.stringify(body),
    })
    // A refusal comes back as its bare code and a success as its data, so one expected value can
    // stand for either.
    const { data, code } = (await answer.json()) as { data?: unknown; code?: string }
    return code ?? data
  }
})
afterAll(() => house?.close())

/** Ware 1 and 2 are North's, 3 belongs to the South. */
beforeEach(() =>
  house.seed(`truncate test_wares, test_shelves;
    insert into test_shelves values (1, '${house.north.organization}');
    insert into test_wares select id, company::uuid, 1, 'ware ' || id, cost from (values
      (1, '${house.north.organization}', 30), (2, '${house.north.organization}', 20), (3, '${house.south.organization}', 10)
    ) wares (id, company, cost)`),
)

const read = { action: 'read', select: ['id', 'cost'] }
/**
 * Numbers the rows from 1 in the order given: costs(null, 20) is ware 1 without a price and ware 2
 * at 20.
 */
const costs = (...all: (number | null)[]) => all.map((cost, index) => ({ id: index + 1, cost }))
const dearest = [['cost', 'gt', 15]]

// A price the cook may not see must act as null everywhere, not only in the output, or conditions
// and sorting would give it away. Of 30, 20 and 10, only his own 10 is known to him: none is above
// 15, and the condition turned round finds ware 3 alone, because "not null" is still null in SQL.
// Sorted by price, ware 3 comes first and the two unknown ones follow by id.
it.each<[string, string, object, cook: unknown, buyer: unknown]>([
  ['in a list', 'tables/test_wares', { ...read, order: [['id']] }, costs(null, null, 10), costs(30, 20)],
  [
    'on a later page',
    'tables/test_wares',
    { ...read, order: [['id']], offset: 1 },
    costs(null, null, 10).slice(1),
    [{ id: 2, cost: 20 }],
  ],
  [
    'in nested rows',
    'tables/test_shelves',
    { action: 'read', select: [{ test_wares: ['cost'] }], nested: { test_wares: { order: [['id']] } } },
    [{ test_wares: [{ cost: null }, { cost: null }, { cost: 10 }] }],
    [{ test_wares: [{ cost: 30 }, { cost: 20 }] }],
  ],
  ['by a condition', 'tables/test_wares', { action: 'count', where: dearest }, 0, 2],
  ['by a condition turned round', 'tables/test_wares', { action: 'count', where: [{ not: dearest }] }, 1, 0],
  [
    'by a condition on nested rows',
    'tables/test_shelves',
    { action: 'count', where: [{ having: 'test_wares', where: dearest }] },
    0,
    1,
  ],
  [
    'by sorting',
    'tables/test_wares',
    { action: 'read', select: ['id'], order: [['cost'], ['id']] },
    [{ id: 3 }, { id: 1 }, { id: 2 }],
    [{ id: 2 }, { id: 1 }],
  ],
  [
    'from rows of a procedure',
    'procedures/test_found',
    { select: ['id', 'cost'], where: [['id', 'lt', 3]] },
    costs(null, null),
    costs(30, 20),
  ],
  [
    'from the one row of a procedure',
    'procedures/test_one',
    {},
    expect.objectContaining({ id: 1, cost: null }),
    expect.objectContaining({ cost: 30 }),
  ],
])(
  'a column is read only by who has the right in the row’s company: %s',
  async (_, path, request, forCook, forBuyer) => {
    expect(await ask(cook, path, request)).toEqual(forCook)
    expect(await ask(buyer, path, request)).toEqual(forBuyer)
  },
)

it('who may not read a column neither empties nor guesses it by saving the row', async () => {
  const write = (request: object) => ask(cook, 'tables/test_wares', { select: ['name', 'cost'], ...request })
  const form = { name: 'flour', cost: null }
  const saved = [{ name: 'flour', cost: null }]
  const first = [['id', 'eq', 1]]
  // A form sends back the null it was shown. That null must count as "unchanged", since the column
  // itself takes no null and the buyer still finds 30 at the end.
  expect(await write({ action: 'update', values: form, where: first })).toEqual(saved)
  expect(await write({ action: 'upsert', rows: [{ id: 2, ...form, cost: 0, first_cost: 1 }] })).toBe('42501')
  // This is the very price that is stored. Were it accepted because nothing changes, a caller
  // could try prices until one passes.
  expect(await write({ action: 'update', values: { cost: 30 }, where: first })).toBe('42501')
  // The condition sees null instead of 30, so no row matches and the name stays.
  expect(await write({ action: 'update', values: { name: 'x' }, where: [['cost', 'eq', 30]] })).toEqual([])
  // Moving the ware to the South, where he is an admin, would show him its price.
  const own = { organization_id: house.south.organization, shelf: null }
  expect(await write({ action: 'update', values: own, where: first })).toBe('42501')
  // He may set a price in a new row, but reads it back as null like the others in North.
  expect(
    await write({ action: 'insert', rows: [{ id: 4, organization_id: house.north.organization, cost: 5 }] }),
  ).toEqual([{ name: null, cost: null }])
  expect(await write({ action: 'update', values: { cost: 11 }, where: [['id', 'eq', 3]] })).toEqual([
    { name: 'ware 3', cost: 11 },
  ])
  expect(await ask(buyer, 'tables/test_wares', { ...read, order: [['id']] })).toEqual([
    ...costs(30, 20),
    { id: 4, cost: 5 },
  ])
})
