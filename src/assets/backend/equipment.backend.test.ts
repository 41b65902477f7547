/*
 * Runs SQL against a test database and checks that the status, serial number and holder of a piece
 * follow from its repairs and assignments, in whichever order these are entered. One house, its
 * administrator, a viewer and three employees are made once and shared, while the tests make their
 * own pieces or vehicles. Statements go through rows, which acts as the service unless a person is
 * passed, so a test of permissions has to name who asks.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { dayAfter, getPolishToday } from '@/core/dates'

let database: TestDatabase
let house: House
let owner: Claims
let cook: Claims
/**
 * Holds the uids in the order Iga, Kuba, Ola; the tests take them apart by position.
 */
let people: string[]
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  owner = await makePerson(database, house, 'admin')
  cook = await makePerson(database, house, { equipment: ['can_view'] })
  people = []
  for (const name of ['Iga', 'Kuba', 'Ola']) {
    const { uid } = await makePerson(database, house, {})
    people.push(uid)
    // The conflict clause sets the name even where this person already has an employment in the
    // house, so that the lists below can be compared by name.
    await rows(
      `insert into staff.employments (user_id, organization_id, full_name) values ($1, $2, $3)
       on conflict (user_id, organization_id) do update set full_name = excluded.full_name`,
      [uid, house.organization, name],
    )
  }
})
// If testDatabase fails, database is still undefined, and closing it must not add a second error
// to the first.
afterAll(() => database?.close())

/**
 * The cast only satisfies the type of run: numbers and nulls among the values are passed as they
 * are.
 */
const rows = <Row>(sql: string, values: unknown[] = [], person: Claims = service) =>
  database.run<Row>(person, sql, values as string[])
/** Days from today in Warsaw. */
const day = (away: number) => dayAfter(getPolishToday(), away)

/**
 * Makes a piece as the administrator, working and with serial number A unless values says
 * otherwise. The random code keeps pieces of the same branch apart.
 */
async function makeThing(values: Record<string, unknown> = {}) {
  const row = { status: 'dobry', serial_number: 'A', ...values }
  const [made] = await rows<{ id: string }>(
    `insert into equipment (organization_id, branch_id, unique_code, equipment_type, brand, model, status, serial_number)
     values ($1, $2, $3, 'Piec', 'Vulcano', 'F9', $4, $5) returning id`,
    [house.organization, house.branch, randomUUID(), row.status, row.serial_number],
    owner,
  )
  return made!.id
}
/**
 * Creates the repair if the id is new and otherwise corrects it. Only the keys in changes are
 * meant to change: { cost: 300 } leaves the dates alone, while an explicit null, which JSON keeps,
 * clears a field.
 */
const repair = (thing: string, id: string, changes: object, person = owner) =>
  rows('select save_equipment_repair($1, $2, $3::text::jsonb)', [id, thing, JSON.stringify(changes)], person)
const remove = (id: string) => rows('select delete_equipment_repair($1)', [id], owner)
/**
 * Joins both values into one string such as "w_serwisie A", so that a step can state its outcome
 * in a word or two. It reads as the service, whatever the rights of the person under test.
 */
const stateOf = async (thing: string) => {
  const [state] = await rows<{ status: string; number: string }>(
    'select status, serial_number as number from equipment where id = $1',
    [thing],
  )
  return `${state!.status} ${state!.number}`
}

/**
 * A repair without a return date, hence still open; a negative number lies in the past, so
 * sent(-9) was reported nine days ago.
 */
const sent = (away = 0) => ({ status: 'w_naprawie', repair_date: day(away), sent_to: 'Serwis' })
/**
 * An ended repair. Both numbers are days from today, not a start and a length: back(-9, -1) was
 * reported nine days ago and returned yesterday.
 */
const back = (reported: number, returned: number) => ({
  status: 'naprawiony',
  repair_date: day(reported),
  sent_to: 'Serwis',
  return_date: day(returned),
})
const exchanged = (number: string | null) => ({ replacement_serial_number: number })

/**
 * The last part is the state after the change. The names first, second and third only tell repairs
 * apart and say nothing of their dates; form stands for an edit of the equipment row itself.
 */
type Step = [repair: 'first' | 'second' | 'third' | 'form', changes: object | 'deleted', then: string]
// Each case has a title, a starting status and its steps. In the last one the exchange for C, 20
// days ago, is entered before that for B, 40 days ago, and the number stays C because the repair
// date decides. Deleting the second repair brings back B, and emptying the number of the first
// brings back A. F, typed into the form, outlives the deletion of the repair that had set E.
it.each<[string, string, Step[]]>([
  [
    'in service while it is repaired, then working',
    'dobry',
    [
      ['first', sent(), 'w_serwisie A'],
      ['first', { status: 'naprawiony' }, 'w_serwisie A'],
      ['first', { return_date: day(0) }, 'dobry A'],
      ['first', { status: 'nienaprawiony' }, 'zepsuty A'],
      ['first', { status: 'w_trakcie_diagnozy', return_date: null }, 'w_serwisie A'],
      ['first', 'deleted', 'dobry A'],
    ],
  ],
  [
    'in service until the last of its repairs ends',
    'zepsuty',
    [
      ['first', sent(-9), 'w_serwisie A'],
      ['second', sent(-5), 'w_serwisie A'],
      ['first', back(-9, -1), 'w_serwisie A'],
      ['first', 'deleted', 'w_serwisie A'],
      ['second', back(-5, -1), 'dobry A'],
    ],
  ],
  [
    'as it is when an old repair is entered for the record, corrected or deleted',
    'dobry',
    [
      ['first', back(-90, -80), 'dobry A'],
      ['form', { status: 'zepsuty' }, 'zepsuty A'],
      ['second', back(-60, -50), 'zepsuty A'],
      ['first', { cost: 300 }, 'zepsuty A'],
      ['first', 'deleted', 'zepsuty A'],
      ['third', sent(-20), 'w_serwisie A'],
      ['third', back(-20, -10), 'dobry A'],
    ],
  ],
  [
    'sold or destroyed, whatever happens to its repairs',
    'dobry',
    [
      ['first', sent(-9), 'w_serwisie A'],
      ['form', { status: 'sprzedany' }, 'sprzedany A'],
      ['second', sent(), 'sprzedany A'],
      ['second', 'deleted', 'sprzedany A'],
      ['first', back(-9, -1), 'sprzedany A'],
      ['first', 'deleted', 'sprzedany A'],
    ],
  ],
  [
    'known by the number of the last exchange, in whichever order they are entered',
    'dobry',
    [
      ['second', { ...back(-20, -20), ...exchanged('C') }, 'dobry C'],
      ['first', { ...back(-40, -40), ...exchanged('B') }, 'dobry C'],
      ['first', { cost: 5 }, 'dobry C'],
      ['second', exchanged('D'), 'dobry D'],
      ['second', 'deleted', 'dobry B'],
      ['first', exchanged(''), 'dobry A'],
      ['first', exchanged('E'), 'dobry E'],
      ['form', { serial_number: 'F' }, 'dobry F'],
      ['first', 'deleted', 'dobry F'],
    ],
  ],
])('is %s', async (_, status, steps) => {
  const thing = await makeThing({ status })
  // The ids are chosen here and not by the database, which lets a step be repeated or corrected
  // under the same id.
  const ids = { first: randomUUID(), second: randomUUID(), third: randomUUID() }
  // Collects the whole course before comparing, so a failure shows every step with the state it
  // really led to.
  const seen: Step[] = []
  for (const [name, changes] of steps) {
    // A column name cannot be a query parameter, so it is written into the statement; the names
    // come from the table of cases above.
    if (name === 'form')
      for (const [column, value] of Object.entries(changes))
        await rows(`update equipment set ${column} = $2 where id = $1`, [thing, value], owner)
    else if (changes === 'deleted') await remove(ids[name])
    else {
      // Both calls carry the same id and changes, and the state is read only after the second. A
      // repeat that took the new number for the previous one, or added another repair, would show
      // in this or a later step.
      await repair(thing, ids[name], changes as object)
      // no answer came, and it is sent again
      await repair(thing, ids[name], changes as object)
    }
    seen.push([name, changes, await stateOf(thing)])
  }
  expect(seen).toEqual(steps)
})

// Entering an older exchange has to rewrite the newer one: C first replaces A, but once B is
// entered for an earlier day, C must have replaced B.
it('keeps for each exchange which number went and which came', async () => {
  const thing = await makeThing()
  const [early, late] = [randomUUID(), randomUUID()]
  await repair(thing, late, { ...back(-20, -20), ...exchanged('C') })
  await repair(thing, early, { ...back(-40, -40), ...exchanged('B') })
  // In SQL, joining with a null gives null, so a repair that lacks either number would show up
  // here as null.
  const numbers = () =>
    rows(
      `select previous_serial_number || ' ' || replacement_serial_number as numbers from equipment_repairs
       where equipment_id = $1 order by repair_date`,
      [thing],
    )
  expect(await numbers()).toEqual([{ numbers: 'A B' }, { numbers: 'B C' }])
  // Moves the exchange for B from 40 days ago to 10, past the one for C. The chain A to B to C
  // becomes A to C to B, and the piece is now known as B.
  await repair(thing, early, { repair_date: day(-10), return_date: day(-10) })
  expect([await numbers(), await stateOf(thing)]).toEqual([[{ numbers: 'A C' }, { numbers: 'C B' }], 'dobry B'])
})

it('lets whoever sees a piece report its fault, and no more', async () => {
  const thing = await makeThing()
  const fault = randomUUID()
  const report = (id: string, person = cook) =>
    rows('select report_equipment_fault($1, $2, $3)', [id, thing, 'Nie grzeje'], person)
  // Reported twice under one id, as after a lost answer; the single row expected below shows that
  // the second report added nothing.
  await report(fault)
  await report(fault)
  expect(await stateOf(thing)).toBe('zepsuty A')
  expect(
    await rows('select status, sent_to, description from equipment_repairs where equipment_id = $1', [thing], cook),
  ).toEqual([{ status: 'w_naprawie', sent_to: null, description: 'Nie grzeje' }])

  // An administrator, but of another house: the role alone must not open a piece that belongs
  // elsewhere.
  const stranger = await makePerson(database, await makeHouse(database), 'admin')
  // These are functions, so each request starts only when its turn comes and its rejection is
  // awaited at once. The code 42501 is PostgreSQL's for insufficient privilege; another error,
  // such as a mistyped function name, would not pass.
  for (const refused of [
    () => repair(thing, fault, { cost: 1 }, cook),
    () => rows('select delete_equipment_repair($1)', [fault], cook),
    () => rows('update equipment_repairs set cost = 1 where id = $1', [fault], cook),
    () => rows('select add_equipment_repair_note($1, $2, $3)', [fault, randomUUID(), 'x'], cook),
    () => rows('select save_equipment_assignment($1, $2, $3::text::jsonb)', [randomUUID(), thing, '{}'], cook),
    () => report(randomUUID(), stranger),
  ])
    await expect(refused()).rejects.toMatchObject({ code: '42501' })

  // The same open repair counts as zepsuty while nobody has been sent the piece, and as w_serwisie
  // once sent_to is filled.
  await repair(thing, fault, { sent_to: 'Serwis' })
  expect(await stateOf(thing)).toBe('w_serwisie A')
  // it was only the plug after all
  await repair(thing, fault, { sent_to: null, status: 'naprawiony' })
  // Without sent_to, the status naprawiony ends the repair by itself. A piece that was sent away
  // stays in service until it also has a return date, as the first case of the table shows.
  expect(await stateOf(thing)).toBe('dobry A')
})

it('keeps the notes of all who write at once, each once', async () => {
  const [thing, fault] = [await makeThing(), randomUUID()]
  await repair(thing, fault, sent())
  const note = (id: string, text: string) =>
    rows('select add_equipment_repair_note($1, $2, $3)', [fault, id, text], owner)
  const [first, second] = [randomUUID(), randomUUID()]
  // Three calls start without waiting for one another, two of them with the same id and a text
  // that differs only in the space around it. One trimmed copy must remain, and neither writer may
  // overwrite the other's note.
  await Promise.all([note(first, ' Część zamówiona\n'), note(second, 'Dzwonili'), note(first, 'Część zamówiona')])
  const texts = async () => {
    const [row] = await rows<{ notes: { text: string }[] }>(
      'select notes_history as notes from equipment_repairs where id = $1',
      [fault],
    )
    // Sorted because the order in which simultaneous notes arrive is not fixed.
    return row!.notes.map(({ text }) => text).toSorted()
  }
  expect(await texts()).toEqual(['Część zamówiona', 'Dzwonili'])
  await rows('select delete_equipment_repair_note($1, $2)', [fault, second], owner)
  expect(await texts()).toEqual(['Część zamówiona'])
})

it('deletes a piece with all that belongs to it, or nothing', async () => {
  const [thing, fault] = [await makeThing(), randomUUID()]
  await repair(thing, fault, sent())
  // The path has the id of the piece as its second part; the count below looks for the file by
  // that id as its subject.
  await rows(
    `insert into files."equipment-documents" (bucket, path, content, size, type, cache_seconds)
     values ('equipment-documents', $1, gen_random_uuid(), 1, 'text/plain', 1)`,
    [`${house.organization}/${thing}/1-karta.pdf`],
  )
  // Counts the repair and the file together: 2 while both exist, 0 when both are gone. The rows
  // have no columns, and union all keeps them apart where union would merge equal rows.
  const left = async () =>
    (
      await rows(
        `select from equipment_repairs where id = $1
         union all select from files.objects where bucket = 'equipment-documents' and subject = $2`,
        [fault, thing],
      )
    ).length
  const remove = (person: Claims) => rows('delete from equipment where id = $1', [thing], person)
  // The cook's deletion raises no error but removes nothing. A deletion returns an empty list
  // either way, so only the count of 2, taken afterwards, proves it.
  expect([await remove(cook), await left()]).toEqual([[], 2])
  await remove(owner)
  expect(await left()).toBe(0)
})

it('has one answer to who has a piece today', async () => {
  const thing = await makeThing()
  const [iga, kuba, ola] = people as [string, string, string]
  const give = (id: string, changes: object) =>
    rows('select save_equipment_assignment($1, $2, $3::text::jsonb)', [id, thing, JSON.stringify(changes)], owner)
  // Asks in two ways who has the piece: by the name in the administrator's list, and by whether
  // each employee can see the row. The employees were given no rights to equipment, so they see it
  // only while they hold it, and both answers must agree.
  const holder = async () => {
    const [row] = await rows<{ current_assignee_name: string | null }>(
      'select current_assignee_name from get_organization_equipment_paginated($1) where equipment_id = $2',
      [house.organization, thing],
      owner,
    )
    const own = await Promise.all(
      people.map((uid) =>
        rows(`select from equipment where id = $1`, [thing], { role: 'authenticated', uid, sid: sessions.get(uid)! }),
      ),
    )
    return [row!.current_assignee_name, own.map((seen) => seen.length)]
  }
  // Claims need the session id as well as the uid. This must be filled before holder is first
  // called, since holder reads it.
  const sessions = new Map(
    (await rows<{ user_id: string; id: string }>('select user_id, id from auth.sessions')).map((row) => [
      row.user_id,
      row.id,
    ]),
  )
  const [first, next, late] = [randomUUID(), randomUUID(), randomUUID()]
  await give(first, { user_id: iga, assigned_date: day(-30) })
  // Starts in a week, so Iga still has the piece today although a later assignment exists.
  await give(next, { user_id: kuba, assigned_date: day(7) })
  expect(await holder()).toEqual(['Iga', [1, 0, 0]])
  // handed on weeks ago, and entered only now
  await give(late, { user_id: ola, assigned_date: day(-20) })
  // Ola's start 20 days ago is later than Iga's 30 days ago and not in the future, so it decides,
  // though it was entered last.
  expect(await holder()).toEqual(['Ola', [0, 0, 1]])
  await give(late, { return_date: day(3) })
  expect(await holder()).toEqual(['Ola', [0, 0, 1]])
  // The return date is the first day without the piece: returned in three days still means held,
  // returned today does not. Iga does not get it back, for her time ended when Ola's began.
  await give(late, { return_date: day(0) })
  expect(await holder()).toEqual([null, [0, 0, 0]])
  await rows('select delete_equipment_assignment($1)', [late], owner)
  expect(await holder()).toEqual(['Iga', [1, 0, 0]])
  // With Ola's entry deleted, Iga's end moves on to the day on which Kuba starts, and no gap
  // remains.
  expect(
    await rows(
      `select assigned_date::text as from, return_date::text as to from equipment_assignments
       where equipment_id = $1 order by assigned_date`,
      [thing],
    ),
  ).toEqual([
    { from: day(-30), to: day(7) },
    { from: day(7), to: null },
  ])
})

// Each start must also be the end of the driver before. Ola, entered last for 14 days ago, cuts
// Iga's time short and ends where Kuba's begins, 7 days ago; the repeated hand-over to Kuba adds
// no row.
it('hands a vehicle on without a day for which two drivers answer, or none', async () => {
  const [car] = await rows<{ id: string }>(
    `insert into vehicles (organization_id, branch_id, brand, model) values ($1, $2, 'Karo', 'Van') returning id`,
    [house.organization, house.branch],
    owner,
  )
  const [iga, kuba, ola] = people as [string, string, string]
  const give = (to: string, from: string) => rows('select hand_over_vehicle($1, $2, $3)', [car!.id, to, from], owner)
  await give(iga, day(-30))
  await give(kuba, day(-7))
  await give(kuba, day(-7))
  await give(ola, day(-14))
  expect(
    await rows(
      `select full_name as who, assigned_date::text as from, return_date::text as to from employee_vehicles
       join staff.employments using (user_id, organization_id) where vehicle_id = $1 order by assigned_date`,
      [car!.id],
    ),
  ).toEqual([
    { who: 'Iga', from: day(-30), to: day(-14) },
    { who: 'Ola', from: day(-14), to: day(-7) },
    { who: 'Kuba', from: day(-7), to: null },
  ])
})

it('counts on the home page what is out of order, and not what is gone', async () => {
  // A house of its own, since the pieces left by the other tests would change the counts.
  const elsewhere = await makeHouse(database)
  const admin = await makePerson(database, elsewhere, 'admin')
  // Makes one piece in each of five states, and three repairs each for the one in service and the
  // one sold. Broken are the pieces zepsuty and w_serwisie, hence 2. What is sold counts for
  // nothing, so the 2 in repair come from the three repairs of the piece in service.
  await rows(
    `with made as (
       insert into equipment (organization_id, branch_id, unique_code, equipment_type, brand, model, status)
       select $1, $2, status, 'Piec', 'Vulcano', 'F9', status
       from unnest('{dobry,zepsuty,w_serwisie,sprzedany,zniszczony}'::text[]) status returning id, status)
     insert into equipment_repairs (equipment_id, repair_date, status)
     select id, current_date, repair from made, unnest('{w_naprawie,w_trakcie_diagnozy,nienaprawiony}'::text[]) repair
     where made.status in ('w_serwisie', 'sprzedany')`,
    [elsewhere.organization, elsewhere.branch],
  )
  expect(await rows('select broken, in_repair from get_equipment_status($1)', [elsewhere.organization], admin)).toEqual(
    [{ broken: 2, in_repair: 2 }],
  )
})
