/*
 * Checks what a person with two employers shows to each of them, and what each may change, by
 * running SQL under different people's claims against a test database. The database, the two
 * houses and their administrators are made once and shared, while anna is made anew before each
 * test, so a status, device or contract given to her in one test does not reach the next.
 * Statements go through `as`, which turns a database refusal into a plain value, so allowed and
 * refused actions are compared in the same way.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { type Claims, DatabaseError, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

type Person = Awaited<ReturnType<typeof makePerson>>

let database: Awaited<ReturnType<typeof testDatabase>>
let cafe: House
let bistro: House
let boss: Person
let owner: Person
/** Cooks in the café and runs the bistro. */
let anna: Person

beforeAll(async () => {
  database = await testDatabase()
  cafe = await makeHouse(database, 'Café')
  bistro = await makeHouse(database, 'Bistro')
  boss = await makePerson(database, cafe, 'admin')
  owner = await makePerson(database, bistro, 'admin')
})
// The `?.` matters when `beforeAll` fails before `database` is assigned: closing then does nothing
// instead of adding a second error.
afterAll(() => database?.close())
beforeEach(async () => {
  anna = await makePerson(database, cafe, { employees: [], tasks: ['can_view'] })
  // `makePerson` ties her to one house, so membership and role in the second are inserted here.
  await database.exec(`
    insert into organization_members (user_id, organization_id) values ('${anna.uid}', '${bistro.organization}');
    insert into user_roles (user_id, organization_id, role) values ('${anna.uid}', '${bistro.organization}', 'admin')`)
  // Each test therefore starts with the café as her current company; the first test relies on this
  // when she reads 'kucharka' before any switch.
  await workIn(cafe)
})

/**
 * Stores which company she works in. `beforeEach` may use this constant although it is declared
 * further down, because hook bodies run after the whole module has been evaluated.
 */
const workIn = (house: House) => as(anna, `select sync_profile_organization_id('${house.organization}')`)

/** Runs one statement for a person; gives its rows, or the code of the refusal. */
const as = (person: Claims, sql: string) =>
  database.run<Record<string, unknown>>(person, sql).catch((error: unknown) => {
    // Only errors from the database become values; anything else is rethrown and fails the test.
    if (error instanceof DatabaseError) return error.code
    throw error
  })
/**
 * PostgreSQL's code for insufficient privilege.
 */
const refused = '42501'

/**
 * `returning id` makes the outcome countable: one changed row gives an array of length 1, an
 * update that matches nothing gives an empty array, and a refusal gives a five-character string,
 * so `toHaveLength(1)` passes only for the real change.
 */
const write = (person: Claims, values: string) =>
  as(person, `update profiles set ${values} where id = '${anna.uid}' returning id`)
/**
 * Gives the first row, or undefined when the person can see no such profile.
 */
const seen = async (person: Claims, columns: string) =>
  ((await as(person, `select ${columns} from profiles where id = '${anna.uid}'`)) as unknown[])[0]
/**
 * Each row has a single column, so its first value is the organization id.
 */
const branchesOf = async (person: Claims) =>
  ((await as(person, 'select organization_id from branches')) as unknown[]).map(
    (row) => Object.values(row as object)[0],
  )

it('shows what an employer says of a person in his own company alone', async () => {
  expect(await write(boss, `position = 'kucharka', full_name = 'Anna Lis', phone = '600', pesel = '9'`)).toHaveLength(1)
  expect(await write(owner, `position = 'szefowa', bank_account_number = '12'`)).toHaveLength(1)
  // Only `full_name` was written, as 'Anna Lis'; `last_name` comes back as 'Lis', so the database
  // keeps the parts in step.
  expect(await seen(boss, 'position, last_name, phone, organization_id')).toEqual({
    position: 'kucharka',
    last_name: 'Lis',
    phone: '600',
    organization_id: cafe.organization,
  })
  // The café's name and phone do not reach the bistro: the name is still the one she was created
  // with, and the phone is empty.
  expect(await seen(owner, 'position, full_name, phone')).toEqual({
    position: 'szefowa',
    full_name: `Person ${anna.uid.slice(0, 4)}`,
    phone: null,
  })
  // The same separation holds through the function: the café's `pesel` '9' is null here, while the
  // bistro's own account number '12' is present.
  expect(await as(owner, `select get_employee_details_secure('${anna.uid}', '${bistro.organization}')`)).toMatchObject([
    { get_employee_details_secure: { profile: { pesel: null, bank_account_number: '12' } } },
  ])
  expect(await seen(anna, 'position')).toEqual({ position: 'kucharka' })
  await workIn(bistro)
  expect(await seen(anna, 'position')).toEqual({ position: 'szefowa' })
  // another page of hers may still work in the café
  expect(await seen({ ...anna, organization: cafe.organization }, 'position')).toEqual({ position: 'kucharka' })
  // colleagues of the other company keep the word of theirs
  const [colleague] = (await as(anna, `select organization_id from profiles where id = '${boss.uid}'`)) as unknown[]
  expect(colleague).toEqual({ organization_id: cafe.organization })
})

it('closes the company that somebody has left, and no other', async () => {
  // The query has no `order by`, so sets are compared rather than arrays.
  expect(new Set(await branchesOf(anna))).toEqual(new Set([cafe.organization, bistro.organization]))
  expect(await write(boss, `employment_status = 'inactive'`)).toHaveLength(1)
  expect(await seen(anna, 'employment_status')).toEqual({ employment_status: 'inactive' })
  // The café's branch disappears although the café is still her current company.
  expect(await branchesOf(anna)).toEqual([bistro.organization])
  expect(await as(anna, `select id from profiles where id = '${boss.uid}'`)).toEqual([])
  // A table hides what is closed by giving no rows, whereas this function refuses outright, hence
  // the different expectations.
  expect(await as(anna, `select get_user_branches('${cafe.organization}')`)).toBe(refused)
  await workIn(bistro)
  expect(await seen(anna, 'employment_status')).toEqual({ employment_status: 'active' })
})

it('opens a company that asks for the verification of the device by nothing that another one proves', async () => {
  const device = `insert into registered_devices (organization_id, branch_id, device_token, device_name)`
  // The café now asks for a device, her session loses its own verification, and a device is
  // registered for the bistro alone, with her uid as its token.
  await database.exec(`
    update staff.employments set require_device_code_for_login = true
      where user_id = '${anna.uid}' and organization_id = '${cafe.organization}';
    update auth.sessions set verified_until = null where id = '${anna.sid}';
    ${device} values ('${bistro.organization}', '${bistro.branch}', '${anna.uid}', 'Her own')`)
  const trusted = async (house: House) =>
    await as({ ...anna, organization: house.organization }, `select is_trusted from check_device_trust('${anna.uid}')`)
  // One token and one session get two answers, because trust is looked up for the organization in
  // the claims.
  expect(await trusted(bistro)).toEqual([{ is_trusted: true }])
  expect(await trusted(cafe)).toEqual([{ is_trusted: false }])
  expect(await branchesOf(anna)).toEqual([bistro.organization])

  // The same token is now registered for the café as well, which opens it. The doubled apostrophe
  // is SQL's way of writing one inside a string.
  await database.exec(`${device} values ('${cafe.organization}', '${cafe.branch}', '${anna.uid}', 'The café''s')`)
  expect(await trusted(cafe)).toEqual([{ is_trusted: true }])
  expect(await branchesOf(anna)).toHaveLength(2)
})

it('lets a former employer change nothing, and shut nobody out elsewhere', async () => {
  await database.run(
    service,
    'update staff.employments set require_device_code_for_login = true where user_id = $1 and organization_id = $2',
    [anna.uid, cafe.organization],
  )
  await database.exec(`update auth.sessions set verified_until = null where id = '${anna.sid}'`)
  expect(await branchesOf(anna)).toEqual([bistro.organization])

  // While she is a member, the café may end and resume her employment. Resuming it must not touch
  // the bistro's name for her, which the next read checks.
  expect(await write(boss, `employment_status = 'inactive'`)).toHaveLength(1)
  expect(await write(boss, `full_name = 'Nobody', employment_status = 'active'`)).toHaveLength(1)
  expect(await seen(owner, 'full_name')).toEqual({ full_name: `Person ${anna.uid.slice(0, 4)}` })
  // From here on she is no longer a member of the café, and the same kinds of update that passed
  // above are refused.
  expect(await as(boss, `delete from organization_members where user_id = '${anna.uid}' returning id`)).toHaveLength(1)
  for (const values of [`full_name = 'Nobody'`, `bank_account_number = '66'`, `employment_status = 'inactive'`])
    expect(await write(boss, values)).toBe(refused)
  // The former employer can still read its own record, with the name written before the membership
  // was deleted.
  expect(await seen(boss, 'full_name')).toEqual({ full_name: 'Nobody' })
  expect(await branchesOf(anna)).toEqual([bistro.organization])
})

it('takes no record that names somebody of another company', async () => {
  const contract = (person: Claims, house: House, employee: string) =>
    as(
      person,
      `insert into employee_contracts (organization_id, user_id, contract_type, start_date, end_date)
       values ('${house.organization}', '${employee}', 'umowa_zlecenie', '2026-01-01', '2026-06-30') returning id`,
    )
  expect(await contract(boss, cafe, owner.uid)).toBe(refused)
  expect(await contract(boss, cafe, anna.uid)).toHaveLength(1)
  // The contract's end date has become her termination date in the café, and the bistro's record
  // stays null. The cast to text lets the result be compared with a plain string.
  expect(await seen(boss, 'termination_date::text')).toEqual({ termination_date: '2026-06-30' })
  expect(await seen(owner, 'termination_date')).toEqual({ termination_date: null })

  // The same rule for tasks: the café's administrator may assign one to anna, but not to the
  // bistro's administrator.
  const task = (assigned: string) =>
    as(
      boss,
      `insert into tasks (organization_id, title, assigned_to) values ('${cafe.organization}', 'Mop', '${assigned}') returning id`,
    )
  expect(await task(owner.uid)).toBe(refused)
  expect(await task(anna.uid)).toHaveLength(1)
})
