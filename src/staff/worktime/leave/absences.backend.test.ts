/*
 * Runs `save_absence` against a test database as people with different rights, and checks the
 * conversion of notes without it. The database tests share one house and build on each other: the
 * first leaves the cook four days, the second makes them six, and the third counts on those six.
 * They must therefore run in order, and a changed date in one shifts what the later ones expect.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { absenceSchema, entriesOf, notesOf } from './absence'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cook: Person
let waiter: Person
let adder: Person

// The cook gets no rights in the work time, the adder may create, and the waiter may also edit.
beforeAll(async () => {
  house = await twoOrganisations()
  cook = await house.north.employee({})
  adder = await house.north.employee({ work_hours: ['can_view', 'can_create'] })
  waiter = await house.north.employee({ work_hours: ['can_view', 'can_create', 'can_edit'] })
})
// The house is undefined if setting it up failed, and closing must not hide that error behind
// another.
afterAll(() => house?.close())

/**
 * Answers with the error code if the call failed, otherwise with the days already taken, so an
 * empty list means stored. `more` comes last and can replace any parameter.
 */
async function save(by: Person, whose: Person, from: string, to: string, more: object = {}) {
  const caller = createData(await house.connection(by))
  const { data, error } = await caller.call('save_absence', {
    p_id: null,
    p_attempt: crypto.randomUUID(),
    p_organization_id: house.north.organization,
    p_branch_id: house.north.branch,
    p_user_id: whose.uid,
    p_type: 'vacation',
    p_date_from: from,
    p_date_to: to,
    p_notes: null,
    ...more,
  })
  return error?.code ?? data!.map(({ taken }) => taken)
}
const stored = (whose: Person) =>
  house.backend.database.run<{ id: string; date: string; schedule_type: string }>(
    service,
    `select id, date::text, schedule_type from schedules where user_id = '${whose.uid}' order by date`,
  )
const daysOf = async (whose: Person) => (await stored(whose)).map(({ date }) => date.slice(5))

it('stores every day of an absence once, and none where one of them is taken', async () => {
  const { admin } = house.north
  const attempt = { p_attempt: crypto.randomUUID() }
  expect(await save(admin, cook, '2025-10-23', '2025-10-28', attempt)).toEqual([])
  // no answer came, and the form names fewer days now
  expect(await save(admin, cook, '2025-10-24', '2025-10-27', attempt)).toEqual([])
  // The repeated attempt replaced its earlier days: 23 and 28 October are gone, and the days in
  // between are not reported as taken.
  expect(await daysOf(cook)).toEqual(['10-24', '10-25', '10-26', '10-27'])
  // A new attempt meets 26 and 27, so 28 and 29 are not stored either; the count below stays at
  // four.
  expect(await save(admin, cook, '2025-10-26', '2025-10-29')).toEqual(['2025-10-26', '2025-10-27'])
  // a mistyped year
  for (const to of ['2024-10-29', '3025-10-29']) expect(await save(admin, cook, '2025-10-29', to)).toBe('22008')
  expect(await daysOf(cook)).toHaveLength(4)
})

it('changes one day of it, also into several', async () => {
  const { admin } = house.north
  const last = (await stored(cook)).at(-1)!
  // The changed entry is 27 October. Its own day does not count as taken, so 27 to 29 succeeds
  // where 26 to 28 meets the vacation on the 26th.
  const change = { p_id: last.id, p_type: 'sick_leave' }
  expect(await save(admin, cook, '2025-10-26', '2025-10-28', change)).toEqual(['2025-10-26'])
  expect(await save(admin, cook, '2025-10-27', '2025-10-29', change)).toEqual([])
  expect((await stored(cook)).map(({ date, schedule_type }) => `${date.slice(8)} ${schedule_type}`)).toEqual([
    '24 vacation',
    '25 vacation',
    '26 vacation',
    '27 sick_leave',
    '28 sick_leave',
    '29 sick_leave',
  ])
})

it('lets people record what their rights in the work time allow', async () => {
  const [day] = await stored(cook)
  const attempt = { p_attempt: crypto.randomUUID() }
  expect(await save(adder, adder, '2025-11-03', '2025-11-04', attempt)).toEqual([])
  // Repeating an attempt needs no right to edit: the adder has none and still gets an empty list.
  expect(await save(adder, adder, '2025-11-03', '2025-11-04', attempt)).toEqual([])
  expect(await save(waiter, waiter, '2025-11-03', '2025-11-03')).toEqual([])
  // 42501 is the Postgres code for insufficient privilege. The waiter's rights reach his own days,
  // not those of the cook, whether new or changed.
  expect(await save(waiter, cook, '2025-11-03', '2025-11-03')).toBe('42501')
  expect(await save(waiter, cook, day!.date, day!.date, { p_id: day!.id })).toBe('42501')
  expect(await save(cook, cook, '2025-11-03', '2025-11-03')).toBe('42501')
  expect(await save(house.south.admin, cook, '2025-11-03', '2025-11-03')).toBe('42501')
  expect(await daysOf(cook)).toHaveLength(6)
})

it.each([
  ['other', 'Szkolenie', 'W Gdańsku\ndo piątku'],
  ['other', 'Szkolenie', null],
  ['sick_leave', null, 'ZUS ZLA\nw kadrach'],
] as const)('keeps description and notes of %s apart', (schedule_type, other_description, notes) => {
  // No database is involved here, so the ids can be any text.
  const day = { branch_id: 'b', user_id: 'u', date: '2025-10-24', schedule_type }
  const typed = entriesOf({ ...day, notes: null })
  const entered = absenceSchema.parse({ ...typed, other_description, notes })
  expect(entriesOf({ ...day, notes: notesOf(entered) })).toMatchObject({ other_description, notes })
})
