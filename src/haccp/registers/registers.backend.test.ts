/*
 * Tries the registers' rules on a database with two organisations, which is set up once and shared
 * by the tests. `ask` runs SQL as `service` to prepare rows and read the outcome, while `as` gives
 * a client that acts with one person's rights. Rows are not cleared between tests, so a new test
 * must pick out its own, by id, title or period.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { dayAfter, getPolishToday } from '@/core/dates'
import overdueCoolings from '../backend/jobs/overdue-coolings'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
// If the set-up fails, `house` is still undefined, and `?.` keeps a second error from covering the
// first.
afterAll(() => house?.close())

const ask = <Row = Record<string, unknown>>(sql: string) => house.backend.database.run<Row>(service, sql, [])

async function as(person: Person) {
  return createData(await house.connection(person))
}

it('lists the deliveries of whole days as they are in Poland, and how many there are', async () => {
  const { organization, branch } = house.north
  // In June Warsaw is two hours ahead of UTC, so 12 June runs from 22:00Z on the 11th until 22:00Z
  // on the 12th. The four deliveries stand on both sides of these two bounds, and only the middle
  // two belong to the day.
  await ask(`
    insert into haccp_delivery_controls (organization_id, branch_id, supplier_name, delivery_date)
    select '${organization}', '${branch}', at, at::timestamptz from unnest(array[
      '2026-06-11 21:59Z', '2026-06-11 22:00Z', '2026-06-12 21:59Z', '2026-06-12 22:00Z']) at`)
  const cook = await as(await house.north.employee({ haccp: ['can_view'] }))
  const { data } = await cook.call('get_haccp_delivery_controls_paginated', {
    p_branch_id: branch,
    p_limit: 1,
    p_offset: 0,
    p_date_from: '2026-06-12',
    p_date_to: '2026-06-12',
  })
  // The page holds one delivery, the later of the two, while `total_count` counts all that match.
  expect(data).toMatchObject([{ supplier_name: '2026-06-12 21:59Z', total_count: 2 }])
})

it('lets whoever corrects a record tell of it, and takes the alerts of a deleted delivery along', async () => {
  const { organization, branch } = house.north
  const [control] = await ask<{ id: string }>(`
    insert into haccp_delivery_controls (organization_id, branch_id, supplier_name)
    values ('${organization}', '${branch}', 'Latteria') returning id`)
  const cook = await as(await house.north.employee({ haccp: ['can_view', 'can_edit', 'can_delete'] }))
  // Both alerts carry the delivery's id and differ only in the table they name. The person has no
  // right to create, so the inserts rest on the other rights.
  const tell = (source_table: string) =>
    cook.from('haccp_alerts').insert({
      organization_id: organization,
      alert_type: 'temperature',
      title: source_table,
      source_table,
      source_id: control!.id,
    })
  expect((await tell('haccp_delivery_controls')).error).toBeNull()
  expect((await tell('haccp_cooling_records')).error).toBeNull()
  expect((await cook.from('haccp_delivery_controls').delete().eq('id', control!.id)).error).toBeNull()
  // The alert that names the other table stays, which shows that an alert is matched by table and
  // id together.
  expect(await ask(`select title from haccp_alerts where source_id = '${control!.id}'`)).toEqual([
    { title: 'haccp_cooling_records' },
  ])
})

it('keeps when and where a record was made, and names who corrected it last', async () => {
  const { organization, branch } = house.north
  const [record] = await ask<{ id: string }>(`
    insert into haccp_waste_records (organization_id, branch_id, product_name, waste_type, quantity, unit, reason)
    values ('${organization}', '${branch}', 'Rukola', 'other', 1, 'kg', 'other') returning id`)
  const person = await house.north.employee({ haccp: ['can_view', 'can_edit'] })
  const cook = await as(person)
  const change = async (changes: object) =>
    (await cook.from('haccp_waste_records').update(changes).eq('id', record!.id)).error?.code
  // 42501 is PostgreSQL's code for insufficient privilege.
  expect(await change({ record_date: '2026-01-01T00:00:00Z' })).toBe('42501')
  // This is the branch the record already has, so the refusal comes from writing the column at
  // all, not from a changed value.
  expect(await change({ branch_id: branch })).toBe('42501')
  expect(await change({ quantity: 2 })).toBeUndefined()
  // The record was inserted without `recorded_by`; the one accepted change put the person's id
  // there.
  expect(await ask(`select recorded_by, quantity from haccp_waste_records where id = '${record!.id}'`)).toEqual([
    { recorded_by: person.uid, quantity: 2 },
  ])
})

it('a deleted contractor stays named on the waste he took, in the name of who recorded it', async () => {
  const { organization, branch, admin } = house.north
  const cook = await house.north.employee({ haccp: ['can_view'] })
  // Makes the contractor and his waste record in one statement. `disposal_company` is left out, so
  // the name found there later must come from the deletion.
  const [record] = await ask<{ id: string }>(`
    with collector as (
      insert into contractors (organization_id, company_name) values ('${organization}', 'EkoOlej') returning id)
    insert into haccp_waste_records (organization_id, branch_id, contractor_id, recorded_by)
    select '${organization}', '${branch}', id, '${cook.uid}' from collector returning id`)
  const deleted = await (await as(admin)).from('contractors').delete().eq('company_name', 'EkoOlej')
  expect(deleted.error).toBeNull()
  // The admin deletes the contractor, yet `recorded_by` still names the cook: emptying the link
  // does not count as a correction.
  expect(
    await ask(
      `select contractor_id, disposal_company, recorded_by from haccp_waste_records where id = '${record!.id}'`,
    ),
  ).toEqual([{ contractor_id: null, disposal_company: 'EkoOlej', recorded_by: cook.uid }])
})

it('tells once of a cooling whose time is over without a temperature', async () => {
  const { organization, branch } = house.north
  // Each cooling may take 90 minutes. "late" began 91 minutes ago without a final temperature,
  // "running" has a minute left, and "over" is past its time but was measured at 3 degrees, so
  // only the first is due an alert. The start is written as Warsaw wall-clock time, hence the
  // conversion of `now()`.
  await ask(`
    insert into haccp_cooling_records (organization_id, branch_id, product_name, initial_temperature, final_temperature,
      start_time, cooling_method, max_cooling_time_minutes)
    select '${organization}', '${branch}', name, 80, final, (now() at time zone 'Europe/Warsaw') - ago, 'ice_bath', 90
    from (values ('late', null, interval '91 minutes'), ('running', null, interval '89 minutes'),
      ('over', 3, interval '91 minutes')) coolings (name, final, ago)`)
  const work = () =>
    overdueCoolings.work({
      backend: house.backend,
      run: (sql, values = []) => house.backend.database.run(service, sql, values),
      due: new Date(),
    })
  // The second run finds the same late cooling again and must not add another alert.
  await work()
  await work()
  expect(await ask(`select title from haccp_alerts where title like 'Czas%'`)).toEqual([
    { title: 'Czas chłodzenia minął: late' },
  ])
})

it('a new check tells how its station is, also by somebody who may not change stations', async () => {
  const { organization, branch } = house.north
  const [station] = await house.backend.database.run<{ id: string }>(
    service,
    `insert into haccp_ddd_stations (organization_id, station_number, location) values ($1, '1', 'Magazyn') returning id`,
    [organization],
  )
  // The cook may add checks but not edit, so a changed station below cannot come from rights of
  // his own; the chief is there for the correction.
  const cook = await as(await house.north.employee({ haccp: ['can_view', 'can_create'] }))
  const chief = await as(await house.north.employee({ haccp: ['can_view', 'can_edit'] }))
  const check = (id: string, station_condition: 'good' | 'missing') =>
    cook
      .from('haccp_ddd_station_checks')
      .insert({ id, organization_id: organization, branch_id: branch, station_id: station!.id, station_condition })
  // `single()` gives data only when exactly one station is visible, so another station in this
  // organisation would break the test.
  const now = async () =>
    (await cook.from('haccp_ddd_stations').select(['status', 'last_check_date', 'next_check_date']).single()).data
  // The ids are made here so that the first check can be found again for its correction.
  const [first, second] = [crypto.randomUUID(), crypto.randomUUID()]
  const today = getPolishToday()

  expect((await check(first, 'missing')).error).toBeNull()
  // A missing station needs service, and its next check falls 30 days after this one.
  expect(await now()).toEqual({ status: 'needs_service', last_check_date: today, next_check_date: dayAfter(today, 30) })
  expect((await check(second, 'good')).error).toBeNull()
  expect((await now())?.status).toBe('active')

  // The corrected check is the earlier of the two, so the station keeps the status that the later
  // one gave it, though "damaged" is now on record.
  const corrected = await chief
    .from('haccp_ddd_station_checks')
    .update({ station_condition: 'damaged' })
    .eq('id', first)
  expect(corrected.error).toBeNull()
  expect((await now())?.status).toBe('active')
})
