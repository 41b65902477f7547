/*
 * Runs the job that sends loyalty campaigns against a test database, with a stub in place of the
 * push service. `write` puts a campaign in, `serve` runs one round of the job, and `stateOf` reads
 * back what the round left behind. The tests share one database and one programme, and a round
 * takes up whatever is due there. Each test therefore ends with its campaigns sent or cancelled,
 * or the next one would find them in its own rounds.
 */
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, service, type Value } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import sendCampaigns from './jobs/send-campaigns'
import type { PushMessage } from './push/pushService'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
let office: Claims
let program: string
const members = 1200

/**
 * Runs as `service` unless told otherwise; the tests pass `office` or another person where the
 * rights of that person matter.
 */
const ask = <Row = Record<string, unknown>>(sql: string, values: Value[] = [], who = service) =>
  database.run<Row>(who, sql, values)

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  office = await makePerson(database, house, { loyalty: ['can_view'] })
  const [made] = await ask<{ id: string }>(
    `insert into loyalty_programs (organization_id, name, slug) values ($1, 'Klub', 'klub') returning id`,
    [house.organization],
  )
  program = made!.id
  // The number of each guest is kept in `full_name`, because `returning` gives back only columns
  // of the inserted row, and the second insert needs the number to spread visits and dates. Guest
  // 35 gets 15 visits and a last visit 7 days ago; guest 30 gets 10 visits and no last visit, as
  // 30 divides by 3.
  await ask(
    `with guests as (insert into loyalty_customers (full_name) select place::text from generate_series(1, $2::integer) place
       returning id, full_name::integer as place)
     insert into loyalty_memberships (program_id, customer_id, total_visits, last_visit_at)
     select $1, id, place % 20, case when place % 3 > 0 then now() - interval '1 day' * (place % 28) end from guests`,
    [program, members],
  )
})
afterAll(() => database?.close())
afterEach(() => vi.unstubAllGlobals())

/**
 * Names only the columns that the row has, so those left out keep the defaults of the table, which
 * nulls from `json_populate_record` would otherwise replace. The insert runs as `office` by
 * default and so meets the rules for people, not those for the service.
 */
const write = async (campaign: { target?: string; status?: string; scheduled_at?: string }, who = office) => {
  const row = {
    program_id: program,
    created_by: office.uid,
    title: 'Pizza',
    body: 'Dziś taniej',
    target: 'all',
    ...campaign,
  }
  const columns = Object.keys(row).join(', ')
  const [made] = await ask<{ id: string }>(
    `insert into loyalty_campaigns (${columns}) select ${columns} from json_populate_record(null::loyalty_campaigns, $1::json)
     returning id`,
    [JSON.stringify(row)],
    who,
  )
  return made!.id
}
const stateOf = async (id: string) =>
  (await ask('select status, recipients_count from loyalty_campaigns where id = $1', [id]))[0]

/** A server that looks for campaigns; the push service answers as `reply` says. */
const serve = (reply: (message: PushMessage) => Promise<Response> | Response) => {
  // The stub stays in place after the round, until `afterEach` removes it or the next `serve` puts
  // another one there.
  vi.stubGlobal('fetch', (_: string, { body }: { body: string }) => Promise.resolve(reply(JSON.parse(body))))
  const get = (name: string) => (name === 'PUSH_URL' ? 'https://push.example' : null)
  const backend = { database, log: () => {}, settings: { get, publicUrl: 'https://k.example' } } as unknown as Backend
  return sendCampaigns.work({ backend, due: new Date(), run: (sql, values) => database.run(service, sql, values) })
}

it('reaches every member once, although servers die in the middle and two of them work at once', async () => {
  const id = await write({ status: 'scheduled' })
  // Keyed by the id of the lot: a lot that is sent again under the same id replaces its entry,
  // while a member who turns up in two different lots is counted twice below.
  const taken = new Map<string, string[]>()
  let asked = 0
  // the service has taken the second lot when the server dies
  const reply = async ({ id: lot, recipients }: PushMessage) => {
    asked++
    taken.set(lot, recipients)
    await new Promise((resolve) => setTimeout(resolve, 5))
    // This promise never settles, which leaves the first round hanging as a dead server would. The
    // count goes on from 3 in the later rounds, so they get their answers.
    if (asked === 2) return new Promise<Response>(() => {})
    return Response.json({ reached: recipients.length })
  }
  // Not awaited, since this round never ends; the poll below waits until the second lot has been
  // handed over.
  void serve(reply)
  await expect.poll(() => asked).toBe(2)
  expect(await stateOf(id)).toMatchObject({ status: 'scheduled', recipients_count: null })
  // Part of the campaign is out by now, so even the office can neither cancel nor delete it.
  for (const change of [
    'update loyalty_campaigns set status = $2 where id = $1',
    'delete from loyalty_campaigns where id = $1',
  ])
    await expect(ask(change, change.includes('$2') ? [id, 'cancelled'] : [id], office)).rejects.toThrow('już wyszła')
  await Promise.all([serve(reply), serve(reply)])
  // The length shows that no member is missing or doubled between lots, and the set shows that the
  // 1200 are different people.
  expect([...taken.values()].flat()).toHaveLength(members)
  expect(new Set([...taken.values()].flat()).size).toBe(members)
  expect(await stateOf(id)).toEqual({ status: 'sent', recipients_count: members })
  await serve(() => expect.unreachable())
})

it.each([
  ['inactive', `coalesce(last_visit_at, joined_at) < now() - interval '14 days'`],
  ['vip', 'total_visits >= 10'],
])('sends to the customers that %s names, and to nobody before it is time', async (target, condition) => {
  // An hour ahead, so the planned campaign has the right status but not yet the right time.
  const later = new Date(Date.now() + 3600_000).toISOString()
  // The draft is the opposite case: it has a date, but nobody has set it to scheduled.
  const [draft, planned] = [
    await write({ target, scheduled_at: '2026-01-01' }),
    await write({ status: 'scheduled', scheduled_at: later }),
  ]
  await serve(() => expect.unreachable())
  await ask(`update loyalty_campaigns set status = 'scheduled' where id = $1`, [draft], office)
  await ask(`update loyalty_campaigns set status = 'cancelled' where id = $1`, [planned], office)
  // With its time come, only the cancelled status still holds this campaign back.
  await ask(`update loyalty_campaigns set scheduled_at = now() where id = $1`, [planned])
  await serve(({ recipients }) => Response.json({ reached: recipients.length }))
  // Counts with the condition written out in the test, so the job and `loyalty_count_audiences`
  // are both held against the same independent number. For `vip` it is 600: visits run from 0 to
  // 19, and half of those values are 10 or more.
  const [meant] = await ask<{ count: number }>(`select count(*)::integer from loyalty_memberships where ${condition}`)
  const [counted] = await ask<{ of: Record<string, number> }>(
    'select loyalty_count_audiences($1) as of',
    [program],
    office,
  )
  expect(counted!.of[target]).toBe(meant!.count)
  expect(await stateOf(draft)).toEqual({ status: 'sent', recipients_count: meant!.count })
  expect(await stateOf(planned)).toMatchObject({ status: 'cancelled' })
})

it('asks a service that refuses a campaign again later, and sends the others', async () => {
  const [refused, good] = [await write({ status: 'scheduled' }), await write({ status: 'scheduled', target: 'vip' })]
  // `write` gives every campaign the same title, and the stub can tell the two apart only by what
  // the message carries.
  await ask(`update loyalty_campaigns set title = 'Zła' where id = $1`, [refused])
  const reply = ({ title }: PushMessage) => (title === 'Zła' ? new Response(null, { status: 503 }) : Response.json({}))
  await serve(reply)
  expect(await stateOf(good)).toMatchObject({ status: 'sent' })
  expect(await stateOf(refused)).toEqual({ status: 'scheduled', recipients_count: null })
  // Brings the next attempt forward, so the test need not wait for it.
  await ask(`update loyalty_campaigns set resumes_at = now() where id = $1`, [refused])
  await serve(() => Response.json({}))
  // The whole number of members is expected although this answer has no `reached` in it.
  expect(await stateOf(refused)).toEqual({ status: 'sent', recipients_count: members })
})

it('waits for a yes when it is hours late, and is cancelled as long as it has reached nobody', async () => {
  const [late, unwanted] = [await write({ status: 'scheduled' }), await write({ status: 'scheduled' })]
  // Both campaigns are tried and refused here, so an attempt has been made but nobody has been
  // reached.
  await serve(() => new Response(null, { status: 503 }))
  // `resumes_at` is set to now as well, so that the wait after the refusal cannot be what keeps
  // the next round quiet.
  await ask(
    `update loyalty_campaigns set scheduled_at = now() - interval '2 days', resumes_at = now() where id = any ($1)`,
    [[late, unwanted]],
  )
  await serve(() => expect.unreachable())
  await ask(`update loyalty_campaigns set status = 'cancelled' where id = $1`, [unwanted], office)
  // Clearing the time is how the office says yes: the late campaign goes out in the next round.
  await ask('update loyalty_campaigns set scheduled_at = null where id = $1', [late], office)
  await serve(({ recipients }) => Response.json({ reached: recipients.length }))
  expect([await stateOf(late), await stateOf(unwanted)]).toEqual([
    { status: 'sent', recipients_count: members },
    { status: 'cancelled', recipients_count: null },
  ])
})

it('is written by those who run the programme, and never as sent', async () => {
  const till = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  await expect(write({}, till)).rejects.toThrow()
  // This one is written by `office`, who may write campaigns, so it is the status that is refused.
  await expect(write({ status: 'sent' })).rejects.toThrow()
  await expect(ask('select loyalty_count_audiences($1)', [program], till)).rejects.toThrow()
})
