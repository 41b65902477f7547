/*
 * Tests what the database, the sensor address and the job for silent sensors do with temperatures.
 * All tests share one house with two organisations: the cook works in north, and south plays the
 * stranger. People's statements go through as, so their permissions count, while seed and the
 * service role do what people may not, such as moving readings into the past instead of waiting.
 * Tests add their own devices, so they do not disturb each other.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import silentSensors from '../backend/jobs/silent-sensors'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cook: Person
beforeAll(async () => {
  house = await twoOrganisations()
  cook = await house.north.employee({ haccp: ['can_view', 'can_create', 'can_edit', 'can_delete'] })
})
// The house is undefined if setting it up failed; the question mark keeps a second error from
// covering the first.
afterAll(() => house?.close())

const as = (person: Person, sql: string, values: unknown[] = []) =>
  house.backend.database.run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql, values as string[])

/**
 * The varying properties travel as one JSON value, in which a key left out reads as null: no type
 * becomes a fridge, no sensor stays null. A refusal by the database rejects the promise, which
 * some tests wait for.
 */
async function addDevice(person: Person, place: typeof house.north, device: object): Promise<string> {
  const [made] = await as(
    person,
    `insert into haccp_cooling_devices (organization_id, branch_id, name, location, device_type, min_temp, max_temp,
       blebox_device_id)
     select $1, $2, 'Fridge', 'Kitchen', coalesce(d->>'type', 'fridge'), (d->>'min')::numeric, (d->>'max')::numeric,
       d->>'sensor' from (select $3::jsonb d) given returning id`,
    [place.organization, place.branch, JSON.stringify(device)],
  )
  return String(made!.id)
}
/**
 * The id is made here because alerts point to their reading by it, so a test can look for them
 * afterwards.
 */
async function measure(device: string, temperature: number): Promise<string> {
  const id = randomUUID()
  await as(cook, 'insert into haccp_temperature_readings (id, device_id, temperature) values ($1, $2, $3)', [
    id,
    device,
    temperature,
  ])
  return id
}
/**
 * The source of an alert is a reading's id, or a device's id where its sensor fell silent. No
 * alert gives an empty list.
 */
const alertsOf = async (reading: string) =>
  (await as(cook, 'select severity from haccp_alerts where source_id = $1', [reading])).map(({ severity }) => severity)

it('raises an alert with a reading out of range, a critical one beyond five degrees', async () => {
  const fridge = await addDevice(cook, house.north, { min: 2, max: 6 })
  const freezer = await addDevice(cook, house.north, { type: 'freezer', min: -25, max: -18 })
  // The bounds themselves are still good, and exactly five degrees beyond is still a warning: 6 +
  // 5 = 11 and 2 - 5 = -3. For the freezer the limit is -18 + 5 = -13, so -12.5 is critical.
  const cases = [
    [fridge, 6, []],
    [fridge, 6.1, ['warning']],
    [fridge, 11, ['warning']],
    [fridge, 11.1, ['critical']],
    [fridge, -3, ['warning']],
    [fridge, -3.1, ['critical']],
    [freezer, -17, ['warning']],
    [freezer, -12.5, ['critical']],
  ] as const
  for (const [device, temperature, alerts] of cases)
    expect(await alertsOf(await measure(device, temperature)), String(temperature)).toEqual(alerts)
})

it('keeps an alert that was raised whatever is corrected, and raises one when a correction leaves the range', async () => {
  const device = await addDevice(cook, house.north, { min: 2, max: 6 })
  // Gives the reading's own mark and the severities of its alerts after the correction, as the two
  // have to agree.
  const correct = async (id: string, temperature: number) => {
    await as(cook, 'update haccp_temperature_readings set temperature = $2 where id = $1', [id, temperature])
    const [row] = await as(cook, 'select is_alert from haccp_temperature_readings where id = $1', [id])
    return [row!.is_alert, await alertsOf(id)]
  }
  expect(await correct(await measure(device, 9), 4)).toEqual([true, ['warning']])
  const [good, open] = [
    await measure(device, 4),
    'select alert_acknowledged from haccp_temperature_readings where id = $1',
  ]
  // A good reading is acknowledged first, so that the correction to 9 has something to take back.
  await as(cook, 'update haccp_temperature_readings set alert_acknowledged = true where id = $1', [good])
  expect(await correct(good, 9)).toEqual([true, ['warning']])
  // nobody has answered it before there was one
  expect(await as(cook, open, [good])).toEqual([{ alert_acknowledged: false }])
  // Code 42501 is PostgreSQL's refusal for lack of privilege: even the cook, who may edit, cannot
  // move a reading in time.
  await expect(
    as(cook, `update haccp_temperature_readings set reading_time = now() - interval '1 day' where device_id = $1`, [
      device,
    ]),
  ).rejects.toMatchObject({ code: '42501' })
})

it('lets whoever sees an alert answer it, in his own name and for good', async () => {
  const viewer = await house.north.employee({ haccp: ['can_view'] })
  const id = await measure(await addDevice(cook, house.north, { min: 2, max: 6 }), 9)
  // words without a name would become those of whoever answers next
  await expect(
    as(viewer, `update haccp_temperature_readings set corrective_action = 'x' where id = $1`, [id]),
  ).rejects.toMatchObject({ code: '42501' })
  // The viewer hands in the cook's uid, yet his own must be stored: the name comes from whoever is
  // signed in, not from the statement.
  await as(
    viewer,
    `update haccp_temperature_readings set alert_acknowledged = true, alert_acknowledged_by = $2, corrective_action = 'x'
     where id = $1`,
    [id, cook.uid],
  )
  expect(await as(cook, 'select alert_acknowledged_by from haccp_temperature_readings where id = $1', [id])).toEqual([
    { alert_acknowledged_by: viewer.uid },
  ])
  // The viewer may answer but not change a temperature, and once words are there even the cook
  // with can_edit cannot replace them.
  for (const [person, change] of [
    [viewer, 'temperature = 4'],
    [cook, `corrective_action = 'y'`],
  ] as const)
    await expect(
      as(person, `update haccp_temperature_readings set ${change} where id = $1`, [id]),
      change,
    ).rejects.toMatchObject({ code: '42501' })
})

it('settles a reading and its alert together, also where the first has only confirmed it', async () => {
  const device = await addDevice(cook, house.north, { min: 2, max: 6 })
  const boss = await house.north.employee({ haccp: ['can_view', 'can_edit'] })
  // The first three values come from the alert and the last three from the reading, in the order
  // of the select, so both halves of an expected list should tell the same.
  const settled = async (id: string) => {
    const found = `select is_resolved, resolution_notes, resolved_by, alert_acknowledged, corrective_action,
        alert_acknowledged_by
      from haccp_alerts join haccp_temperature_readings reading on source_id = reading.id where reading.id = $1`
    return Object.values((await as(cook, found, [id]))[0]!)
  }
  const confirmed = await measure(device, 9)
  await as(cook, 'update haccp_temperature_readings set alert_acknowledged = true where id = $1', [confirmed])
  expect(await settled(confirmed)).toEqual([true, null, cook.uid, true, null, cook.uid])
  // The reading was confirmed without words, so somebody else may still add them; both sides then
  // take over the words and the name of the boss.
  await as(boss, `update haccp_temperature_readings set corrective_action = 'moved' where id = $1`, [confirmed])
  expect(await settled(confirmed)).toEqual([true, 'moved', boss.uid, true, 'moved', boss.uid])

  // The other way round: resolving the alert has to fill in the answer on the reading.
  const resolved = await measure(device, 9)
  await as(boss, `update haccp_alerts set is_resolved = true, resolution_notes = 'thrown away' where source_id = $1`, [
    resolved,
  ])
  expect(await settled(resolved)).toEqual([true, 'thrown away', boss.uid, true, 'thrown away', boss.uid])
})

it('takes readings and their alerts away with a device', async () => {
  const device = await addDevice(cook, house.north, { min: 2, max: 6 })
  // The second device has a warm reading too, which shows that the deletion takes only what
  // belongs to the first.
  const [warm, other] = [
    await measure(device, 9),
    await measure(await addDevice(cook, house.north, { min: 2, max: 6 }), 9),
  ]
  await as(cook, 'delete from haccp_cooling_devices where id = $1', [device])
  expect([await alertsOf(warm), await alertsOf(other)]).toEqual([[], ['warning']])
})

it('lets a sensor feed one device, as often as that asks, and tells strangers nothing', async () => {
  const application = createApplication(house.backend)
  // Calls the address as a sensor would, with nobody signed in. Status and text are both returned
  // because the answer has to be the same whether or not the temperature was kept.
  const push = async (identifier: string, temperature: string) => {
    const answer = await application.request(`/blebox_proxy.php?b=${identifier}&t=${temperature}`)
    return [answer.status, await answer.text()]
  }
  const thermometer = { min: 2, max: 6, sensor: '4a1f9c07d2b8' }
  const elsewhere = await addDevice(house.south.admin, house.south, { min: 2, max: 6 })
  const device = await addDevice(cook, house.north, thermometer)
  // Code 23505 is a broken unique constraint: within one organisation a second device cannot take
  // the same sensor.
  await expect(addDevice(cook, house.north, thermometer)).rejects.toMatchObject({ code: '23505' })
  // a refusal would tell another company that the thermometer exists
  await as(house.south.admin, 'update haccp_cooling_devices set blebox_device_id = $1 where id = $2', [
    thermometer.sensor,
    elsewhere,
  ])

  const kept = () =>
    as(
      cook,
      `select temperature::float as t, is_alert, recorded_by from haccp_temperature_readings where device_id = $1
       order by reading_time`,
      [device],
    )
  // Only 5.25 is kept. The first value is no number, the 4 after it comes too soon, the next
  // identifier belongs to no device, and %00 is a zero byte, which PostgreSQL cannot hold in text.
  for (const [identifier, temperature] of [
    ['4a1f9c07d2b8', '{sensors.0.temperature_c}'],
    ['4a1f9c07d2b8', '5.25'],
    ['4a1f9c07d2b8', '4'],
    ['000000000000', '4'],
    ['%00', '4'],
  ] as const)
    expect(await push(identifier, temperature)).toEqual([204, ''])
  expect(await kept()).toEqual([{ t: 5.25, is_alert: false, recorded_by: null }])

  // After 61 minutes the sensor's next reading is due. The cook's 5 comes in between and must not
  // use up that turn, so the 4 is kept as well.
  await house.seed(`update haccp_temperature_readings set reading_time = now() - interval '61 minutes'
    where device_id = '${device}'`)
  await measure(device, 5)
  await push('4a1f9c07d2b8', '4')
  expect((await kept()).map(({ t }) => t)).toEqual([5.25, 5, 4])
  // South's device was given the same identifier without an error, but none of the temperatures
  // may reach it.
  expect(
    await as(house.south.admin, 'select id from haccp_temperature_readings where device_id = $1', [elsewhere]),
  ).toEqual([])
})

it('tells of a dead freezer within the hour, and of no fridge that defrosts', async () => {
  const device = await addDevice(cook, house.north, { type: 'freezer', min: -25, max: -18, sensor: 'deadfreezer1' })
  /** The sensor speaks after so many minutes. */
  const hear = async (...said: [minutes: number, temperature: number][]) => {
    for (const [minutes, temperature] of said) {
      await house.seed(`
        update haccp_temperature_readings set reading_time = reading_time - interval '${minutes} minutes'
          where device_id = '${device}';
        update haccp_sensor_signals set heard_at = heard_at - interval '${minutes} minutes',
          out_since = out_since - interval '${minutes} minutes' where device_id = '${device}'`)
      await house.backend.database.run(service, `select keep_sensor_temperature('deadfreezer1', ${temperature})`, [])
    }
    const kept = await as(
      cook,
      `select temperature::int t from haccp_temperature_readings where device_id = $1 order by reading_time`,
      [device],
    )
    return kept.map(({ t }) => t)
  }
  // it was warm when the thermometer was put in
  expect(await hear([0, 20], [5, -20])).toEqual([-20])
  // defrosting when the next one is due: the good one after it takes its place
  expect(await hear([50, -21], [10, -9], [5, -8], [5, -9], [5, -19])).toEqual([-20, -19])
  // Six signals five minutes apart, from -9 up to -4. With the -10 sent before them, the fifth
  // comes 25 minutes after the freezer left its range and keeps nothing yet; the sixth, at 30
  // minutes, is kept as -4.
  const dead: [number, number][] = [1, 2, 3, 4, 5, 6].map((step) => [5, -10 + step])
  expect(await hear([5, -10], ...dead.slice(0, 5))).toEqual([-20, -19])
  expect(await hear(dead[5]!, [5, -3])).toEqual([-20, -19, -4])
  // Counted from the kept -4, the -20 comes after 35 minutes and is too early, the -21 after 65
  // and is kept.
  expect(await hear([30, -20], [30, -21])).toEqual([-20, -19, -4, -21])
  // a sensor that speaks once a day is not waited for
  expect(await hear([1440, -20], [1440, -5])).toEqual([-20, -19, -4, -21, -20, -5])
})

it('draws a long time in few pieces without losing what was out of range', async () => {
  const device = await addDevice(cook, house.north, { min: 2, max: 6 })
  // 2000 hours are about 83 days, so all fit into the 90 asked for. Only hour 777 is out of range,
  // and thresholds and mark are written out with each row.
  await house.seed(`insert into haccp_temperature_readings
      (id, organization_id, branch_id, device_id, temperature, min_threshold, max_threshold, is_alert, reading_time)
    select gen_random_uuid(), '${house.north.organization}', '${house.north.branch}', '${device}',
      case hour when 777 then 12 else 4 end, 2, 6, hour = 777, now() - hour * interval '1 hour'
    from generate_series(1, 2000) hour`)
  const [curve] = await as(
    cook,
    `select temperatures, open_alerts, out_since from get_haccp_temperature_curves($1, now() - interval '90 days', now(), 50, $2)`,
    [house.north.branch, device],
  )
  const drawn = curve!.temperatures as number[]
  // The 2000 readings must shrink to fewer than 60 while the single 12 survives, exactly once.
  expect([drawn.length < 60, drawn.filter((t) => t === 12).length]).toEqual([true, 1])
  // The alert of hour 777 is still open, but the newest reading is 4, so the device is not out
  // now.
  expect(curve).toMatchObject({ open_alerts: 1, out_since: null })
})

it('gives the readings of a branch or a device in pages with the number of all, and strangers none', async () => {
  const device = await addDevice(cook, house.north, { min: 2, max: 6 })
  // The readings lie more than 400 days back and the query ends at 399, which keeps out those
  // other tests leave in the same branch. Each temperature equals its minute, so a higher one is
  // older.
  await house.seed(`insert into haccp_temperature_readings
      (id, organization_id, branch_id, device_id, temperature, reading_time)
    select gen_random_uuid(), '${house.north.organization}', '${house.north.branch}', '${device}', minute,
      now() - interval '400 days' - minute * interval '1 minute' from generate_series(1, 45) minute`)
  const pageOf = (person: Person, of: string | null) =>
    as(
      person,
      `select temperature::int, total_count::int from get_haccp_temperature_readings_paginated($1, 20, 40, null,
         now() - interval '399 days', $2)`,
      [house.north.branch, of],
    )
  // Pages of 20 from the newest on: after skipping 40 of the 45, the five oldest remain, and the
  // total still counts all.
  const last = [41, 42, 43, 44, 45].map((temperature) => ({ temperature, total_count: 45 }))
  expect([await pageOf(cook, device), await pageOf(cook, null)]).toEqual([last, last])
  expect(await pageOf(house.south.admin, device)).toEqual([])
})

it('tells once of a sensor that has been silent for an hour, and again after it has spoken', async () => {
  const device = await addDevice(cook, house.north, { min: 2, max: 6, sensor: 'silentfridge' })
  const run = <Row>(sql: string, values: readonly unknown[] = []) =>
    house.backend.database.run<Row>(service, sql, values as string[])
  const speak = () => run(`select keep_sensor_temperature('silentfridge', 4)`)
  // No clock is moved here: the job is called once for every five minutes, so an hour is twelve
  // calls. The result counts all alerts of the device so far.
  const alertsAfter = async (minutes: number) => {
    for (let passed = 0; passed < minutes; passed += 5)
      await silentSensors.work({ backend: house.backend, run: run as never, due: new Date() })
    return (await alertsOf(device)).length
  }
  const lastMessage = async () =>
    (
      await run<{ message: string }>(
        `select message from haccp_alerts where source_id = '${device}' order by created_at desc limit 1`,
      )
    )[0]!.message
  // also of one that was set up wrongly
  expect(await alertsAfter(55)).toBe(0)
  expect(await alertsAfter(5)).toBe(1)
  expect(await lastMessage()).toContain('Nic jeszcze nie przyszło')
  // Another 24 calls in the same silence must not repeat the alert.
  expect(await alertsAfter(120)).toBe(1)
  // One signal ends the silence, so the next twelve calls without another raise a second alert,
  // now with a different message.
  await speak()
  expect(await alertsAfter(60)).toBe(2)
  expect(await lastMessage()).toContain('Ostatni przyszedł')
  // A new identifier starts the wait afresh, though nothing was heard since the last alert.
  await run(`update haccp_cooling_devices set blebox_device_id = 'mistyped' where id = '${device}'`)
  expect(await alertsAfter(60)).toBe(3)
})
