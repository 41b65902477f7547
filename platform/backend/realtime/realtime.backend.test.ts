/*
 * Checks row changes and messages from end to end: SQL statements write to a database, two
 * attached HTTP servers hand on what was committed, and the application's own client channels
 * collect what arrives. One database, the table "visits" and the lists below are shared by all
 * tests, so rows pile up from test to test and each expectation looks at what its own channels
 * heard after joining. Channels are put into one list and closed before the next test, while
 * servers live until the end. Arrivals are polled for; that something does not arrive can be seen
 * just by waiting a while.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest'
import { WebSocket } from 'ws'
import { type Channel, createChannels, type RowChange } from '@/core/client/realtime'
import { signAccessToken } from '../auth/tokens'
import { service } from '../database/database'
import { type Person, type Place, twoOrganisations } from '../testing/twoOrganisations'
import { attachRealtime } from './realtime'

type House = Awaited<ReturnType<typeof twoOrganisations>>
let house: House
let url: string
const open: Channel[] = []
/**
 * Both get the same backend but are attached separately, so each has its own connections, kept
 * rights and outbox follower, as two server processes on one database would.
 */
const servers = [createServer(), createServer()] as const
const stops: (() => Promise<void>)[] = []
const portOf = (server: (typeof servers)[number]) => (server.address() as AddressInfo).port

/** Subscribes and gives what arrives, in one list. */
async function listen(
  person: Person | null,
  topic: string,
  { rows, broadcast, at = url }: { rows?: Parameters<Channel['onRows']>[0]; broadcast?: string; at?: string },
) {
  const heard: unknown[] = []
  const states: string[] = []
  const channel = createChannels(await house.connection(person, at))(topic)
  // Shortens a change to event, new id and old id. An id is undefined when that row is absent or
  // withheld, so a bare hint reads ['INSERT', undefined, undefined].
  const note = ({ event, new: added, old }: RowChange<{ id: string }>) => heard.push([event, added?.id, old?.id])
  if (rows) channel.onRows(rows, note as never)
  if (broadcast) channel.onBroadcast(broadcast, (payload) => heard.push(payload))
  channel.subscribe((status, missed) => states.push(missed ? `${status} again` : status))
  // Registered before the wait below, so that a channel that gets no answer is closed all the
  // same.
  open.push(channel)
  // A refusal ends the wait too, so that tests can look at it. Before the first status the value
  // is undefined, which fails the match and is polled again.
  await expect.poll(() => states.at(-1)).toMatch(/SUBSCRIBED|REFUSED/)
  return { heard, states, channel }
}

const run = (sql: string, values: string[] = []) => house.backend.database.run(service, sql, values)
const visit = async ({ organization, branch }: Place) => {
  const id = randomUUID()
  await run('insert into visits (id, organization_id, branch_id) values ($1, $2, $3)', [id, organization, branch])
  return id
}
/**
 * Gives an unwanted event 100 ms to show up before a test says that it did not come.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 100))

beforeAll(async () => {
  vi.stubGlobal('WebSocket', WebSocket)
  house = await twoOrganisations()
  // Has to run before the servers are attached: they read the published tables and their rules
  // once, at that moment. The rules give each column a different fate: "code" is hidden, "tip"
  // needs the right to reports, and a visit that names no tip gets 5.
  await house.seed(`
    create table visits (id uuid primary key, organization_id uuid, branch_id uuid, notes text, code text, tip int default 5);
    select access.rules('visits', see => 'access pos in branch', hidden => '{code}');
    select access.columns('visits', '{tip}', see => 'pos_can_access_reports pos in branch');
    select realtime.hint('visits');
    select realtime.notice('visits', 'pos:branch:')`)
  for (const server of servers) {
    // Port 0 lets the system choose a free port, so addresses can be put together only after
    // listening has begun.
    stops.push((await attachRealtime(server, house.backend)).stop)
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  }
  url = `http://127.0.0.1:${portOf(servers[0])}`
})

// splice(0) empties the shared list in place while handing over its channels, so none is closed a
// second time later.
beforeEach(() => open.splice(0).forEach((channel) => channel.close()))

afterAll(async () => {
  open.forEach((channel) => channel.close())
  // Stopping waits for transactions that are still being handed on, and these read the database;
  // therefore the house closes last.
  for (const stop of stops) await stop()
  for (const server of servers) server.close()
  await house.close()
})

describe('row changes', () => {
  it('reach those who may read the row, with the old one, on every server process', async () => {
    const { north, south } = house
    const other = `http://127.0.0.1:${portOf(servers[1])}`
    const rows = { table: 'visits', filter: { branch_id: north.branch } } as never
    const cashier = await north.employee({ pos: ['pos_can_access_sales'] })
    const own = await listen(cashier, 'kitchen-orders', { rows })
    const elsewhere = await listen(north.admin, 'kitchen-orders', { rows, at: other })
    const stranger = await listen(south.admin, 'kitchen-orders', { rows: { table: 'visits' } as never })

    const id = await visit(north)
    await visit(south)
    // 20,000 characters are more than a PostgreSQL notification can carry, which is less than 8000
    // bytes. The notification just names the transaction, and the row itself is read from the
    // outbox.
    await run(`update visits set notes = $1 where id = $2`, ['x'.repeat(20_000), id])
    await run('delete from visits where id = $1', [id])
    const all = [
      ['INSERT', id, undefined],
      ['UPDATE', id, id],
      ['DELETE', undefined, id],
    ]
    await expect.poll(() => own.heard).toEqual(all)
    await expect.poll(() => elsewhere.heard).toEqual(all)
    await settled()
    // The one event is the visit in the south; had the three changes in the north leaked, there
    // would be four.
    expect(stranger.heard).toHaveLength(1)
  })

  it('leave out the columns that the listener may not read', async () => {
    const { north } = house
    const tipsTo = async (person: Person) => {
      const tips: unknown[] = []
      const channel = createChannels(await house.connection(person, url))('tips')
      const note = ({ event, new: added }: RowChange<{ tip: number }>) => event === 'INSERT' && tips.push(added?.tip)
      // Resolves with the first status, so the visit below is not written before both listeners
      // have an answer.
      const joined = new Promise((resolve) => {
        open.push(channel.onRows({ table: 'visits' } as never, note as never).subscribe(resolve))
      })
      await joined
      return tips
    }
    const waiter = await tipsTo(await north.employee({ pos: [] }))
    const manager = await tipsTo(await north.employee({ pos: ['pos_can_access_reports'] }))
    await visit(north)
    // A closed column arrives as null rather than being left out; 5 is the column's default.
    await expect.poll(() => [waiter, manager]).toEqual([[null], [5]])
  })

  it('tell guests who know the branch that something changed, never what', async () => {
    const { north, south } = house
    const guest = await listen(null, 'board', {
      rows: { table: 'visits', filter: { branch_id: north.branch } } as never,
    })
    const curious = await listen(null, 'board', { rows: { table: 'visits' } as never })
    const signal = await listen(null, `pos:branch:${north.branch}`, { broadcast: 'changed' })
    // Transactions are handed on one after the other, so a wrongly told visit in the south would
    // stand before the northern one in the guest's list.
    await visit(south)
    await visit(north)
    await expect.poll(() => guest.heard).toEqual([['INSERT', undefined, undefined]])
    await expect.poll(() => signal.heard).toEqual([null])
    expect(curious.heard).toEqual([])
  })

  it('stop when the right is taken away and when the sign-in ends', async () => {
    const { north } = house
    const rows = { table: 'visits', filter: { branch_id: north.branch }, event: 'INSERT' } as never
    const [first, second] = [await north.employee({ pos: [] }), await north.employee({ pos: [] })]
    const dismissed = await listen(first, 'a', { rows })
    const signedOut = await listen(second, 'a', { rows })
    const seen = await visit(north)
    await expect
      .poll(() => [...dismissed.heard, ...signedOut.heard])
      .toEqual([1, 2].map(() => ['INSERT', seen, undefined]))

    await run('delete from user_permissions where user_id = $1', [first.uid])
    // The notification makes the servers forget kept answers. Without it, a second row that agrees
    // with the first in the judged columns could be answered from memory until the next beat.
    await house.seed(`insert into auth.ended_here values ('${second.sid}'); notify realtime, 'rights'`)
    await visit(north)
    // Both still name the branch in their filter, so they fall back to what a guest hears: that
    // something changed, without ids.
    await expect
      .poll(() => [dismissed.heard[1], signedOut.heard[1]])
      .toEqual([1, 2].map(() => ['INSERT', undefined, undefined]))
  })

  it('pause when the token lapses and go on with a new one', async () => {
    const { north, backend } = house
    const { uid, sid } = north.admin
    const connection = await house.connection(north.admin, url)
    const tokens = [await signAccessToken(backend, uid, sid, 1), await signAccessToken(backend, uid, sid, 60)]
    const heard: unknown[] = []
    // Hands out the short-lived token first, then the longer one, then null.
    const channel = createChannels({ ...connection, accessToken: async () => tokens.shift() ?? null })('a')
    open.push(channel.onRows({ table: 'visits' } as never, ({ event }) => heard.push(event)).subscribe())
    await expect.poll(() => heard, { timeout: 30_000 }).toEqual(['MISSED'])
    await visit(north)
    await expect.poll(() => heard).toEqual(['MISSED', 'INSERT'])
  })

  it('ask once for a person with many screens, and say so when a crash of the database swallowed some', async () => {
    const { north, backend, seed } = house
    const rows = { table: 'visits', filter: { branch_id: north.branch } } as never
    const manager = await north.employee({ pos: [] })
    const screens = await Promise.all(Array.from({ length: 30 }, () => listen(manager, 'a', { rows })))
    // Set up after all 30 screens have joined, so the questions asked while joining are not
    // counted.
    const asked = vi.spyOn(backend.database, 'run')
    const id = await visit(north)
    for (const { heard } of screens) await expect.poll(() => heard).toEqual([['INSERT', id, undefined]])
    // The first connection to ask keeps its promise before the answer is there, and the other 29
    // await the same one. Reading the outbox runs as the service and carries another identity.
    expect(asked.mock.calls.filter(([{ uid }]) => uid === manager.uid)).toHaveLength(1)
    asked.mockRestore()

    // Recurses without end until the stack is used up, which the database reports as 54001.
    await seed(`create function access.endless(n integer) returns integer language plpgsql as
      'begin return access.endless(n + 1); end'`)
    await expect(run('select access.endless(1)')).rejects.toMatchObject({ code: '54001' })
    await run('select 1')
    // A follower that finds another id in realtime.life than before cannot tell what was lost, so
    // it announces a gap without any row.
    for (const { heard } of screens) await expect.poll(() => heard.at(-1)).toEqual(['MISSED', undefined, undefined])
  })

  it('are refused for tables that are not published and for columns that not everybody reads', async () => {
    // The last two fail because of the filter alone: an arriving event would give away that the
    // closed column holds the value asked for.
    for (const rows of [
      { table: 'profiles' },
      { table: 'visits', filter: { code: '1234' } },
      { table: 'visits', filter: { tip: '5' } },
    ])
      expect((await listen(house.north.admin, 'a', { rows: rows as never })).states).toEqual(['REFUSED'])
  })
})

describe('messages', () => {
  it('go from those who may send to everybody else on the topic', async () => {
    const { north, south } = house
    const [found] = await house.backend.database.run<{ secret: string }>(
      service,
      'select access.display_secret($1) as secret',
      [north.branch],
    )
    // Knowing both branch and secret is enough to listen without signing in, as the screen does,
    // but not to send.
    const topic = `customer-display-rt-${north.branch}-${found!.secret}`
    const till = await listen(await north.employee({ pos: [] }), topic, { broadcast: 'display' })
    const screen = await listen(null, topic, { broadcast: 'display' })
    const stranger = await listen(south.admin, topic, { broadcast: 'display' })
    // the branch alone stands in every menu link
    const guess = await listen(null, `customer-display-rt-${north.branch}-${randomUUID()}`, { broadcast: 'display' })
    expect(guess.states).toEqual(['REFUSED'])
    stranger.channel.send('display', { total: 0 })
    screen.channel.send('display', { total: 0 })
    // "żurek" takes 6 bytes in UTF-8, so this is 18,000 bytes: too long for a notification, yet
    // well under the 256 KiB that a socket accepts.
    till.channel.send('display', { total: 42, items: ['żurek'.repeat(3000)] })
    await expect.poll(() => screen.heard).toMatchObject([{ total: 42 }])
    await settled()
    // The till does not hear its own message, and neither total of 0 has reached the screen.
    expect([till.heard, screen.heard.length]).toEqual([[], 1])
    const unknown = await listen(north.admin, 'no-such-topic', { broadcast: 'display' })
    expect(unknown.states).toEqual(['REFUSED'])
  })
})

it('comes back after a broken connection and says that something may have been missed', async () => {
  const { north } = house
  const broken = createServer()
  const attached = await attachRealtime(broken, house.backend)
  await new Promise<void>((resolve) => broken.listen(0, '127.0.0.1', resolve))
  // Kept because the client reconnects to the address it was given, so the second server must
  // listen on the same port.
  const port = portOf(broken)
  const rows = { table: 'visits', filter: { branch_id: north.branch } } as never
  const { heard, states } = await listen(north.admin, 'a', { rows, at: `http://127.0.0.1:${port}` })
  await attached.stop()
  broken.close()
  await expect.poll(() => states.at(-1)).toBe('RECONNECTING')

  const again = createServer()
  stops.push((await attachRealtime(again, house.backend)).stop)
  await new Promise<void>((resolve) => again.listen(port, '127.0.0.1', resolve))
  await expect.poll(() => states.at(-1), { timeout: 30_000 }).toBe('SUBSCRIBED again')
  expect(heard).toEqual([['MISSED', undefined, undefined]])
  again.close()
})

it('keeps a connection that outlived a failed request, and replaces one that died unnoticed', async () => {
  let isDead = false
  class Fragile extends WebSocket {
    /**
     * Swallows what is sent without an error or a close event, so the socket looks open although
     * nothing gets through.
     */
    override send(data: string) {
      if (!isDead) super.send(data)
    }
  }
  vi.stubGlobal('WebSocket', Fragile)
  const whenReached = new Set<() => void>()
  const reached = () => whenReached.forEach((tell) => tell())
  const states: string[] = []
  const connection = await house.connection(house.north.admin, url)
  const channel = createChannels({ ...connection, whenReached })('a')
  open.push(channel.subscribe((status, missed) => states.push(missed ? `${status} again` : status)))
  await expect.poll(() => states).toEqual(['SUBSCRIBED'])
  reached()
  await new Promise((resolve) => setTimeout(resolve, 2500))
  expect(states).toEqual(['SUBSCRIBED'])

  isDead = true
  reached()
  await new Promise((resolve) => setTimeout(resolve, 1000))
  // The flag holds for every Fragile socket, so it must be lifted before the replacement can
  // subscribe.
  isDead = false
  await expect.poll(() => states, { timeout: 30_000 }).toEqual(['SUBSCRIBED', 'SUBSCRIBED again'])
  vi.stubGlobal('WebSocket', WebSocket)
})
