import { execFileSync, spawn } from 'node:child_process'
import { chownSync, existsSync, mkdtempSync, readdirSync, rmSync } from 'node:fs'
import { createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { delimiter, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import pg from 'pg'
import { openPostgres } from '../database/postgres'
import type { TestDatabase } from './database'

/** The folder with PostgreSQL's own programs, the newest ones where there are several; nothing without them. */
export function findPostgres(): string | null {
  const versions = '/usr/lib/postgresql'
  const installed = existsSync(versions) ? readdirSync(versions).sort((one, other) => Number(other) - Number(one)) : []
  const folders = [
    ...installed.map((version) => join(versions, version, 'bin')),
    ...(process.env.PATH ?? '').split(delimiter),
  ]
  return folders.find((folder) => existsSync(join(folder, 'initdb')) && existsSync(join(folder, 'postgres'))) ?? null
}

export async function freePort(): Promise<number> {
  const server = createServer()
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as { port: number }
  await new Promise((resolve) => server.close(resolve))
  return port
}

/** The server's first connection. Before version 16 it lacks one order of letters, by which names are sorted. */
async function learnOrder(url: string): Promise<void> {
  const owner = new pg.Client({ connectionString: url })
  await owner.connect()
  await owner.query(`set allow_system_table_mods = on`)
  await owner.query(`create collation if not exists pg_catalog.unicode (provider = icu, locale = 'und')`)
  await owner.end()
}

/** An empty PostgreSQL server of its own that ends with stop(). */
export async function startPostgres(programs: string, configuration: string[] = []) {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-postgres-'))
  // it refuses to run as the system's administrator
  const person = process.getuid?.() === 0 ? { uid: 65534, gid: 65534 } : {}
  if (person.uid) chownSync(folder, person.uid, person.gid)
  const options = { ...person, cwd: folder, stdio: 'ignore' as const }
  const data = join(folder, 'data')
  const initialise = ['-D', data, '-U', 'postgres', '-A', 'trust', '-E', 'UTF8', '--locale=C', '--no-sync']
  execFileSync(join(programs, 'initdb'), initialise, options)
  const port = await freePort()
  const settings = [`port=${port}`, 'listen_addresses=127.0.0.1', `unix_socket_directories=${folder}`, ...configuration]
  const start = () =>
    spawn(join(programs, 'postgres'), ['-D', data, ...settings.flatMap((setting) => ['-c', setting])], options)
  let server = start()
  const end = async (signal: NodeJS.Signals) => {
    const exit = new Promise((resolve) => server.once('exit', resolve))
    server.kill(signal)
    await exit
  }
  const url = `postgres://postgres@127.0.0.1:${port}/postgres`
  for (let tries = 1; ; tries++) {
    const error = await learnOrder(url).catch((reason: Error) => reason)
    if (!error) break
    if (tries > 200) throw error
    await wait(50)
  }
  return {
    url,
    /** Ends all of its processes as they stand, and starts it again on what they had written. */
    async crash() {
      await end('SIGQUIT')
      server = start()
    },
    async stop() {
      await end('SIGINT')
      rmSync(folder, { recursive: true, force: true })
    },
  }
}

/** What `testDatabase` gives, on a server of its own, where callers really come at once. */
export async function testDatabaseOnServer(programs: string): Promise<TestDatabase> {
  const server = await startPostgres(programs, ['fsync=off', 'deadlock_timeout=10ms'])
  const database = await openPostgres({ url: server.url, connections: 8, statementSeconds: 30 }, () => {})
  const owner = new pg.Client({ connectionString: server.url })
  await owner.connect()
  return {
    run: (...statement) => database.run(...statement),
    transaction: (claims, work) => database.transaction(claims, work),
    listen: (...channel) => database.listen(...channel),
    async exec(sql) {
      await owner.query(sql)
    },
    async close() {
      await owner.end()
      await database.close()
      await server.stop()
    },
  }
}
