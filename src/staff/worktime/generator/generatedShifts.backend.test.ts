/*
 * Runs regenerate_branch_schedule against a database as different signed-in people and checks
 * which rows it removes, keeps and refuses. Database errors come back as codes, so that a refusal
 * can be compared like a result. The tests share one house and its rows: the hand-made shift of
 * June 10 from the first is expected again in the last, so their order matters.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { DatabaseError } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cook: Person
let planner: Person
beforeAll(async () => {
  house = await twoOrganisations()
  // The cook may create, edit and delete shifts by hand but lacks the generator's permission; the
  // planner has that one and otherwise only views.
  cook = await house.north.employee({ schedules: ['can_view', 'can_create', 'can_edit', 'can_delete'] })
  planner = await house.north.employee({ schedules: ['can_view', 'schedules_can_use_autogenerator'] })
})
afterAll(() => house?.close())

const run = (person: Person, sql: string, values: string[] = []) =>
  house.backend.database
    .run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql, values)
    .catch((error: unknown) => {
      if (error instanceof DatabaseError) return error.code
      throw error
    })

/** Plans June, or a part of it, with one shift of the cook's on each of these days. */
const plan = (person: Person, dates: string[], from = '2026-06-01', who = cook) =>
  run(person, `select regenerate_branch_schedule($1, $2, $3, '2026-06-30', 'planned', $4) as removed`, [
    house.north.organization,
    house.north.branch,
    from,
    JSON.stringify(
      dates.map((date) => ({
        user_id: who.uid,
        date,
        start_time: '22:00:00',
        end_time: '06:00:00',
        break_minutes: 30,
      })),
    ),
  ])
const planned = async () => {
  const rows = await run(planner, 'select date::text, notes from schedules order by date')
  return Array.isArray(rows) ? rows.map(({ date, notes }) => `${String(date).slice(5)} ${String(notes)}`) : rows
}

it('puts new shifts in place of those that it made for these days, and of no others', async () => {
  const byHand = (date: string) =>
    run(
      cook,
      `insert into schedules (organization_id, branch_id, user_id, date, notes) values ($1, $2, $3, $4, 'by hand')`,
      [house.north.organization, house.north.branch, cook.uid, date],
    )
  await byHand('2026-06-10')
  // the last one begins after the last midnight of the month
  expect(await plan(planner, ['2026-06-01', '2026-06-20', '2026-07-01'])).toEqual([{ removed: 0 }])
  // The shifts of June 20 and July 1 go, the latter because it belongs to the night of June 30;
  // June 1 lies before the 15th and stays.
  expect(await plan(planner, ['2026-06-21'], '2026-06-15')).toEqual([{ removed: 2 }])
  expect(await planned()).toEqual(['06-01 planned', '06-10 by hand', '06-21 planned'])
  expect(await plan(planner, [])).toEqual([{ removed: 2 }])
  expect(await planned()).toEqual(['06-10 by hand'])
})

it('leaves a shift alone that somebody changed, took over or offers, and plans nobody twice', async () => {
  const colleague = await house.north.employee({})
  await plan(planner, ['2026-06-10', '2026-06-12', '2026-06-14', '2026-06-16', '2026-06-18'])
  await run(cook, `update schedules set start_time = '20:00' where date = '2026-06-12'`)
  await run(cook, `update schedules set user_id = '${colleague.uid}' where date = '2026-06-14'`)
  await run(
    cook,
    `insert into shift_replacements (organization_id, schedule_id, requester_id)
     select organization_id, id, user_id from schedules where date = '2026-06-18'`,
  )
  // the plan was made before somebody changed the shift of the 12th, which lasts until the morning
  expect(await plan(planner, ['2026-06-12'])).toBe('P0001')
  // The 10th and the 16th are replaced. That both were still there shows that the failed call
  // before had removed nothing for good. The changed shift ends at 06:00 on the 13th, well before
  // the new one at 22:00.
  expect(await plan(planner, ['2026-06-13'])).toEqual([{ removed: 2 }])
  expect(
    await run(planner, 'select date::text, user_id from schedules where notes <> $1 order by date', ['by hand']),
  ).toEqual([
    { date: '2026-06-12', user_id: cook.uid },
    { date: '2026-06-13', user_id: cook.uid },
    { date: '2026-06-14', user_id: colleague.uid },
    { date: '2026-06-18', user_id: cook.uid },
  ])
  await house.seed(`delete from schedules where notes <> 'by hand'`)
})

it('plans only for who may, within the branch and the days', async () => {
  // 42501 is PostgreSQL's code for a missing privilege.
  expect(await plan(cook, ['2026-06-01'])).toBe('42501')
  expect(await plan(house.south.admin, ['2026-06-01'])).toBe('42501')
  // 23503 is a broken foreign key: the person to be planned belongs to the other organisation.
  expect(await plan(planner, ['2026-06-01'], undefined, house.south.admin)).toBe('23503')
  // July 1 was accepted in the first test as the night of June 30; July 2 is past it.
  expect(await plan(planner, ['2026-07-02'])).toBe('22008')
  expect(await planned()).toEqual(['06-10 by hand'])
})
