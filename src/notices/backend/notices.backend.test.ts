import { randomUUID } from 'node:crypto'
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest'
import { type Run, service } from '#backend/database/database'
import { readSettings } from '#backend/settings'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import approve from './functions/wa-approve-pending'
import sampleGateway from './functions/wa-stand-in'
import sendNoticesJob from './jobs/send-notices'
import { SAMPLE_CREDENTIAL } from './gateway/sampleGateway'
import { standInFor } from './gateway/standIn'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
let credential: string
let gateway: ReturnType<typeof standInFor>
beforeAll(async () => void (database = await testDatabase()))
afterAll(() => database?.close())

const ask: Run = (sql, values) => database.run(service, sql, values)
async function add(table: string, row: Record<string, unknown>) {
  const columns = Object.keys(row).join(', ')
  const [made] = await ask<{ id: string }>(
    `insert into ${table} (${columns}) select ${columns} from json_populate_record(null::${table}, $1::json) returning id`,
    [JSON.stringify(row)],
  )
  return made!.id
}

beforeEach(async () => {
  house = await makeHouse(database)
  credential = SAMPLE_CREDENTIAL + randomUUID()
  gateway = standInFor(credential)
  for (const [key, value] of Object.entries({ wa_api_password: credential, wa_send_mode: 'auto' }))
    await add('app_settings', { organization_id: house.organization, key, value })
})
afterEach(() => ask('update wa_notifications set is_active = false'))

let phones = 600_000_001
async function hire() {
  const { uid } = await makePerson(database, house, {})
  phones += 2
  await ask(
    `insert into staff.employments (user_id, organization_id, phone) values ($1, $2, $3)
     on conflict (user_id, organization_id) do update set phone = excluded.phone`,
    [uid, house.organization, String(phones)],
  )
  return { uid, phone: `48${phones}` }
}

const clockIn = (uid: string, minutesAgo: number) =>
  ask(
    `insert into timesheets (organization_id, branch_id, user_id, clock_in, clocked_in_at)
     values ($1, $2, $3, (now() - $4 * interval '1 minute') at time zone 'Europe/Warsaw', now() - $4 * interval '1 minute')`,
    [house.organization, house.branch, uid, minutesAgo],
  )
const clockOut = (uid: string) =>
  ask(`update timesheets set clock_out = now() at time zone 'Europe/Warsaw' where user_id = $1`, [uid])

const notice = (change: Record<string, unknown> = {}) =>
  add('wa_notifications', {
    organization_id: house.organization,
    name: 'Standardy',
    notification_type: 'quality_standards',
    content: 'Uśmiech!',
    is_active: true,
    active_days: [],
    wa_account: '',
    branch_ids: [],
    branch_shift_config: {},
    active_since: new Date(Date.now() - 10 * 3600_000).toISOString(),
    ...change,
  })

const log = () => {}
const runJob = () => {
  const settings = readSettings({ DATA_FOLDER: '/nowhere', SECRET: 'x'.repeat(32) })
  const backend = { database, settings, log }
  return sendNoticesJob.work({ backend, run: ask, due: new Date() })
}
const received = () => gateway.history.map(({ phone, content }) => `${phone} ${content}`)

it('writes once to whoever is at work, whatever happens to the answers, the server and the shift', async () => {
  const [here, gone, entered] = [await hire(), await hire(), await hire()]
  await notice()
  await clockIn(here.uid, 70)
  await clockIn(gone.uid, 70)
  await clockOut(gone.uid)
  // hours entered by hand
  await ask(
    `insert into timesheets (organization_id, branch_id, user_id, clock_in)
     values ($1, $2, $3, (now() - interval '70 minutes') at time zone 'Europe/Warsaw')`,
    [house.organization, house.branch, entered.uid],
  )
  const passTime = () =>
    ask(`update wa_pending_messages set claimed_until = now() - interval '1 second' where claimed_until > now()`)

  gateway.mood.answers = 'never'
  await runJob()
  expect(received()).toEqual([])
  await passTime()
  gateway.mood.answers = 'late'
  await runJob()
  await ask(`update wa_pending_messages set tried_at = tried_at - interval '10 minutes'`)
  gateway.history[0]!.sent_at = new Date(Date.now() - 600_000).toISOString()
  // for a while not even its history can be read
  gateway.mood.isDown = true
  await passTime()
  await runJob()
  gateway.mood.isDown = false
  await passTime()
  await Promise.all([runJob(), runJob()])
  gateway.mood.answers = 'at once'
  await passTime()
  await runJob()
  await runJob()
  expect(received()).toEqual([`${here.phone} Uśmiech!`])

  // back from a break, he has not begun anew
  await clockOut(here.uid)
  await clockIn(here.uid, 0)
  await ask(`update wa_pending_messages set due_at = now()`)
  await runJob()
  expect(received()).toHaveLength(1)
})

it('lets a refused message wait, and sends nothing when the shift is over or the employee has left', async () => {
  const [kept, left] = [await hire(), await hire()]
  await notice()
  await clockIn(kept.uid, 70)
  await clockIn(left.uid, 70)
  gateway.mood.refuses = true
  await runJob()
  gateway.mood.refuses = false
  await ask(`update staff.employments set employment_status = 'inactive' where user_id = $1`, [left.uid])
  await ask('update wa_pending_messages set claimed_until = null')
  await runJob()
  expect(received()).toEqual([`${kept.phone} Uśmiech!`])
})

it('tells by the schedule who begins where no time clock is used, but not an absence or the half after midnight', async () => {
  const [worker, sick, taker] = [await hire(), await hire(), await hire()]
  await notice()
  const shift = {
    organization_id: house.organization,
    branch_id: house.branch,
    schedule_type: 'work',
    break_minutes: 0,
    status: 'scheduled',
  }
  const [clock] = await ask<{ day: string; before: string; later: string }>(
    `select to_char(wall - interval '2 hours', 'YYYY-MM-DD') as day, to_char(wall - interval '2 hours', 'HH24:MI') as before,
       to_char(wall + interval '3 hours', 'HH24:MI') as later from (select now() at time zone 'Europe/Warsaw' as wall) now`,
  )
  const hours = { date: clock!.day, start_time: clock!.before, end_time: clock!.later }
  await add('schedules', { ...shift, ...hours, user_id: worker.uid })
  await add('schedules', { ...shift, ...hours, user_id: sick.uid, schedule_type: 'sick_leave' })
  const given = await add('schedules', { ...shift, ...hours, user_id: sick.uid })
  await ask('update schedules set user_id = $2 where id = $1', [given, taker.uid])
  await runJob()
  expect(received().toSorted()).toEqual([`${worker.phone} Uśmiech!`, `${taker.phone} Uśmiech!`].toSorted())
})

it.each([
  ['08:00', undefined, 'day'],
  ['21:59', undefined, 'day'],
  ['22:00', undefined, 'night'],
  ['01:30', undefined, 'night'],
  ['05:00', undefined, 'day'],
  ['01:30', { day_start: '18:00', day_end: '02:00' }, 'day'],
  ['04:00', { day_start: '18:00', day_end: '02:00' }, 'night'],
])('a shift from %s with the hours %j is a %s shift', async (time, hours, kind) => {
  const [row] = await ask(
    `select kind from access.turn_of_shift(('2027-07-05 ' || $1)::timestamp at time zone 'Europe/Warsaw', $2)`,
    [time, hours ?? null],
  )
  expect(row).toEqual({ kind })
})

it('asks one of those who work side by side to count, also after he has left, and who is alone for most of an hour', async () => {
  const [first, beside, alone] = [await hire(), await hire(), await hire()]
  await add('inventory_products', {
    organization_id: house.organization,
    branch_id: house.branch,
    name: 'Mąka',
    unit: 'kg',
    is_active: true,
    current_quantity: 4,
  })
  await notice({ notification_type: 'inventory' })
  await clockIn(first.uid, 300)
  await clockIn(beside.uid, 200)
  await runJob()
  await clockOut(first.uid)
  await runJob()
  expect(received()).toEqual([`${first.phone} Policz proszę na tej zmianie:\n- Mąka (kg)`])

  await ask(
    `update timesheets set clock_out = (now() - interval '80 minutes') at time zone 'Europe/Warsaw' where branch_id = $1`,
    [house.branch],
  )
  await clockIn(alone.uid, 100)
  await runJob()
  expect(received()).toHaveLength(2)
})

it('tells of a delivery whoever can be reached, and the next one when he has left before it went out', async () => {
  const [silent, gone, here] = [await hire(), await hire(), await hire()]
  await ask('update staff.employments set phone = null where user_id = $1', [silent.uid])
  await ask(`update app_settings set value = 'preview' where key = 'wa_send_mode' and organization_id = $1`, [
    house.organization,
  ])
  const seller = await makeHouse(database)
  await ask(
    `insert into inter_org_orders (order_number, order_type, seller_org_id, buyer_org_id, status, delivery_branch_id, expected_delivery_date)
     values ('1', 'purchase_order', $1, $2, 'confirmed', $3, (now() at time zone 'Europe/Warsaw')::date)`,
    [seller.organization, house.organization, house.branch],
  )
  await notice({ notification_type: 'delivery', content: 'Przyjedzie mąka' })
  for (const [index, { uid }] of [silent, gone, here].entries()) await clockIn(uid, 60 - index)
  const waiting = async () => {
    await runJob()
    return ask(`select phone from wa_pending_messages where status = 'pending' and organization_id = $1`, [
      house.organization,
    ])
  }
  const isEarly = Number(new Date().toLocaleString('pl', { timeZone: 'Europe/Warsaw', hour: 'numeric' })) < 8
  expect(await waiting()).toEqual(isEarly ? [] : [{ phone: gone.phone }])
  await clockOut(gone.uid)
  await waiting()
  expect(await waiting()).toEqual(isEarly ? [] : [{ phone: here.phone }])
})

it('keeps yesterday’s message from somebody who has begun anew', async () => {
  const worker = await hire()
  await notice()
  await clockIn(worker.uid, 70)
  gateway.mood.refuses = true
  await runJob()
  gateway.mood.refuses = false
  await ask(
    `update wa_pending_messages set shift_began_at = shift_began_at - interval '1 day', occasion = 'yesterday', claimed_until = null
     where organization_id = $1`,
    [house.organization],
  )
  await runJob()
  expect(received()).toEqual([`${worker.phone} Uśmiech!`])
})

it('sends an approved message once although two approve it; what the gateway refuses waits on', async () => {
  const worker = await hire()
  await notice()
  await ask(`update app_settings set value = 'preview' where key = 'wa_send_mode' and organization_id = $1`, [
    house.organization,
  ])
  await clockIn(worker.uid, 70)
  await runJob()
  expect(received()).toEqual([])
  const find = () =>
    ask<{ id: string; error: string | null }>(
      `select id, error from wa_pending_messages where status = 'pending' and organization_id = $1`,
      [house.organization],
    )
  const message_ids = (await find()).map(({ id }) => id)
  const operator = await makePerson(database, house, 'admin')
  const decide = (action: string) => {
    if (approve.kind !== 'call') throw new Error('no call')
    const run: Run = (sql, values) => database.run(operator, sql, values)
    const settings = readSettings({ DATA_FOLDER: '/nowhere', SECRET: 'x'.repeat(32) })
    return approve.work({ message_ids, action } as never, { backend: { database, settings, log }, run } as never)
  }
  await expect(decide('approve')).rejects.toThrow('Nie masz do tego uprawnień')
  await ask(`update user_roles set role = 'super_admin' where user_id = $1`, [operator.uid])

  gateway.mood.refuses = true
  await expect(decide('approve')).rejects.toThrow('Slow down')
  expect(await find()).toEqual([{ id: message_ids[0], error: expect.stringContaining('Slow down') }])
  gateway.mood.refuses = false
  const sent = (await Promise.all([decide('approve'), decide('approve'), runJob()])).slice(0, 2) as { sent: number }[]
  expect(sent.reduce((sum, each) => sum + each.sent, 0)).toBeLessThanOrEqual(1)
  expect(received()).toEqual([`${worker.phone} Uśmiech!`])
})

it('opens the sample’s gateway to nobody without its credential', async () => {
  const askFor = async (authorization: string) => {
    if (sampleGateway.kind !== 'hook') throw new Error('no hook')
    const request = {
      method: 'GET',
      url: new URL('http://x/wa-stand-in?path=/stats'),
      headers: new Headers({ authorization }),
    }
    const answer = await sampleGateway.work(new Uint8Array(), { backend: { database }, request } as never)
    return (answer as Response).status
  }
  expect(await askFor(`Bearer ${credential}`)).toBe(200)
  await expect(askFor(`Bearer ${SAMPLE_CREDENTIAL}${randomUUID()}`)).rejects.toMatchObject({ status: 401 })
})

it('asks for each product once before any comes round again', async () => {
  const products = Array.from({ length: 5 }, (_, index) => `Produkt ${index}`)
  for (const name of products)
    await add('inventory_products', {
      organization_id: house.organization,
      branch_id: house.branch,
      name,
      unit: 'kg',
      is_active: true,
      current_quantity: 4,
    })
  const id = await notice({ notification_type: 'inventory', inventory_config: { products_per_shift: 2 } })
  const asked = async () => {
    const [row] = await ask<{ text: string }>(
      'select access.products_to_count(notice, $2) as text from wa_notifications notice where id = $1',
      [id, house.branch],
    )
    return row!.text.match(/Produkt \d/g)!
  }
  const [first, second, third] = [await asked(), await asked(), await asked()]
  expect(new Set([...first, ...second, ...third]).size).toBe(5)
  expect(new Set(third).size).toBe(2)
})
