/*
 * Runs the whole path of a notice against a test database and a played gateway: people clock in,
 * the job plans and sends, and the gateway's history shows who was told. Before each test there is
 * a new organisation with its own credential, hence an empty gateway. Time is not waited for: the
 * tests move stored times back, or let a claim run out, and then run the job again. Losing
 * answers, refusing and failing are switched on through the gateway's mood, and several tests run
 * jobs or approvals side by side to show that a message still goes out once.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest'
import { type Run, service } from '#backend/database/database'
import { readSettings } from '#backend/settings'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import approve from './functions/wa-approve-pending'
import password from './functions/wa-gateway-password'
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

/**
 * Works with the rights of the service; `decide` is the place that works as a person.
 */
const ask: Run = (sql, values) => database.run(service, sql, values)
async function add(table: string, row: Record<string, unknown>) {
  const columns = Object.keys(row).join(', ')
  // Postgres turns the JSON values into the column types. Just the given columns are named, so the
  // others get their defaults and not null.
  const [made] = await ask<{ id: string }>(
    `insert into ${table} (${columns}) select ${columns} from json_populate_record(null::${table}, $1::json) returning id`,
    [JSON.stringify(row)],
  )
  return made!.id
}

beforeEach(async () => {
  house = await makeHouse(database)
  credential = SAMPLE_CREDENTIAL + randomUUID()
  // Makes the gateway known under this credential, and the setting below points the organisation
  // to it.
  gateway = standInFor(credential)
  for (const [key, value] of Object.entries({ wa_api_password: credential, wa_send_mode: 'auto' }))
    await add('app_settings', { organization_id: house.organization, key, value })
})
// The job works for all organisations at once, so a notice left active would go on being planned
// during later tests.
afterEach(() => ask('update wa_notifications set is_active = false'))

/**
 * Rises by 2 from an odd number, so no phone ends in 00, which the played gateway treats as having
 * no WhatsApp.
 */
let phones = 600_000_001
async function hire() {
  const { uid } = await makePerson(database, house, {})
  phones += 2
  // Works whether or not the person already has an employment in this house.
  await ask(
    `insert into staff.employments (user_id, organization_id, phone) values ($1, $2, $3)
     on conflict (user_id, organization_id) do update set phone = excluded.phone`,
    [uid, house.organization, String(phones)],
  )
  // With the country code, as the phone appears in the gateway's history.
  return { uid, phone: `48${phones}` }
}

/**
 * `clock_in` holds Warsaw wall time without a zone and `clocked_in_at` the true instant, so the
 * two are computed apart.
 */
const clockIn = (uid: string, minutesAgo: number) =>
  ask(
    `insert into timesheets (organization_id, branch_id, user_id, clock_in, clocked_in_at)
     values ($1, $2, $3, (now() - $4 * interval '1 minute') at time zone 'Europe/Warsaw', now() - $4 * interval '1 minute')`,
    [house.organization, house.branch, uid, minutesAgo],
  )
/**
 * Closes just the open timesheet; times of earlier shifts stay as they are.
 */
const clockOut = (uid: string) =>
  ask(`update timesheets set clock_out = now() at time zone 'Europe/Warsaw' where user_id = $1 and clock_out is null`, [
    uid,
  ])

/**
 * Active since ten hours ago, which is before the earliest clock-in of these tests, 300 minutes
 * back. A test overrides what it needs through `change`.
 */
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
/**
 * Calls the work of the job directly, so a test decides when a run happens and can start two at
 * once.
 */
const runJob = () => {
  const settings = readSettings({ DATA_FOLDER: '/nowhere', SECRET: 'x'.repeat(32) })
  const backend = { database, settings, log }
  return sendNoticesJob.work({ backend, run: ask, due: new Date() })
}
async function decide(operator: Awaited<ReturnType<typeof makePerson>>, message_ids: string[], action = 'approve') {
  if (approve.kind !== 'call') throw new Error('no call')
  // The statements run as the operator and not as the service, so the database applies that
  // person's rights.
  const run: Run = (sql, values) => database.run(operator, sql, values)
  const settings = readSettings({ DATA_FOLDER: '/nowhere', SECRET: 'x'.repeat(32) })
  return approve.work(
    { message_ids, action } as never,
    { backend: { database, settings, log }, run, requireUser: () => Promise.resolve(operator.uid) } as never,
  )
}
/**
 * Newest first, as the gateway keeps it. Tests with several receivers sort it before they compare.
 */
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
  // Lets claims run out at once, so that the next run takes up a message whose outcome is unknown.
  const passTime = () =>
    ask(`update wa_pending_messages set claimed_until = now() - interval '1 second' where claimed_until > now()`)

  // Nothing arrives and the sender sees a timeout, so the message stays claimed as one that may
  // have gone out.
  gateway.mood.answers = 'never'
  await runJob()
  expect(received()).toEqual([])
  await passTime()
  // This run first asks the gateway, learns that nothing was sent and frees the message. Then it
  // claims it again and sends it, but the answer is lost, so the history has the message while the
  // database does not know.
  gateway.mood.answers = 'late'
  await runJob()
  // Both the try and the gateway's entry move back ten minutes, so they still match although
  // neither is recent.
  await ask(`update wa_pending_messages set tried_at = tried_at - interval '10 minutes'`)
  gateway.history[0]!.sent_at = new Date(Date.now() - 600_000).toISOString()
  // for a while not even its history can be read
  gateway.mood.isDown = true
  await passTime()
  // The look into the history fails too. That must leave the message claimed, because sending it
  // unchecked could tell the person twice.
  await runJob()
  gateway.mood.isDown = false
  await passTime()
  // Two runs compete for the message. Whichever gets it finds it in the history and marks it as
  // sent without sending.
  await Promise.all([runJob(), runJob()])
  gateway.mood.answers = 'at once'
  await passTime()
  await runJob()
  await runJob()
  // One of three is told: the second had clocked out before the first run, and the hours of the
  // third have no `clocked_in_at`.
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
  // A refusal sets the message aside for five minutes; clearing the claim spares the test that
  // wait.
  await ask('update wa_pending_messages set claimed_until = null')
  await runJob()
  // The message to the second person was already written when he left, so this shows that he is
  // checked again before sending.
  expect(received()).toEqual([`${kept.phone} Uśmiech!`])
})

it('tells by the schedule who begins where no time clock is used, but not an absence or the half after midnight', async () => {
  const [worker, sick, taker, brief] = [await hire(), await hire(), await hire(), await hire()]
  await notice()
  const shift = {
    organization_id: house.organization,
    branch_id: house.branch,
    schedule_type: 'work',
    break_minutes: 0,
    status: 'scheduled',
  }
  // Gives a shift that began `before` minutes ago and ends `later` minutes from now, in Warsaw
  // time. The date is that of the beginning: at 01:00, 120 and 180 give yesterday's date with
  // 23:00 to 04:00.
  const between = async (before: number, later: number) => {
    const [hours] = await ask<object>(
      `select (wall - $1 * interval '1 minute')::date::text as date, to_char(wall - $1 * interval '1 minute', 'HH24:MI') as start_time,
         to_char(wall + $2 * interval '1 minute', 'HH24:MI') as end_time from (select now() at time zone 'Europe/Warsaw' as wall) now`,
      [before, later],
    )
    return hours
  }
  const hours = await between(120, 180)
  await add('schedules', { ...shift, ...hours, user_id: worker.uid })
  // whose shift is short hears of it before he leaves
  await add('schedules', { ...shift, ...(await between(21, 19)), user_id: brief.uid })
  await add('schedules', { ...shift, ...hours, user_id: sick.uid, schedule_type: 'sick_leave' })
  // The shift is first given to the sick person and then handed over, so the taker must be told
  // and the former owner must not.
  const given = await add('schedules', { ...shift, ...hours, user_id: sick.uid })
  await ask('update schedules set user_id = $2 where id = $1', [given, taker.uid])
  await runJob()
  // The order among the three is not fixed, so both sides are sorted.
  expect(received().toSorted()).toEqual([worker, taker, brief].map(({ phone }) => `${phone} Uśmiech!`).toSorted())
})

// Without own hours the night begins between 21:59 and 22:00 and is over by 05:00. Own hours may
// pass midnight: with a day from 18:00 to 02:00, 01:30 still belongs to the day and 04:00 to the
// night.
it.each([
  ['08:00', undefined, 'day'],
  ['21:59', undefined, 'day'],
  ['22:00', undefined, 'night'],
  ['01:30', undefined, 'night'],
  ['05:00', undefined, 'day'],
  ['01:30', { day_start: '18:00', day_end: '02:00' }, 'day'],
  ['04:00', { day_start: '18:00', day_end: '02:00' }, 'night'],
])('a shift from %s with the hours %j is a %s shift', async (time, hours, kind) => {
  // The date is fixed and just the time varies, so the result does not depend on when the test
  // runs.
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
  // The two overlap for 200 minutes. The one who came first is asked, and his leaving must not
  // pass the same request on to the other.
  await clockIn(first.uid, 300)
  await clockIn(beside.uid, 200)
  await runJob()
  await clockOut(first.uid)
  await runJob()
  expect(received()).toEqual([`${first.phone} Policz proszę na tej zmianie:\n- Mąka (kg)`])

  // Ends both earlier shifts 80 minutes ago. The next person came 100 minutes ago, so he had 20
  // minutes beside them and 80 alone, and gets a request of his own. He clocks in after this
  // update, which would otherwise close his shift too.
  await ask(
    `update timesheets set clock_out = (now() - interval '80 minutes') at time zone 'Europe/Warsaw' where branch_id = $1`,
    [house.branch],
  )
  await clockIn(alone.uid, 100)
  await runJob()
  expect(received()).toHaveLength(2)
})

it('tells of a delivery whoever can be reached, the next one when he has left before, and nobody when it is called off', async () => {
  const [silent, gone, here] = [await hire(), await hire(), await hire()]
  // The first to come has no number, so the choice must fall on the second.
  await ask('update staff.employments set phone = null where user_id = $1', [silent.uid])
  // In preview the messages stay pending, so the chosen person can be read from the table without
  // anything being sent.
  await ask(`update app_settings set value = 'preview' where key = 'wa_send_mode' and organization_id = $1`, [
    house.organization,
  ])
  const seller = await makeHouse(database)
  // The house is the buyer, and the delivery is expected today by the Warsaw calendar at the
  // branch where the three work.
  await ask(
    `insert into inter_org_orders (order_number, order_type, seller_org_id, buyer_org_id, status, delivery_branch_id, expected_delivery_date)
     values ('1', 'purchase_order', $1, $2, 'confirmed', $3, (now() at time zone 'Europe/Warsaw')::date)`,
    [seller.organization, house.organization, house.branch],
  )
  await notice({ notification_type: 'delivery', content: 'Przyjedzie mąka' })
  // They come 60, 59 and 58 minutes ago, which fixes the order in which they are considered.
  for (const [index, { uid }] of [silent, gone, here].entries()) await clockIn(uid, 60 - index)
  const waiting = async () => {
    await runJob()
    return ask(`select phone from wa_pending_messages where status = 'pending' and organization_id = $1`, [
      house.organization,
    ])
  }
  // Before 8 in Warsaw no message is expected, so the test holds at whatever hour it runs.
  const isEarly = Number(new Date().toLocaleString('pl', { timeZone: 'Europe/Warsaw', hour: 'numeric' })) < 8
  expect(await waiting()).toEqual(isEarly ? [] : [{ phone: gone.phone }])
  await clockOut(gone.uid)
  // The job runs twice after the clock-out before the next person is expected to have the message.
  await waiting()
  expect(await waiting()).toEqual(isEarly ? [] : [{ phone: here.phone }])
  await ask(`update inter_org_orders set status = 'cancelled' where buyer_org_id = $1`, [house.organization])
  // A message already waiting must also stop being pending once its order is cancelled.
  expect(await waiting()).toEqual([])
})

it('keeps yesterday’s message from somebody who has begun anew', async () => {
  const worker = await hire()
  await notice()
  await clockIn(worker.uid, 70)
  // Refused, the message is written but not sent, which is what the next step needs.
  gateway.mood.refuses = true
  await runJob()
  gateway.mood.refuses = false
  // Makes it a message of yesterday's shift and frees it at once. The next run then has this old
  // one and today's beginning before it.
  await ask(
    `update wa_pending_messages set shift_began_at = shift_began_at - interval '1 day', occasion = 'yesterday', claimed_until = null
     where organization_id = $1`,
    [house.organization],
  )
  await runJob()
  // Both messages would read the same, so it is the count of one that shows the old one was held
  // back.
  expect(received()).toEqual([`${worker.phone} Uśmiech!`])
})

it('sends an approved message once although two approve it; what the gateway refuses waits on, and goes to the number given since', async () => {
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
  const approveAll = () => decide(operator, message_ids)
  // The role admin is not enough to approve; the same call gets through once the role is
  // super_admin.
  await expect(approveAll()).rejects.toThrow('Nie masz do tego uprawnień')
  await ask(`update user_roles set role = 'super_admin' where user_id = $1`, [operator.uid])

  gateway.mood.refuses = true
  await expect(approveAll()).rejects.toThrow('Slow down')
  // After the refusal the message is pending again with the reason beside it, so it can be
  // approved once more under the same id.
  expect(await find()).toEqual([{ id: message_ids[0], error: expect.stringContaining('Slow down') }])
  gateway.mood.refuses = false
  await ask(
    `insert into wa_employee_phones (organization_id, employee_id, wa_phone) values ($1, $2, '+48 700 800 901')`,
    [house.organization, worker.uid],
  )
  const [waiting] = await ask('select phone, error from wa_pending_messages where id = $1', [message_ids[0]!])
  // Entering the new number is enough: the waiting message takes it, in digits alone, and loses
  // its error without a run of the job.
  expect(waiting).toEqual({ phone: '48700800901', error: null })
  // Two approvals and a run of the job compete for one message. The job reports no count, so just
  // the first two results are kept.
  const sent = (await Promise.all([approveAll(), approveAll(), runJob()])).slice(0, 2) as { sent: number }[]
  // The sum is 0 when the job was the one that sent it, so 1 cannot be demanded here. The next
  // line checks that it went out exactly once.
  expect(sent.reduce((sum, each) => sum + each.sent, 0)).toBeLessThanOrEqual(1)
  expect(received()).toEqual(['48700800901 Uśmiech!'])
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
  // The right beginning is not enough: a credential that no gateway was opened for gets 401.
  await expect(askFor(`Bearer ${SAMPLE_CREDENTIAL}${randomUUID()}`)).rejects.toMatchObject({ status: 401 })
})

it('hands the kept password of a gateway to the operator’s staff alone', async () => {
  const set = (value: string) =>
    ask(
      `insert into app_settings (organization_id, key, value) values ($1, 'wa_api_password', $2)
       on conflict (organization_id, key) do update set value = excluded.value returning value`,
      [house.organization, value],
    )
  await set('first')
  // What comes back from the write is already the sealed form, so the plain password given here is
  // not what the table holds.
  expect(await set('second')).toEqual([{ value: expect.stringMatching(/^secret:/) as string }])
  const passwordFor = async (operates: boolean) => {
    if (password.kind !== 'call') throw new Error('no call')
    const settings = readSettings({ DATA_FOLDER: '/nowhere', SECRET: 'x'.repeat(32) })
    return password.work(
      { organization_id: house.organization } as never,
      {
        backend: { database, settings },
        // Answers the question about rights directly, so both outcomes can be tested without
        // making such a user.
        run: () => Promise.resolve([{ operates }]),
        requireUser: () => Promise.resolve(randomUUID()),
      } as never,
    )
  }
  // The caller gets the plain text again, and it is the second value, so the later write replaced
  // the first.
  expect(await passwordFor(true)).toEqual({ password: 'second' })
  await expect(passwordFor(false)).rejects.toMatchObject({ status: 403 })
})

/** Numbers from 0 to 1 that are the same in every run. */
function numbersFrom(seed: number) {
  let state = seed
  return () => {
    // Seed 1 gives the state 1103527590 and so about 0.514. Large products are rounded, but in the
    // same way each time, so a failing day can be repeated by its seed. The result stays below 1,
    // which the choice among four moods relies on.
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648
    return state / 2_147_483_648
  }
}

/** Everything that is known lies so much further back. */
async function letPass(minutes: number) {
  // Moves the stored times together, so the distances between them stay the same; a column that is
  // null stays null.
  for (const [table, columns] of Object.entries({
    timesheets: ['clock_in', 'clocked_in_at', 'clock_out', 'clocked_out_at'],
    wa_pending_messages: ['due_at', 'tried_at', 'claimed_until', 'shift_began_at'],
    wa_notifications: ['active_since'],
  }))
    await ask(
      `update ${table} set ${columns.map((column) => `${column} = ${column} - $2 * interval '1 minute'`).join(', ')}
       where organization_id = $1`,
      [house.organization, minutes],
    )
  // The gateway's times must move along, or a message could no longer be matched with the time at
  // which it was tried.
  for (const message of gateway.history)
    message.sent_at = new Date(Date.parse(message.sent_at) - minutes * 60_000).toISOString()
}

// Plays five hours in sixty steps with six people who come, go and return, while the gateway and
// the send mode change at random. The seed fixes these choices, but not the order in which the
// parallel runs reach the database.
it.each([1, 2, 3])('tells everybody once, and nobody who is not at work, on the busy day %i', async (seed) => {
  const random = numbersFrom(seed)
  const operator = await makePerson(database, house, 'admin')
  await ask(`update user_roles set role = 'super_admin' where user_id = $1`, [operator.uid])
  // a day that does not end while the test goes on
  const noon = new Date(Date.now() + 12 * 3600_000).toLocaleTimeString('pl', { timeZone: 'Europe/Warsaw' }).slice(0, 5)
  // The day begins and ends at the same time, twelve hours from now: at 14:00 both are 02:00. The
  // test covers a little over five hours, so it stays clear of that border.
  const hours = { day_start: noon.padStart(5, '0'), day_end: noon.padStart(5, '0') }
  await notice({ branch_shift_config: { [house.branch]: hours } })
  const people: Awaited<ReturnType<typeof hire>>[] = []
  while (people.length < 6) people.push(await hire())
  // Holds the step at which somebody first came. Returning from a break does not change it, as the
  // person has not begun anew.
  const began = new Map<string, number>()
  const here = new Set<string>()
  const toldAway: string[] = []

  const step = async (clock: number) => {
    // Five minutes is also how long a refused message is set aside, so such a pause is over by the
    // next step.
    await letPass(5)
    // Somebody at work leaves with a chance of 6 in 100. Somebody away returns with 1 in 2 if he
    // was there before, and comes for the first time with 1 in 10.
    for (const { uid, phone } of people)
      if (here.has(phone) ? random() < 0.06 : random() < (began.has(phone) ? 0.5 : 0.1)) {
        // `delete` tells whether he was at work and takes him off the list at once, so it also
        // decides between leaving and coming.
        if (here.delete(phone)) await clockOut(uid)
        else {
          await clockIn(uid, 0)
          here.add(phone)
          if (!began.has(phone)) began.set(phone, clock)
        }
      }
    // The first mood is listed twice, so about half of the steps answer normally, and a quarter
    // each answer late or never.
    gateway.mood.answers = (['at once', 'at once', 'late', 'never'] as const)[Math.floor(random() * 4)]!
    gateway.mood.refuses = random() < 0.1
    gateway.mood.isDown = random() < 0.1
    const before = gateway.history.length
    await ask(`update app_settings set value = $2 where key = 'wa_send_mode' and organization_id = $1`, [
      house.organization,
      random() < 0.5 ? 'auto' : 'preview',
    ])
    // Two runs side by side in each step, so that claims are contested all day long.
    await Promise.all([runJob(), runJob()])
    const waiting = await ask<{ id: string }>(
      `select id from wa_pending_messages where status = 'pending' and organization_id = $1`,
      [house.organization],
    )
    const ids = waiting.map(({ id }) => id)
    // An approval may be rejected while the gateway refuses or is down. That belongs to the day,
    // so the results are not looked at.
    if (random() < 0.3) await Promise.allSettled([decide(operator, ids), decide(operator, ids), runJob()])
    // New messages stand in front, so the growth of the list gives those of this step: from 7 to 9
    // entries, the first two. Nobody comes or goes while they are sent, so `here` is still right.
    for (const { phone } of gateway.history.slice(0, gateway.history.length - before))
      if (!here.has(phone)) toldAway.push(phone)
  }
  for (let clock = 0; clock < 60; clock++) await step(clock)
  // From here on the gateway behaves, so whatever is still unsent has no excuse left.
  Object.assign(gateway.mood, { answers: 'at once', refuses: false, isDown: false })
  await ask(`update app_settings set value = 'auto' where key = 'wa_send_mode' and organization_id = $1`, [
    house.organization,
  ])
  // Several rounds, because a message with a lost answer is first looked up, and one from a
  // preview step needs an approval.
  for (let tries = 0; tries < 3; tries++) {
    await letPass(5)
    await runJob()
    const left = await ask<{ id: string }>(
      `select id from wa_pending_messages where status = 'pending' and organization_id = $1`,
      [house.organization],
    )
    if (left.length)
      await decide(
        operator,
        left.map(({ id }) => id),
      )
  }
  const told = gateway.history.map(({ phone }) => phone)
  expect(toldAway).toEqual([])
  // Equal to its own set of distinct phones, so nobody was told twice.
  expect(told.toSorted()).toEqual([...new Set(told)].toSorted())
  // Just those still at work who came before step 48 must have been told: they had at least twelve
  // further steps, an hour. Somebody who came later may rightly not have heard yet.
  const mustKnow = [...here].filter((phone) => began.get(phone)! < 48)
  expect(mustKnow.filter((phone) => !told.includes(phone))).toEqual([])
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
  // Stands for one shift: it writes a message as already sent and asks the database which products
  // belong to it. Neither the job nor the gateway takes part.
  const asked = async () => {
    const [message] = await ask<{ id: string }>(
      `insert into wa_pending_messages (organization_id, notification_id, status) values ($1, $2, 'sent') returning id`,
      [house.organization, id],
    )
    const [row] = await ask<{ text: string }>(
      'select access.products_to_count(notice, $2, $3) as text from wa_notifications notice where id = $1',
      [id, house.branch, message!.id],
    )
    return { message: message!.id, names: row!.text.match(/Produkt \d/g)! }
  }
  const counts = new Map(products.map((name) => [name, 0]))
  // Rounds 1, 5, 9, 13, 17 and 21 are rejected, so 19 of the 25 count. Their 38 requests fall on
  // five products, which makes 7 or 8 for each.
  for (let time = 0; time < 25; time++) {
    const { message, names } = await asked()
    // With five products and two per shift, the third shift takes the last one left and one of the
    // new round. Even then the two must differ.
    expect(new Set(names).size).toBe(2)
    // nobody was asked after all
    if (time % 4 === 1) await ask(`update wa_pending_messages set status = 'rejected' where id = $1`, [message])
    else for (const name of names) counts.set(name, counts.get(name)! + 1)
    // Checked after each shift and not just at the end: no product may be two ahead of another,
    // also right after a rejected message, whose products must come up again.
    expect(Math.max(...counts.values()) - Math.min(...counts.values())).toBeLessThanOrEqual(1)
  }
})
