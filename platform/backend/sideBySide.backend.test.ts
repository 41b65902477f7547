/*
 * Starts three complete backends in this process, on one PostgreSQL server, and checks that they
 * act as one. Each has its own connections, HTTP server, realtime and job runner; they share the
 * settings and therefore the secret. The first test writes through one server and listens, reads
 * and is refused at others. The second makes one job due again and again and counts how often it
 * ran. Both use the servers started in beforeAll, and what was started is stopped in reverse
 * order.
 */
import { randomUUID } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import { WebSocket } from 'ws'
import type { Connection } from '@/core/client/connection'
import { createData } from '@/core/client/data'
import { createChannels } from '@/core/client/realtime'
import { createApplication } from './application'
import { signAccessToken } from './auth/tokens'
import type { Backend } from './backend'
import { Connection as PostgresConnection } from './database/connection'
import { service } from './database/database'
import { openPostgres } from './database/postgres'
import { job } from './jobs/job'
import { startJobs } from './jobs/jobs'
import { attachRealtime } from './realtime/realtime'
import { readSettings } from './settings'
import { makeHouse, makePerson } from './testing/people'
import { findPostgres, startPostgres } from './testing/postgresServer'

const programs = findPostgres()

/** Three servers that share nothing but a PostgreSQL database and the secret. */
describe.skipIf(!programs)('servers side by side', () => {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-'))
  // Reads from this object instead of process.env, so settings of the machine have no influence.
  // One secret for the three is why a token signed by one server is accepted by another.
  const settings = readSettings({ DATA_FOLDER: folder, SECRET: randomUUID() })
  // One entry for each run of the job, whichever server did it.
  const worked: string[] = []
  const stops: (() => Promise<unknown>)[] = []
  let databaseUrl: string
  let servers: { backend: Backend; url: string }[]

  async function start(name: string, databaseUrl: string) {
    const database = await openPostgres({ url: databaseUrl, connections: 4, statementSeconds: 30 }, () => {})
    const backend: Backend = { database, settings, log: () => {} }
    const http = createServer(getRequestListener(createApplication(backend).fetch))
    const realtime = await attachRealtime(http, backend)
    // Takes 50 ms while the servers look every 10 ms, so the others look several times during a
    // run and must leave the job alone.
    const work = async () => {
      worked.push(name)
      await new Promise((resolve) => setTimeout(resolve, 50))
    }
    // An interval of ten hours keeps the job from falling due again by itself during the test;
    // only the update in the second test brings that about.
    const jobs = await startJobs(backend, {
      jobs: new Map([['count', job({ everyMinutes: 600, work })]]),
      lookEverySeconds: 0.01,
    })
    // Port 0 lets the system choose, so the address can be read only after listening has begun.
    await new Promise<void>((resolve) => http.listen(0, '127.0.0.1', resolve))
    // Jobs and realtime still use the database, so they end before it is closed.
    stops.push(async () => {
      await Promise.all([jobs.stop(), realtime.stop()])
      http.close()
      await database.close()
    })
    return { backend, url: `http://127.0.0.1:${(http.address() as AddressInfo).port}` }
  }

  beforeAll(async () => {
    vi.stubGlobal('WebSocket', WebSocket)
    const postgres = await startPostgres(programs!, ['fsync=off'])
    databaseUrl = postgres.url
    // Registered before the servers start, so that in reverse order PostgreSQL stops last, after
    // their connections have closed.
    stops.push(() => postgres.stop())
    // Started at the same time on a PostgreSQL that is still empty, so they also have to get along
    // while opening it.
    servers = await Promise.all(['one', 'two', 'three'].map((name) => start(name, postgres.url)))
  })
  afterAll(async () => {
    for (const stop of stops.reverse()) await stop()
    rmSync(folder, { recursive: true, force: true })
  })

  it('tell their own listeners what was written by another, and let nobody in who signed out there', async () => {
    const [writer, ...others] = servers as [(typeof servers)[0], ...typeof servers]
    const { database } = writer.backend
    const house = await makeHouse(database)
    const admin = await makePerson(database, house, 'admin')
    const token = await signAccessToken(writer.backend, admin.uid, admin.sid)
    const connectionTo = (url: string): Connection => ({
      url,
      key: 'public-key',
      fetch,
      accessToken: () => Promise.resolve(token),
    })
    // One list for each of the two listening servers, found by the same index as the server.
    const heard: string[][] = others.map(() => [])
    const channels = await Promise.all(
      others.map(async ({ url }, index) => {
        const states: string[] = []
        const channel = createChannels(connectionTo(url))('orders')
          .onRows({ table: 'pos_orders', filter: { branch_id: house.branch } }, ({ event, new: order }) =>
            heard[index]!.push(`${event} ${order?.order_number}`),
          )
          .subscribe((state) => states.push(state))
        // Nothing may be written before both are subscribed, or its event could be missed.
        await expect.poll(() => states).toEqual(['SUBSCRIBED'])
        return channel
      }),
    )
    const order = (number: number) =>
      database.run(service, 'insert into pos_orders (organization_id, branch_id, order_number) values ($1, $2, $3)', [
        house.organization,
        house.branch,
        number,
      ])
    // Four inserts at once commit in no fixed order, which is why the events are sorted before
    // they are compared. A missing or doubled event makes the lists differ.
    await Promise.all([1, 2, 3, 4].map(order))
    const all = [1, 2, 3, 4].map((number) => `INSERT ${number}`)
    await expect.poll(() => heard.map((events) => events.toSorted())).toEqual(others.map(() => all))

    // what is written while nobody listens comes as soon as somebody does again
    const owner = await PostgresConnection.open(databaseUrl, {})
    // Ends the sessions whose latest statement begins with listen, on whichever server. This
    // statement begins with select, so it does not end its own connection.
    await owner.session.run('', `select pg_terminate_backend(pid) from pg_stat_activity where query like 'listen%'`, [])
    await owner.close()
    await order(5)
    // Looks at the last event alone, so it does not matter here whether older ones were told again
    // after the interruption.
    await expect.poll(() => heard.map((events) => events.at(-1))).toEqual(others.map(() => 'INSERT 5'))
    channels.forEach((channel) => channel.close())

    const read = (url: string) => createData(connectionTo(url)).from('pos_orders').count()
    // The four orders written at once and the fifth, read through a server that wrote none of
    // them.
    expect(await read(others[0]!.url)).toEqual({ data: 5, error: null })
    // The token stays as it was signed; what ends is its session, written through the first
    // server. The poll gives the other one up to 30 seconds to refuse with 401.
    await database.run(service, 'update auth.sessions set ended_at = now() where id = $1', [admin.sid])
    await expect.poll(async () => (await read(others[0]!.url)).error?.status, { timeout: 30_000 }).toBe(401)
  })

  it('do what is due once', async () => {
    const { database } = servers[0]!.backend
    for (let times = 1; times <= 5; times++) {
      // Puts the job a minute into the past, so that it is due for the three servers at the same
      // moment.
      await database.run(service, `update jobs.schedule set due = now() - interval '1 minute' where name = 'count'`)
      // Gives a row only when the next run lies ahead and nobody holds the job, so the run has
      // finished before it is counted.
      const waits = () =>
        database.run(
          service,
          `select 1 from jobs.schedule where name = 'count' and due > now() and taken_until is null`,
        )
      await expect.poll(waits).toHaveLength(1)
      // The count goes on over the rounds: after the third it must be 3, and a second server doing
      // the same run would make it 4.
      expect(worked).toHaveLength(times)
    }
  })
})
