/*
 * Checks the service-status answer against a real test database, together with the job that
 * measures uptime and the wrapper that notes KSeF's answers. The tests share one database and run
 * in order: the first expects an empty history and no KSeF answer, so it has to come before those
 * that leave such records.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { functionRoutes } from '#backend/functions/routes'
import { readSettings } from '#backend/settings'
import { noting } from '../../ksef/backend/system/lastAnswer'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import measuring from '../backend/jobs/measure-service'

let database: TestDatabase
let settings: Backend['settings']
beforeAll(async () => {
  database = await testDatabase()
  settings = readSettings({ SECRET: 'secret', DATA_FOLDER: '/tmp' })
})
afterAll(() => database?.close())

/** Each server keeps its answer for a moment, so each question goes to a new one. */
const ask = async (changes: Partial<Backend> = {}) => {
  // The changes are spread last, so a test can swap the database or the settings for a single
  // question.
  const routes = functionRoutes({ database, settings, log: () => {}, ...changes })
  return (await routes.request('/service-status')).json()
}

it('tells only what was measured, and a longer stop as one', async () => {
  expect(await ask()).toEqual({ database: true, email: null, ksef: null, history: [] })
  const backend: Backend = { database, settings, log: () => {} }
  const run = asService(backend)
  // Each value is the age of the last successful run when the job works again. The gaps of 60 and
  // 170 seconds are counted, 230 together; 181 and 3600 exceed three minutes and add nothing.
  for (const seconds of [60, 170, 181, 3600]) {
    await run(
      `insert into jobs.schedule (name, due, succeeded_at) values ('measure-service', now(), now() - make_interval(secs => $1))
       on conflict (name) do update set succeeded_at = excluded.succeeded_at`,
      [seconds],
    )
    await measuring.work({ backend, run, due: new Date() })
  }
  expect(await run('select sum(seconds)::integer as worked from service_days')).toEqual([{ worked: 230 }])

  // measured since noon on the 16th: 9 of 15 and a half days, and then nothing until today
  await database.exec(`truncate service_days;
    insert into service_days (day, seconds, began_at)
    select day::date, 86400, '2026-10-16 12:00+02' from generate_series('2026-10-17'::date, '2026-10-25', '1 day') day;
    update jobs.schedule set succeeded_at = now()`)
  // October has 15.5 days and one extra hour from noon on the 16th, 373 hours. Nine full days are
  // 216 hours, and 216 / 373 gives 57.9 %. Newer months come first and their number depends on
  // today, hence the slice from the end.
  const { history } = (await ask()) as { history: object[] }
  // October has an hour more
  expect(history.slice(-2)).toEqual([
    { month: '2026-11', uptime: 0 },
    { month: '2026-10', uptime: 57.9 },
  ])
})

it('says that the database is away, and the mail server', async () => {
  // Only run is replaced, so each query fails while the rest of the database object stays as it
  // was.
  const away = { ...database, run: () => Promise.reject(new Error('gone')) }
  // Nothing is expected to listen on port 1. With a mail server set, the answer must be false and
  // not null.
  const status = await ask({ database: away, settings: { ...settings, smtpUrl: 'smtp://127.0.0.1:1' } })
  expect(status).toEqual({ database: false, email: false, ksef: null, history: [] })
})

it('tells when KSeF last answered, a refusal among it', async () => {
  const backend: Backend = { database, settings, log: () => {} }
  let answer: () => Promise<Response> = async () => new Response(null, { status: 400 })
  // The arrow function reads answer at each call, so the reassignment below takes effect in the
  // same loader.
  const load = noting(backend, () => answer())
  await load('https://ksef.example')
  expect(await ask()).toMatchObject({ ksef: { answers: true, answered_at: expect.any(String) } })
  answer = () => Promise.reject(new Error('gone'))
  // The failure is noted and still reaches the caller.
  await expect(load('https://ksef.example')).rejects.toThrow('gone')
  expect(await ask()).toMatchObject({ ksef: { answers: false, answered_at: expect.any(String) } })
})
