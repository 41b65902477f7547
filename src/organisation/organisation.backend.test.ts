/*
 * Runs against a test database and checks two rules kept there: storing staffing requirements
 * replaces one month as a whole or changes nothing, and an invoice type has one default pattern at
 * a time. Both tests share one database, two organisations and a manager of the first, all made
 * once before them. What a test writes is not cleared afterwards, so another test on the same
 * tables would see it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Database, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: Database
let house: House
let strangers: House
type Person = Awaited<ReturnType<typeof makePerson>>
let manager: Person

// The order matters: the houses need the database, and the manager is made for a house that
// already exists.
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  strangers = await makeHouse(database, 'Inna')
  manager = await makePerson(database, house, { branches: ['can_view', 'can_edit'] })
})
afterAll(() => database.close())

/**
 * Runs as the service, not as the manager, so that preparing positions does not depend on the
 * manager's rights, also in the strangers' house.
 */
const addPosition = async ({ organization }: House, name: string) => {
  const added = 'insert into organization_positions (organization_id, position_name) values ($1, $2) returning id'
  const [made] = await database.run<{ id: string }>(service, added, [organization, name])
  return made!.id
}

// Covers replacing, refusal and clearing in one go; each step builds on the rows that the former
// ones left.
test('a week of requirements replaces the former one, or stays as it was', async () => {
  const [cook, waiter, foreign] = await Promise.all([
    addPosition(house, 'Kucharz'),
    addPosition(house, 'Kelner'),
    addPosition(strangers, 'Kucharz'),
  ])
  // A shift over midnight, from 22:00 to 06:00. Without further arguments the list of substitutes
  // is empty.
  const need = (position_id: string, ...substitute_position_ids: string[]) => ({
    position_id,
    substitute_position_ids,
    day_of_week: 0,
    start_time: '22:00',
    end_time: '06:00',
    required_staff_count: 2,
    is_24h: false,
  })
  // Acts as the manager of the first house, whatever place is given; that is how the refusal for
  // the strangers' branch is provoked.
  const store = (rows: object[], month = 'permanent', place = house) =>
    database.run(manager, 'select set_branch_staffing_requirements($1, $2, $3, $4::jsonb)', [
      place.organization,
      place.branch,
      month,
      JSON.stringify(rows),
    ])
  // Sorted by month, so '2026-12' comes before 'permanent'. Substitutes are not read, only the
  // positions that have a row of their own.
  const stored = async () => {
    const rows = await database.run<{ month_year: string; position_id: string }>(
      manager,
      'select month_year, position_id from branch_staffing_requirements order by month_year',
    )
    return rows.map(({ month_year, position_id }) => [month_year, position_id])
  }
  // This dated row has to outlive every change to 'permanent' below.
  await store([need(waiter)], '2026-12')
  await store([need(cook), need(waiter)])
  // The waiter is now only a substitute, so his own permanent row from the call before must be
  // gone.
  await store([need(cook, waiter)])
  // A position of another organisation is refused both as the main one and as a substitute; 23503
  // is PostgreSQL's foreign key violation.
  for (const rows of [[need(foreign)], [need(cook, foreign)]])
    await expect(store(rows)).rejects.toMatchObject({ code: '23503' })
  // 42501 is PostgreSQL's code for insufficient privilege. The list is empty, so the refusal
  // cannot come from the rows.
  await expect(store([], 'permanent', strangers)).rejects.toMatchObject({ code: '42501' })
  // The same as before the three refused calls: none of them removed the former rows.
  expect(await stored()).toEqual([
    ['2026-12', waiter],
    ['permanent', cook],
  ])
  // An empty list clears its own month and leaves the permanent rows alone.
  await store([], '2026-12')
  expect(await stored()).toEqual([['permanent', cook]])
})

// The default is counted by invoice type: VAT changes hands here while KOR keeps its own.
test('a pattern that becomes the default takes the place of the former one of its type', async () => {
  // Every pattern is inserted with is_default true; which of them keep it is for the database to
  // decide.
  const add = async (name: string, invoice_type: string) => {
    const [made] = await database.run<{ id: string }>(
      manager,
      `insert into invoice_patterns (organization_id, branch_id, name, pattern, invoice_type, is_default)
       values ($1, $2, $3, '{NR}', $4, true) returning id`,
      [house.organization, house.branch, name, invoice_type],
    )
    return made!.id
  }
  await add('one', 'VAT')
  const other = await add('other', 'VAT')
  await add('correction', 'KOR')
  const defaults = async () =>
    (
      await database.run<{ name: string }>(manager, 'select name from invoice_patterns where is_default order by name')
    ).map(({ name }) => name)
  // Inserting 'other' as a default did not displace 'one', the first of type VAT.
  expect(await defaults()).toEqual(['correction', 'one'])
  // An update, unlike the insert, does move the default: 'one' loses it to 'other', and
  // 'correction' is untouched.
  await database.run(manager, 'update invoice_patterns set is_default = true where id = $1', [other])
  expect(await defaults()).toEqual(['correction', 'other'])
})
