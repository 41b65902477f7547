/*
 * Tests the rules that the database itself keeps for vehicles and for issues with the premises, by
 * running SQL in the name of different people. One database, one house and its owner are made once
 * and shared by the tests; the first test makes a house of its own, because it compares whole
 * lists and vehicles of other tests would appear in them. The longer tests are chains: each step
 * starts from what the steps before it left behind, so their order matters.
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
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  owner = await makePerson(database, house, 'admin')
})
// The question mark matters when the database could not be started: there is then nothing to
// close, and the first error stays the one that is seen.
afterAll(() => database?.close())

/**
 * Without a person the query runs with the service claims. Tests use that to prepare and to look
 * behind the scenes, and pass a person where his rights are what is tested.
 */
const rows = <Row>(sql: string, values: unknown[] = [], person: Claims = service) =>
  database.run<Row>(person, sql, values as string[])
/** Days from today in Warsaw. */
const day = (away: number) => dayAfter(getPolishToday(), away)

/**
 * Columns that are not given become null through json_populate_record, which would also make
 * is_active null; coalesce turns that into true. A column that is not listed in the insert is
 * dropped silently, so a new one has to be added to both lists.
 */
async function makeCar(model: string, columns: Record<string, unknown> = {}, place: House = house) {
  const row = { organization_id: place.organization, branch_id: place.branch, brand: 'Karo', model, ...columns }
  const [made] = await rows<{ id: string }>(
    `insert into vehicles (organization_id, branch_id, brand, model, insurance_expiry_date, technical_inspection_date, sale_date,
       is_active)
     select organization_id, branch_id, brand, model, insurance_expiry_date, technical_inspection_date, sale_date,
       coalesce(is_active, true)
     from json_populate_record(null::vehicles, $1::text::json) returning id`,
    [JSON.stringify(row)],
  )
  return made!.id
}

// The limit of the warning lies between 'soon' and 'valid': 14 days ahead is due, 15 is not. For
// 'soon' the inspection decides, although the insurance runs for another 200 days.
it('warns of the same vehicles on the list and on the home page, until the last valid day is over', async () => {
  const place = await makeHouse(database)
  const admin = await makePerson(database, place, 'admin')
  const cars: [string, Record<string, unknown>][] = [
    ['valid', { insurance_expiry_date: day(15) }],
    ['soon', { technical_inspection_date: day(14), insurance_expiry_date: day(200) }],
    ['last day', { insurance_expiry_date: day(0) }],
    ['over', { insurance_expiry_date: day(-1) }],
    ['sold', { insurance_expiry_date: day(-1), sale_date: day(-30) }],
    ['in the barn', { insurance_expiry_date: day(-1), is_active: false }],
  ]
  // One after another, so that the vehicles are always made in the same order.
  for (const [model, columns] of cars) await makeCar(model, columns, place)
  const listed = (status: string) =>
    rows<{ model: string; status: string; due: boolean }>(
      `select model, status, is_due as due from get_organization_vehicles_paginated($1, p_status => $2)`,
      [place.organization, status],
      admin,
    )
  // The order is part of what is checked here. The vehicle whose insurance ends today is due but
  // still counts as valid, as its days_left of 0 below shows.
  expect(await listed('active')).toEqual([
    { model: 'over', status: 'aktywny', due: true },
    { model: 'last day', status: 'aktywny', due: true },
    { model: 'soon', status: 'aktywny', due: true },
    { model: 'valid', status: 'aktywny', due: false },
  ])
  // Both have an insurance that ended yesterday, yet neither is due: one was sold, the other is
  // not in use.
  expect(await listed('inactive')).toEqual([
    { model: 'in the barn', status: 'nieaktywny', due: false },
    { model: 'sold', status: 'sprzedany', due: false },
  ])
  // The alerts name the same three vehicles that are due on the list, and leave out the valid, the
  // sold and the unused one.
  expect(await rows('select name, days_left from get_vehicle_alerts($1)', [place.organization], admin)).toEqual([
    { name: 'Karo over', days_left: -1 },
    { name: 'Karo last day', days_left: 0 },
    { name: 'Karo soon', days_left: 14 },
  ])
})

// Follows one van through handovers that are planned, called off, entered late and cut short by a
// sale. Dates count from today: -30 is thirty days ago, 7 is in a week.
it('knows who drives a vehicle, also after a hand-over that was called off', async () => {
  const people = []
  for (const name of ['Iga', 'Kuba', 'Ola']) {
    const { uid } = await makePerson(database, house, {})
    people.push(uid)
    await rows(
      `insert into staff.employments (user_id, organization_id, full_name) values ($1, $2, $3)
       on conflict (user_id, organization_id) do update set full_name = excluded.full_name`,
      [uid, house.organization, name],
    )
  }
  const [iga, kuba, ola] = people as [string, string, string]
  const [car, other] = [await makeCar('30'), await makeCar('20')]
  // Handing over is done by the owner, for the first van unless another is named.
  const give = (to: string, from: string, what = car) =>
    rows('select hand_over_vehicle($1, $2, $3)', [what, to, from], owner)
  const end = (who: string) =>
    rows(
      'select end_vehicle_assignment(id) from employee_vehicles where vehicle_id = $1 and user_id = $2',
      [car, who],
      owner,
    )
  // Asks the list that people see, not the table of assignments, so it tells who drives the van
  // today.
  const driver = async () => {
    const found = await rows<{ driver_name: string | null }>(
      `select driver_name from get_organization_vehicles_paginated($1) where vehicle_id = $2`,
      [house.organization, car],
      owner,
    )
    return found[0]!.driver_name
  }
  // Kuba's turn starts in a week, so Iga still drives today. Ending it before it has begun removes
  // his row altogether, and Iga's has no return date.
  await give(iga, day(-30))
  await give(kuba, day(7))
  expect(await driver()).toBe('Iga')
  await end(kuba)
  expect(await rows('select user_id, return_date from employee_vehicles where vehicle_id = $1', [car])).toEqual([
    { user_id: iga, return_date: null },
  ])

  // who has another main vehicle by now still drives this one, whatever is entered late
  await give(kuba, day(-10))
  await give(kuba, day(-5), other)
  // Ola's handover is entered last but begins ten days before Kuba's, so the van stays with him.
  await give(ola, day(-20))
  expect(await driver()).toBe('Kuba')
  // Null takes the sale back.
  const sell = (away: number | null) =>
    rows('update vehicles set sale_date = $2 where id = $1', [car, away === null ? null : day(away)], owner)
  // A sale two days ago leaves the van without a driver, one that lies three days ahead does not.
  // Taking the sale back returns the van to Kuba, so a date entered by mistake loses nothing.
  await sell(-2)
  expect(await driver()).toBe(null)
  await sell(3)
  expect(await driver()).toBe('Kuba')
  await sell(-2)
  await sell(null)
  expect(await driver()).toBe('Kuba')
  await end(kuba)
  expect(await driver()).toBe(null)

  // The day of the sale is already too late for a handover. The day before it is still accepted,
  // as the next case shows with -3 for a van sold at -2; that assignment then ends on the day of
  // the sale.
  await sell(-2)
  await expect(give(ola, day(-2))).rejects.toThrow('sprzedano')
  await sell(null)

  // who is entered late drove it until then
  const sold = await makeCar('10', { sale_date: day(-2) })
  await give(ola, day(-3), sold)
  expect(await rows('select return_date::text as until from employee_vehicles where vehicle_id = $1', [sold])).toEqual([
    { until: day(-2) },
  ])

  // a hand-over that was planned for a day after the sale
  await give(kuba, day(0))
  // Kuba's turn begins today, two days after the sale, so he has no van. It comes back to him with
  // the sale undone, which means that the plan was kept.
  await sell(-2)
  expect(await driver()).toBe(null)
  await sell(null)
  expect(await driver()).toBe('Kuba')

  // whoever looks after his own vehicles changes this one while he drives it
  const clerk = await makePerson(database, house, { vehicles: ['can_view', 'can_edit', 'scope_own_records'] })
  const mayEdit = () => rows('select may_edit_vehicle($1) as may', [car], clerk)
  // The right to edit is not enough with scope_own_records: before the handover the van is not
  // his.
  expect(await mayEdit()).toEqual([{ may: false }])
  await give(clerk.uid, day(-1))
  expect(await mayEdit()).toEqual([{ may: true }])
})

// The van gets one assignment, one document and four expenses. The expenses block its deletion,
// while the other two go with it.
it('keeps a vehicle whole while an expense names it, and adds up what it has cost', async () => {
  const car = await makeCar('30')
  const driver = await makePerson(database, house, {})
  await rows('select hand_over_vehicle($1, $2, $3)', [car, driver.uid, day(-3)], owner)
  // The path is made of the organisation, the vehicle and the file name; the file is later looked
  // up in files.objects with the vehicle's id as its subject.
  await rows(
    `insert into files."vehicle-documents" (bucket, path, content, size, type, cache_seconds)
     values ('vehicle-documents', $1, gen_random_uuid(), 1, 'text/plain', 1)`,
    [`${house.organization}/${car}/1-polisa.pdf`],
  )
  await rows(
    `insert into expenses (organization_id, branch_id, vehicle_id, expense_date, expense_vehicle_type, amount_gross)
     select $1, $2, $3, expense_date, kind, amount from (values
       ('2027-01-03'::date, 'naprawa', 900.10), ('2027-01-02', 'paliwo', 200.20), ('2027-01-01', 'paliwo', 100),
       ('2026-12-01', null, 5)) cost (expense_date, kind, amount)`,
    [house.organization, house.branch, car],
  )
  // The two fuel bills add up, 200.20 + 100 = 300.20, and the expense without a kind is counted as
  // 'inne'. Totals are compared as text, so that the two decimal places are checked too.
  expect(await rows('select kind, expense_count, total::text from get_vehicle_costs($1)', [car], owner)).toEqual([
    { kind: 'naprawa', expense_count: 1, total: '900.10' },
    { kind: 'paliwo', expense_count: 2, total: '300.20' },
    { kind: 'inne', expense_count: 1, total: '5.00' },
  ])
  // Counts what hangs on the vehicle: its assignments and its documents, here one of each. The
  // select names no columns, since the number of rows is enough.
  const left = async () =>
    (
      await rows(
        `select from employee_vehicles where vehicle_id = $1
         union all select from files.objects where bucket = 'vehicle-documents' and subject = $1`,
        [car],
      )
    ).length
  const remove = () => rows('delete from vehicles where id = $1', [car], owner)
  // 23503 is the PostgreSQL code for a broken foreign key. The count of 2 after it shows that a
  // refused deletion takes nothing with it.
  await expect(remove()).rejects.toMatchObject({ code: '23503' })
  expect(await left()).toBe(2)
  await rows('delete from expenses where vehicle_id = $1', [car])
  await remove()
  expect(await left()).toBe(0)
})

// The cook has no right to edit, only to view and to keep to his own records, and still he may
// report an issue and change it later.
it('lets a cook report what is wrong with the premises, and leaves it his when others work on it', async () => {
  const cook = await makePerson(database, house, { equipment: ['can_view', 'scope_own_records'] })
  const colleague = await makePerson(database, house, { equipment: ['can_view'] })
  const id = randomUUID()
  await rows(
    `insert into facility_issues (id, organization_id, branch_id, title) values ($1, $2, $3, 'Cieknie rura')`,
    [id, house.organization, house.branch],
    cook,
  )
  // Returns the ids of the changed rows. A change that is not allowed raises no error here but
  // touches no row, so the colleague gets an empty list.
  const change = (columns: string, person: Claims) =>
    rows(`update facility_issues set ${columns} where id = $1 returning id`, [id], person)
  expect(await change(`priority = 'critical'`, colleague)).toEqual([])
  await change(`priority = 'high', status = 'resolved'`, owner)
  // The search finds 'Cieknie rura' by 'rura ciek': the words may come in another order, in small
  // letters and unfinished. The cook is still the reporter after the owner's change, and resolving
  // the issue has dated it.
  const [issue] = await rows<{ resolved_at: string | null }>(
    `select title, priority, status, category, reported_by, resolved_at is not null as is_dated
     from get_organization_facility_issues_paginated($1, p_search_query => 'rura ciek')`,
    [house.organization],
    cook,
  )
  expect(issue).toEqual({
    title: 'Cieknie rura',
    priority: 'high',
    status: 'resolved',
    category: 'other',
    reported_by: cook.uid,
    is_dated: true,
  })
  // Opening the issue again takes its date away.
  await change(`status = 'reported'`, cook)
  expect(await rows('select resolved_at from facility_issues where id = $1', [id])).toEqual([{ resolved_at: null }])
})
