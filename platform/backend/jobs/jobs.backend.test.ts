/*
 * Runs the scheduler against a test database with small job lists made for each test and a look
 * for due work every 20 ms. Tests change rows of jobs.schedule by SQL to make work overdue, held
 * or too far off, then poll until a server's loop has reacted. The database and the logged texts
 * are shared, so rows and messages outlive a test, and the exact comparison of the log relies on
 * no earlier test having logged anything. The last cases ask jobs.next_time directly.
 */
import os from 'node:os'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import type { Backend } from '../backend'
import { service } from '../database/database'
import { signNote } from '../auth/tokens'
import { refusalOf } from '../refusal'
import { testDatabase } from '../testing/database'
import { type Job, job } from './job'
import { jobsByName, startJobs } from './jobs'
import { jobRoutes } from './routes'

const logged: string[] = []
let backend: Backend
/**
 * The database's own clock measures the wait in seconds; it is negative while the job is overdue.
 */
const scheduled = (name: string) =>
  backend.database
    .run<{ failures: number; waits: number }>(
      service,
      'select failures, extract(epoch from due - now())::float8 as waits from jobs.schedule where name = $1',
      [name],
    )
    .then(([row]) => row)
const overdue = (name: string) =>
  backend.database.run(service, `update jobs.schedule set due = now() - interval '3 days' where name = $1`, [name])
const start = (jobs: Record<string, Job>) =>
  startJobs(backend, { jobs: new Map(Object.entries(jobs)), lookEverySeconds: 0.02 })

beforeAll(async () => {
  const database = await testDatabase()
  const log = (_level: string, text: string) => void logged.push(text)
  // The cast hides that this is only a part of a backend: what runs here needs no more than these
  // three.
  backend = { database, log, settings: { secret: 'a secret of this test' } } as unknown as Backend
})
afterAll(() => backend.database.close())

it('names a job that is due at no time of any day', () => {
  const gather = (at: string) =>
    jobsByName({ '/src/cash/backend/jobs/close-day.ts': { default: job({ at, work: async () => {} }) } })
  expect([...gather('23:59').keys()]).toEqual(['close-day'])
  // An hour past 23, a minute past 59, a missing leading zero and a word: the pattern wants
  // exactly HH:mm.
  for (const at of ['25:00', '12:60', '3:00', 'noon'])
    expect(() => gather(at)).toThrow(`the job close-day is due at ${at}`)
  expect(() => jobsByName({ 'jobs/letters.ts': { default: job({ everyMinutes: 0, work: async () => {} }) } })).toThrow(
    /^the job letters is due every 0 minutes/,
  )
})

it('does what a stop has missed once, although two servers look for work', async () => {
  const done: Date[] = []
  const slow = job({
    at: '03:00',
    // The work lasts for several looks of the other server, which must find it taken rather than
    // free.
    work: async ({ due }) => {
      done.push(due)
      await new Promise((resolve) => setTimeout(resolve, 100))
    },
  })
  // Starting writes the row that overdue changes below. The first look waits for a timer, and stop
  // clears it before it can fire, so nothing is done yet.
  await (await start({ slow })).stop()
  expect(done).toEqual([])
  await overdue('slow')
  const servers = await Promise.all([start({ slow }), start({ slow })])
  // The next due moment is written only after the work has ended, so a positive wait means that
  // one run is complete.
  await expect.poll(() => scheduled('slow')).toMatchObject({ waits: expect.toSatisfy((waits: number) => waits > 0) })
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(done).toHaveLength(1)
  // The work is told the moment that was missed, three days ago, and not the time of the run;
  // 86,400,000 ms are one day.
  expect(Date.now() - done[0]!.getTime()).toBeGreaterThan(86_400_000)
  await Promise.all(servers.map((server) => server.stop()))
})

it('says what failed, tries it again later and goes on with the rest', async () => {
  let good = 0
  // With 600 minutes between runs, an early second try can only come from the pause after a
  // failure. The good one is due every 30 ms.
  const jobs = {
    bad: job({ everyMinutes: 600, work: () => Promise.reject(new Error('no paper')) }),
    good: job({ everyMinutes: 0.0005, work: async () => good++ }),
  }
  const server = await start(jobs)
  await overdue('bad')
  await expect.poll(() => scheduled('bad')).toMatchObject({ failures: 1 })
  // The first failure gives a pause of 2 ** 0 = 1 minute, and the smaller of that and the 600
  // minutes counts.
  expect((await scheduled('bad'))!.waits).toBeLessThan(61)
  expect(logged).toEqual(['job bad failed and will be tried again within 1 min: no paper'])
  const before = good
  await expect.poll(() => good).toBeGreaterThan(before + 2)
  await server.stop()
})

it('does one now for whoever holds the server’s secret, and says what failed', async () => {
  let done = 0
  const jobs = {
    nightly: job({ at: '03:00', work: async () => done++ }),
    bad: job({ at: '03:00', work: () => Promise.reject(new Error('no paper')) }),
  }
  const server = await start(jobs)
  const routes = jobRoutes(backend, server)
  // The path names one job and the note may name another or be signed with another secret, so each
  // mismatch can be tried alone.
  const ask = async (name: string, of = name, by = backend) => {
    const headers = { authorization: await signNote(by, 'job', { name: of }) }
    return routes.request(`/${name}`, { method: 'POST', headers })
  }
  routes.onError((error) => refusalOf(error)!.toResponse())
  expect((await ask('nightly')).status).toBe(200)
  expect(done).toBe(1)
  // A run out of turn also sets the next due moment, here the coming 03:00.
  expect((await scheduled('nightly'))!.waits).toBeGreaterThan(0)
  expect(await (await ask('bad')).json()).toMatchObject({ message: 'The job bad failed: no paper' })
  const stranger = { settings: { secret: 'another' } } as Backend
  for (const refused of [ask('nightly', 'bad'), ask('nightly', 'nightly', stranger)])
    expect((await refused).status).toBe(401)
  expect(done).toBe(1)
  await server.stop()
})

it('goes on when the clock is set back, and does nothing of today twice', async () => {
  const done: string[] = []
  const each = (name: string, schedule: { everyMinutes: number } | { at: string }) =>
    job({ ...schedule, work: async () => done.push(name) })
  const jobs = {
    soon: each('soon', { everyMinutes: 0.001 }),
    broken: each('broken', { everyMinutes: 0.001 }),
    nightly: each('nightly', { at: '03:00' }),
    lost: each('lost', { at: '03:00' }),
  }
  await (await start(jobs)).stop()
  const set = (name: string, change: string) =>
    backend.database.run(service, `update jobs.schedule set ${change} where name = $1`, [name])
  // An hour is far longer than this job's interval of 60 ms, so the wait has to be cut down.
  await set('soon', `due = now() + interval '1 hour'`)
  // another server died over it when the clock was an hour ahead
  await set('broken', `taken_until = now() + interval '63 minutes', taken_by = gen_random_uuid()`)
  await set('nightly', `due = now() + interval '24 hours 30 minutes'`)
  await set('lost', `due = now() + interval '400 days'`)
  done.length = 0
  // The start itself pulls the due moments back: an interval takes the nearer one, a time of day
  // its next 03:00. The first look then cuts the hold on broken from 63 minutes to the lease of
  // 180 seconds, before it takes any work.
  const server = await start(jobs)
  await expect.poll(() => done).toContain('soon')
  const held = await backend.database.run(
    service,
    `select name from jobs.schedule where taken_until > now() + interval '3 minutes' or due > now() + interval '25 hours'`,
  )
  expect(held).toEqual([])
  // Broken is still held for about three minutes, and the two nightly ones wait for 03:00.
  expect(new Set(done)).toEqual(new Set(['soon']))
  await server.stop()
})

it('does nothing that cannot be undone while the clock has leapt ahead', async () => {
  const done: string[] = []
  const each = (name: string) => ({ everyMinutes: 0.0005, work: async () => done.push(name) })
  const server = await start({ erase: job({ ...each('erase'), isFinal: true }), tidy: job(each('tidy')) })
  // A look has to come before the uptime is changed, because watchClock trusts the first gap that
  // it sees.
  await expect.poll(() => done).toContain('erase')
  const measured = os.uptime
  // the machine has run for as long as before, and the clock is a year later
  let leap = 365 * 24 * 3600
  // A shorter uptime widens the gap just as a later clock would: 31,536,000 seconds are the
  // 525,600 minutes in the message.
  const spy = vi.spyOn(os, 'uptime').mockImplementation(() => measured() - leap)
  await expect.poll(() => logged.at(-1)).toMatch('525600 min ahead at once: erase wait')
  // An erase that had begun before the leap can end in this pause, so that it does not land in the
  // emptied list.
  await new Promise((resolve) => setTimeout(resolve, 100))
  done.length = 0
  await expect.poll(() => done.length).toBeGreaterThan(3)
  expect(new Set(done)).toEqual(new Set(['tidy']))
  // The gap is back below ten minutes, which frees the final jobs at once instead of after the
  // hour.
  leap = 0
  await expect.poll(() => done).toContain('erase')
  spy.mockRestore()
  await server.stop()
})

// Warsaw is two hours ahead of UTC in July, so 00:59 UTC is 02:59 there and 03:00 is a minute
// away. At 03:00 sharp the next day is meant. On New Year's Eve 23:30 UTC is already 00:30 in
// Warsaw, past 00:15.
it.each([
  ['2026-07-01 00:59:00+00', '03:00', '2026-07-01T01:00:00.000Z'],
  ['2026-07-01 01:00:00+00', '03:00', '2026-07-02T01:00:00.000Z'],
  ['2026-12-31 23:30:00+00', '00:15', '2027-01-01T23:15:00.000Z'],
  // the night on which the clocks go forward has no 02:30
  ['2026-03-28 12:00:00+00', '02:30', '2026-03-29T01:30:00.000Z'],
])('after %s Warsaw shows %s at %s', async (after, clock, moment) => {
  const [row] = await backend.database.run<{ next: Date }>(
    service,
    'select jobs.next_time($1::text::time, $2::text::timestamptz) as next',
    [clock, after],
  )
  expect(new Date(row!.next).toISOString()).toBe(moment)
})
