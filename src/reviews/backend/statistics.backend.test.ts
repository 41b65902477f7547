/*
 * Checks the two database functions behind the employee statistics, one giving totals and one
 * giving days or months, against four seeded reviews. The setup makes one house with an admin, a
 * waiter and a cook, and both tests share it. Each question is asked with the claims of one
 * person, so the same data gives different answers according to that person's rights.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Claims } from '#backend/database/database'
import { service } from '#backend/database/database'
import { testDatabase, type TestDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import type { EmployeeStatistics, PeriodStatistics } from '../statistics/useReviewStatistics'

let database: TestDatabase
let house: House
let owner: Claims
let waiter: Claims & { uid: string }
let cook: Claims & { uid: string }

/**
 * Gives the JSON that a review keeps of its shift. It reads `cook`, so it can be called only once
 * the setup has made that person.
 */
const onShift = (...people: (Claims & { uid: string })[]) =>
  JSON.stringify(people.map(({ uid }) => ({ id: uid, name: uid === cook.uid ? 'Iga' : 'Kuba' })))

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  owner = await makePerson(database, house, 'admin')
  waiter = await makePerson(database, house, { google_reviews: ['can_view', 'google_reviews_can_access_reports'] })
  cook = await makePerson(database, house, { google_reviews: ['can_view'] })
  // There is no where clause, so every permissions row gets the scope "own" for statistics and
  // "all" for branches. Only the waiter's row gets the right to reports; the cook's is set to
  // false.
  await database.run(
    service,
    `update user_permissions set google_reviews_employee_stats_scope = 'own', google_reviews_branch_scope = 'all',
       google_reviews_can_access_reports = user_id = $1`,
    [waiter.uid],
  )
  const [{ id }] = (await database.run<{ id: string }>(
    service,
    'insert into google_reviews_credentials (organization_id, branch_id) values ($1, $2) returning id',
    [house.organization, house.branch],
  )) as [{ id: string }]
  // Stars, time in UTC and shift. In June Warsaw is two hours ahead, so 22:30 on the 10th is 00:30
  // on the 11th, and the first two reviews fall on one day. The last has nobody on shift: it
  // counts as a review but for no employee.
  const reviews = [
    // half past midnight in Warsaw
    [5, '2026-06-10T22:30:00Z', onShift(waiter, cook)],
    [4, '2026-06-11T12:00:00Z', onShift(waiter)],
    [2, '2026-07-02T12:00:00Z', onShift(waiter)],
    [1, '2026-07-03T12:00:00Z', '[]'],
  ]
  for (const [index, [stars, at, shift]] of reviews.entries())
    await database.run(
      service,
      `insert into google_reviews (credentials_id, google_review_id, star_rating, review_created_at, shift_employees)
       values ($1, $2, $3, $4, $5)`,
      [id, String(index), stars!, at!, shift!],
    )
})
// The question mark covers a setup that failed before there was a database to close.
afterAll(() => database?.close())

/**
 * `args` is put into the SQL text after the first argument, so it has to begin with its own comma,
 * as in `, p_last_day => '2026-06-10'`.
 */
async function ask<Result>(person: Claims, name: string, args = ''): Promise<Result> {
  const [row] = await database.run<{ said: Result }>(person, `select ${name}($1 ${args}) as said`, [house.organization])
  return row!.said
}
const statistics = (person: Claims, args?: string) =>
  ask<EmployeeStatistics>(person, 'get_google_review_employee_stats', args)
const periods = (person: Claims, args?: string) =>
  ask<PeriodStatistics>(person, 'get_google_review_employee_periods', args)

it('counts the reviews of everybody’s shifts, on days in Poland', async () => {
  const { employees, ...counts } = await statistics(owner)
  expect(counts).toEqual({ reviews: 4, active: 2, all: 2 })
  expect(employees).toMatchObject([
    { name: 'Iga', totalReviews: 1, ratingCounts: [0, 0, 0, 0, 1], isActive: true },
    { name: 'Kuba', totalReviews: 3, ratingCounts: [0, 1, 0, 1, 1] },
  ])
  // Kuba was on shift for the reviews with 5, 4 and 2 stars, which makes 11 over 3.
  expect(employees[1]!.avgRating).toBeCloseTo(11 / 3)
  // Nothing is found up to 10 June, because the earliest review belongs to the 11th in Poland; by
  // UTC days it would be 1.
  expect((await statistics(owner, `, p_last_day => '2026-06-10'`)).reviews).toBe(0)
  // Both bounds are inclusive: the same first and last day still finds that day's review.
  expect((await statistics(owner, `, p_first_day => '2026-07-02', p_last_day => '2026-07-02'`)).reviews).toBe(1)
  // The latest day comes first, and 3 July is absent as nobody was on shift. The total of 11 June
  // is 3 for two reviews, because it adds up the employees' counts: 2 for Kuba, averaging (5 + 4)
  // / 2 = 4.5, and 1 for Iga.
  expect(await periods(owner)).toMatchObject({
    periods: ['2026-07-02', '2026-06-11'],
    shown: [{ total: 1 }, { total: 3, employees: [{ name: 'Kuba', reviews: 2, average: 4.5 }, { name: 'Iga' }] }],
  })
  expect((await periods(owner, `, p_by_month => true, p_period => '2026-06-01'`)).shown).toMatchObject([
    { period: '2026-06-01', total: 3 },
  ])
})

it('shows somebody his own shifts alone where he may see no others, and nothing without the right to reports', async () => {
  const { employees, all } = await statistics(waiter)
  // The list holds the waiter alone, while `all` is still 2.
  expect([all, employees.map(({ id }) => id)]).toEqual([2, [waiter.uid]])
  const { shown } = await periods(waiter)
  // Kuba appears twice, once for each of the two days; Iga, who shared the shift on 11 June, is
  // left out.
  expect(shown.flatMap((period) => period.employees.map(({ name }) => name))).toEqual(['Kuba', 'Kuba'])
  // Without the right to reports the answer is empty counts, not an error.
  expect(await statistics(cook)).toEqual({ reviews: 0, active: 0, all: 0, employees: [] })
})
