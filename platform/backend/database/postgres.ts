import type { Log } from '../backend'
import { SettingError } from '../settings'
import { Connection, NotSent } from './connection'
import { type Claims, type Database, DatabaseError, type Run, type Value } from './database'
import { Listeners } from './listeners'
import { transact } from './transaction'
import { type Ask, isPresent, statementsWithVersion, takeAlong } from './version'

interface ServerSettings {
  url: string
  /** how many connections this process holds at most, beside the one that listens */
  connections: number
  /** the time that one statement may take */
  statementSeconds: number
}

/** What the embedded engine is set to as well. */
const common = {
  timezone: 'UTC',
  datestyle: 'ISO',
  client_encoding: 'UTF8',
  search_path: 'public',
  application_name: 'kelmora',
  // compiling takes longer than the short statements of this product
  jit: 'off',
}

const wait = (seconds: number) => new Promise((resolve) => setTimeout(resolve, seconds * 1000))

/** The database of a PostgreSQL server, which several processes like this one may share. */
export async function openPostgres(settings: ServerSettings, log: Log): Promise<Database> {
  const { host, pathname } = new URL(settings.url)
  const place = `${decodeURIComponent(pathname.slice(1))} at ${host || 'the local server'}`
  await makeSchema(await reach(settings.url, place, log), place, log)
  return new Postgres(settings, log)
}

/** A server that is only just starting is given half a minute. */
async function reach(url: string, place: string, log: Log): Promise<Connection> {
  const until = performance.now() + 30_000
  for (let tries = 1; ; tries++) {
    try {
      return await Connection.open(url, { ...common, statement_timeout: '0' })
    } catch (error) {
      const { code, message } = error as NodeJS.ErrnoException
      // what stands in front of it may take the connection and drop it, which has no code
      const passes = !code || ['ECONNREFUSED', 'ECONNRESET', 'ENOTFOUND', 'EAI_AGAIN', '57P03'].includes(code)
      if (!passes || performance.now() > until)
        throw new SettingError(`The database ${place} cannot be opened: ${message || code}`, { cause: error })
      if (tries === 1) log('info', `waits for the database ${place}`)
      await wait(1)
    }
  }
}

/** Of several processes that start at once, one makes the schema and the others wait for it. */
async function makeSchema(connection: Connection, place: string, log: Log): Promise<void> {
  const ask: Ask = async <Row>(sql: string) => (await connection.session.run<Row>('', sql, [])).rows
  try {
    const [server] = await ask<{ version: string; sorts: boolean }>(`
      select current_setting('server_version') as version, to_regcollation('pg_catalog.unicode') is not null as sorts`)
    // the order of letters by which names are sorted came with version 16
    if (!server!.sorts)
      throw new SettingError(`The database ${place} is PostgreSQL ${server!.version}; Kelmora needs 16 or later.`)
    await ask(`select pg_advisory_lock(hashtext('kelmora schema'))`)
    await whenThereIsRoom(ask, place, async () => {
      const [found] = await ask<{ empty: boolean }>(`
        select to_regnamespace('access') is null
          and not exists (select from pg_class where relnamespace = 'public'::regnamespace and relkind = 'r') as empty`)
      if (found!.empty) {
        log('info', `makes the schema in the database ${place}`)
        await ask('begin')
        for (const statement of statementsWithVersion())
          await ask(statement).catch((error: Error) => {
            throw new Error(`${error.message}\n  in ${statement.slice(0, 400)}`, { cause: error })
          })
        await ask('commit')
      } else if (!(await isPresent(ask))) {
        log('info', `takes the database ${place} to this version`)
        await takeAlong(ask, place)
      }
    })
    await ask('set role service')
  } catch (error) {
    const { code, message } = ((error as Error).cause ?? error) as DatabaseError
    if (code !== '42501') throw error
    throw new SettingError(
      `The owner of the database ${place} lacks a right: ${message}. platform/backend/running.md says what PostgreSQL needs.`,
      { cause: error },
    )
  } finally {
    await connection.close()
  }
}

/**
 * A schema fills half of the room that a PostgreSQL server has for the locks of all its databases: of several installations that
 * start or are updated at the same moment some have to wait.
 */
async function whenThereIsRoom(ask: Ask, place: string, make: () => Promise<void>): Promise<void> {
  const until = performance.now() + 60_000
  for (;;) {
    try {
      return await make()
    } catch (error) {
      if (((error as Error).cause as DatabaseError | undefined)?.code !== '53200') throw error
      await ask('rollback')
      if (performance.now() > until)
        throw new SettingError(
          `The server of the database ${place} has no room for the locks of so many tables: set its max_locks_per_transaction to 256, and start it and Kelmora again.`,
          { cause: error },
        )
      await wait(1 + 4 * Math.random())
    }
  }
}

/**
 * Whether the same may go well when it is asked anew, with nothing done so far: of two that wait for each other one gives way,
 * and what a procedure had found may be deleted before it refers to it.
 */
const isOvertaken = (error: unknown, tries: number): boolean =>
  error instanceof DatabaseError && ((error.code === '40P01' && tries < 5) || (error.code === '23503' && tries === 1))

class Postgres implements Database {
  private readonly idle: Connection[] = []
  private readonly all = new Set<Connection>()
  private opening = 0
  private readonly queue: ((connection: Connection | null) => void)[] = []
  private readonly listeners = new Listeners()
  private listening: Promise<Connection> | null = null
  private returning = false
  private away = false
  private closed = false

  constructor(
    private readonly settings: ServerSettings,
    private readonly log: Log,
  ) {}

  async run<Row>(claims: Claims, sql: string, values: readonly Value[] = [], asBytes?: string): Promise<Row[]> {
    let tries = 0
    for (;;) {
      const connection = this.idle.pop() ?? (await this.free())
      try {
        return await connection.session.single<Row>(claims, sql, values, asBytes)
      } catch (error) {
        if (!(error instanceof NotSent || isOvertaken(error, ++tries))) throw error
      } finally {
        this.giveBack(connection)
      }
    }
  }

  async transaction<Result>(claims: Claims, work: (run: Run) => Promise<Result>): Promise<Result> {
    for (;;) {
      const connection = this.idle.pop() ?? (await this.free())
      let begun = false
      const begin = (run: Run) => {
        begun = true
        return work(run)
      }
      try {
        return await transact(connection.session, claims, begin)
      } catch (error) {
        if (!(error instanceof NotSent)) throw error
        if (begun) throw new DatabaseError('the transaction was lost with the connection to the database', '08006')
      } finally {
        this.giveBack(connection)
      }
    }
  }

  async listen(channel: string, heard: (payload: string) => void, missed?: () => void): Promise<() => Promise<void>> {
    const stop = this.listeners.add(channel, heard, missed)
    const tell = async () => {
      const { session } = await (this.listening ??= this.openListening())
      await session.run('', this.listeners.statement(channel), [])
    }
    await tell()
    return async () => {
      stop()
      // a connection that is lost listens to nothing
      if (!this.closed) await tell().catch(() => {})
    }
  }

  async close(): Promise<void> {
    this.closed = true
    const listening = await this.listening?.catch(() => null)
    await Promise.all([...this.all, ...(listening ? [listening] : [])].map((connection) => connection.close()))
  }

  /** A connection that nobody uses, as soon as there is one. */
  private async free(): Promise<Connection> {
    for (;;) {
      if (this.closed) throw new DatabaseError('the database is closed', '57P01')
      if (this.all.size + this.opening < this.settings.connections) return this.open()
      const free = await new Promise<Connection | null>((resolve) => this.queue.push(resolve))
      if (free) return free
    }
  }

  private giveBack(connection: Connection): void {
    if (connection.over) return this.lose(connection)
    const next = this.queue.shift()
    if (next) next(connection)
    else this.idle.push(connection)
  }

  /** Makes room for another connection, and lets whoever waits longest open it. */
  private lose(connection: Connection): void {
    if (!this.all.delete(connection)) return
    const place = this.idle.indexOf(connection)
    if (place >= 0) this.idle.splice(place, 1)
    this.queue.shift()?.(null)
  }

  private async open(): Promise<Connection> {
    this.opening++
    try {
      const { url, statementSeconds } = this.settings
      const limits = { statement_timeout: `${statementSeconds}s`, idle_in_transaction_session_timeout: '15s' }
      const patience = statementSeconds + 5
      const lose = (ended: Connection) => this.lose(ended)
      const connection = await Connection.open(url, { ...common, ...limits }, undefined, lose, patience)
      this.all.add(connection)
      if (this.away) this.log('info', 'the database is reached again')
      this.away = false
      return connection
    } catch (error) {
      this.queue.shift()?.(null)
      const { code, message } = error as NodeJS.ErrnoException
      // said once, and not with every request that fails meanwhile
      if (!this.away) this.log('error', `the database cannot be reached: ${message || code}`)
      this.away = true
      throw new DatabaseError('the database cannot be reached', '08001')
    } finally {
      this.opening--
    }
  }

  /** The connection that hears notifications; when it is lost, another one takes its place. */
  private openListening(): Promise<Connection> {
    return Connection.open(
      this.settings.url,
      common,
      (channel, payload) => this.listeners.tell(channel, payload),
      () => {
        this.listening = null
        if (!this.closed) void this.listenAgain()
      },
    )
  }

  private async listenAgain(): Promise<void> {
    if (this.returning) return
    this.returning = true
    this.log('warning', 'the connection that hears of changes was lost')
    for (let tries = 0; !this.closed && !this.listening; tries++) {
      if (tries > 0) await wait(Math.min(1, 0.05 * 2 ** tries))
      try {
        const connection = await (this.listening = this.openListening())
        for (const statement of this.listeners.statements()) await connection.session.run('', statement, [])
        this.log('info', 'changes are heard of again')
        this.listeners.tellMissed()
      } catch {
        this.listening = null
      }
    }
    this.returning = false
  }
}
