import { type ChildProcess, spawn } from 'node:child_process'
import { randomUUID } from 'node:crypto'
import { cpSync, mkdtempSync, readdirSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { setTimeout as wait } from 'node:timers/promises'
import pg from 'pg'
import { signNote } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { buildProgram } from '#backend/testing/buildProgram'
import { preparedDatabase } from '#backend/testing/database'
import { findPostgres, freePort, startPostgres } from '#backend/testing/postgresServer'
import type { Ksef } from './ksef'
import { lettersIn, type Site } from './letters'

const clock = fileURLToPath(new URL('movable.mjs', import.meta.url))

/** One server on the embedded database, or two of them before a PostgreSQL server. */
export type Kind = 'embedded' | 'postgres'

/** A PostgreSQL server has a clock that nobody can move: what was taken is free again. */
async function passLeases(url: string): Promise<void> {
  const owner = new pg.Client({ connectionString: url })
  await owner.connect()
  await owner.query('update jobs.schedule set taken_until = null, due = now()')
  await owner.query(
    'update ksef_outgoing_invoices set taken_until = null, next_attempt_at = least(next_attempt_at, now())',
  )
  await owner.end()
}

/** The product's server as it is installed: processes of their own, which can be killed and started again on their data. */
export async function startPrograms(kind: Kind, ksef: Ksef, asks: Site['asks'] = fetch) {
  const program = await buildProgram({ server: 'platform/backend/server.ts' })
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-programs-'))
  const secret = randomUUID()
  const faults: string[] = []
  const postgres = kind === 'postgres' ? await startPostgres(findPostgres()!, ['fsync=off']) : null
  if (!postgres) cpSync(await preparedDatabase(), join(folder, 'database'), { recursive: true })

  const ports = await Promise.all(Array.from({ length: postgres ? 2 : 1 }, () => freePort()))
  const servers: ChildProcess[] = []
  const urlOf = (place: number) => `http://127.0.0.1:${ports[place]}`

  async function start(place: number, minutesAhead: number): Promise<void> {
    const settings = {
      DATA_FOLDER: folder,
      PORT: String(ports[place]),
      HOST: '127.0.0.1',
      PUBLIC_URL: urlOf(0),
      SECRET: secret,
      SAMPLE: 'off',
      KSEF_URL: ksef.url,
      ...(postgres && { DATABASE_URL: postgres.url }),
      MONTH_AHEAD: String(minutesAhead * 60_000),
    }
    const server = spawn(process.execPath, ['--enable-source-maps', '--import', clock, program.path('server')], {
      env: { ...process.env, ...settings },
      stdio: ['ignore', 'ignore', 'pipe'],
    })
    server.stderr.setEncoding('utf8').on('data', (said: string) => faults.push(...said.split('\n').filter(Boolean)))
    servers[place] = server
    for (;;) {
      if (server.exitCode !== null) throw new Error(`The server has ended: ${faults.join('\n')}`)
      const answer = await fetch(`${urlOf(place)}/health`).catch(() => null)
      if (answer?.ok) return
      await wait(50)
    }
  }
  async function end(place: number): Promise<void> {
    const server = servers[place]!
    if (server.exitCode !== null || server.signalCode) return
    const exit = new Promise((resolve) => server.once('exit', resolve))
    server.kill('SIGKILL')
    await exit
  }
  for (const place of ports.keys()) await start(place, 0)

  let callers = 0
  const site: Site = {
    /** Whoever comes is sent to the next server, and stays with it. */
    get url() {
      return urlOf(callers++ % ports.length)
    },
    asks,
    ...lettersIn(folder, () => urlOf(0)),
  }
  return {
    site,
    /** what the servers have logged as warnings and errors */
    faults,
    /** how many there are to kill, a database server included */
    count: ports.length + (postgres ? 1 : 0),
    /** Has one of them end as by a power cut, and starts it again on what it had written. */
    async kill(place: number): Promise<void> {
      if (place === ports.length) return postgres!.crash()
      await end(place)
      await start(place, 0)
    },
    /** Has the time pass that was given to whoever was killed at his work. */
    async passTime(minutes: number): Promise<void> {
      for (const place of ports.keys()) {
        await end(place)
        await start(place, postgres ? 0 : minutes)
      }
      if (postgres) await passLeases(postgres.url)
    },
    /** How many letters to somebody lie there. */
    lettersTo: (address: string): number =>
      readdirSync(join(folder, 'mail')).filter((name) => name.includes(address)).length,
    /** Has a server do one of its recurring jobs now. */
    async does(job: string): Promise<void> {
      const authorization = await signNote({ settings: { secret } } as Backend, 'job', { name: job })
      const answer = await fetch(`${urlOf(0)}/jobs/v1/${job}`, { method: 'POST', headers: { authorization } })
      if (!answer.ok) throw new Error(`${job}: ${await answer.text()}`)
    },
    async stop(): Promise<void> {
      await Promise.all(ports.map((_, place) => end(place)))
      await postgres?.stop()
      rmSync(folder, { recursive: true, force: true })
      program.remove()
    },
  }
}
export type Programs = Awaited<ReturnType<typeof startPrograms>>
