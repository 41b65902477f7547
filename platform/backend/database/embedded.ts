import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Log } from '../backend'
import { SettingError } from '../settings'
import { type Claims, type Database, DatabaseError, type Run, service, type Value } from './database'
import { Engine, type EngineSettings, makeDatabase, NotBegun } from './engine'
import { Listeners } from './listeners'
import { lockFolder } from './lock'
import { Neighbours } from './neighbours'
import { transact } from './transaction'
import { Turns } from './turns'
import { keepUpRegularly } from './upkeep'
import { type Ask, isPresent, statementsWithVersion, takeAlong } from './version'

/** The database in a folder, served by a thread of this process. */
export async function openEmbedded(settings: EngineSettings, log: Log): Promise<Embedded> {
  const { folder } = settings
  const release = await lockFolder(folder)
  if (!release) throw new SettingError(`Another process uses the database in ${folder}.`)
  if (!existsSync(join(folder, 'PG_VERSION'))) {
    log('info', `makes the database in ${folder}`)
    await makeDatabase(folder, statementsWithVersion()).catch(async (error) => {
      await release()
      throw error
    })
  }
  // only now: its upkeep would begin a database of its own in the folder that is still being made
  const database = new Embedded(settings, log, release)
  try {
    if (!(await isPresent((sql) => database.ask(sql)))) {
      log('info', `takes the database in ${folder} to this version`)
      await database.alone((ask) => takeAlong(ask, `in ${folder}`))
      await database.replaceEngine()
    }
    // the engine comes with statistics of an empty database; by these, reading the catalogue takes half a minute
    await database.ask('analyze pg_class, pg_attribute, pg_constraint, pg_proc')
    return database
  } catch (error) {
    await database.close()
    throw error
  }
}

export class Embedded implements Database {
  private engine: Engine | null = null
  private opening: Promise<Engine> | null = null
  private closed = false
  private readonly turns = new Turns()
  private readonly listeners = new Listeners()
  private readonly neighbours: Neighbours | null
  private readonly stopUpkeep: () => void

  constructor(
    private readonly settings: EngineSettings,
    private readonly log: Log,
    private readonly release: () => Promise<void>,
  ) {
    this.neighbours = settings.shared ? new Neighbours((uid) => this.companiesOf(uid)) : null
    this.stopUpkeep = keepUpRegularly((sql) => this.ask(sql), log)
  }

  async run<Row>(claims: Claims, sql: string, values: readonly Value[] = [], asBytes?: string): Promise<Row[]> {
    const leave = this.neighbours?.enter(claims)
    try {
      return await this.turns.together(() => this.single<Row>(claims, sql, values, asBytes))
    } finally {
      leave?.()
    }
  }

  private async single<Row>(claims: Claims, sql: string, values: readonly Value[], asBytes?: string): Promise<Row[]> {
    for (;;) {
      this.neighbours?.admit(claims)
      const { session } = this.engine ?? (await this.open())
      try {
        return await session.single<Row>(claims, sql, values, asBytes)
      } catch (error) {
        if (!(error instanceof NotBegun)) throw this.examined(error)
      }
    }
  }

  async transaction<Result>(claims: Claims, work: (run: Run) => Promise<Result>): Promise<Result> {
    const leave = this.neighbours?.enter(claims)
    try {
      return await this.turns.byItself(() => this.together(claims, work))
    } finally {
      leave?.()
    }
  }

  private async together<Result>(claims: Claims, work: (run: Run) => Promise<Result>): Promise<Result> {
    for (;;) {
      this.neighbours?.admit(claims)
      const { session } = this.engine ?? (await this.open())
      let begun = false
      const begin = (run: Run) => {
        begun = true
        return work(run)
      }
      try {
        return await transact(session, claims, begin)
      } catch (error) {
        if (!(error instanceof NotBegun)) throw this.examined(error)
        if (begun) throw new DatabaseError('the transaction was lost with the database engine', '08006')
      }
    }
  }

  private async companiesOf(uid: string): Promise<string[]> {
    const sql = 'select organization_id from organization_members where user_id = $1'
    const rows = await this.run<{ organization_id: string }>(service, sql, [uid])
    return rows.map(({ organization_id }) => organization_id)
  }

  async listen(channel: string, heard: (payload: string) => void, missed?: () => void): Promise<() => Promise<void>> {
    const stop = this.listeners.add(channel, heard, missed)
    await this.ask(this.listeners.statement(channel))
    return async () => {
      stop()
      if (!this.closed) await this.ask(this.listeners.statement(channel))
    }
  }

  async close(): Promise<void> {
    if (this.closed) return
    this.stopUpkeep()
    await this.turns.byItself(async () => {
      this.closed = true
      await this.engine?.close()
    })
    await this.release()
  }

  /** A statement for the database itself, with its owner's rights and all the time it needs. */
  ask<Row>(sql: string): Promise<Row[]> {
    return this.alone((ask) => ask<Row>(sql))
  }

  /** Several of these with nothing in between. */
  alone<Result>(work: (ask: Ask) => Promise<Result>): Promise<Result> {
    return this.turns.byItself(async () => {
      const engine = this.engine ?? (await this.open())
      engine.patient = true
      try {
        return await work(async <Row>(sql: string) => (await engine.session.run<Row>('', sql, [])).rows)
      } finally {
        engine.patient = false
      }
    })
  }

  /** A new engine in place of this one, which never gives back the memory that it took. */
  async replaceEngine(): Promise<void> {
    const worn = this.engine
    await this.turns.byItself(async () => {
      if (worn && this.engine === worn) await worn.close()
    })
  }

  /** Starts the engine, also in place of one that ended. */
  private open(): Promise<Engine> {
    if (this.closed) throw new DatabaseError('the database is closed', '57P01')
    this.opening ??= this.start().then(
      (engine) => {
        this.opening = null
        return engine
      },
      ({ message }: Error) => {
        // as on a full disk: those who ask meanwhile are told the same
        setTimeout(() => (this.opening = null), 1000).unref()
        throw new DatabaseError(message, '57P03')
      },
    )
    return this.opening
  }

  private async start(): Promise<Engine> {
    const engine = await Engine.start(
      this.settings,
      (channel, payload) => this.listeners.tell(channel, payload),
      (reason) => {
        if (this.engine === engine) this.engine = null
        if (reason) this.log('error', `the database engine is started anew: ${reason}`)
      },
      (running, seconds) => this.neighbours?.mustEnd(running, seconds) ?? false,
    )
    this.neighbours?.begin()
    for (const statement of this.listeners.statements()) await engine.session.run('', statement, [])
    this.engine = engine
    this.listeners.tellMissed()
    return engine
  }

  /**
   * An engine that ran out of memory goes on working but never gives the memory back; one whose stack of errors has
   * overflowed answers everything with that same error.
   */
  private examined(error: unknown): unknown {
    if (error instanceof DatabaseError && (error.code === '53200' || error.message.startsWith('ERRORDATA_STACK_SIZE')))
      void this.replaceEngine()
    return error
  }
}
