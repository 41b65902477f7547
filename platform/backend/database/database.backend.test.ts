/*
 * Puts the same expectations to an embedded engine and, where its programs are found, to a
 * PostgreSQL server, with some tests for the server alone. Each engine is opened once for its
 * group of tests, together with a way to run statements as the owner, past the database under
 * test. The tests share the table notes and run in order: those that write to it leave it empty
 * again, because later ones count its rows. Tests about lost connections and collisions hold a
 * statement at an advisory lock while something else happens.
 */
import { type AddressInfo, connect, createServer, type Socket } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import { findPostgres, startPostgres } from '../testing/postgresServer'
import { testDatabase } from '../testing/database'
import { Connection } from './connection'
import { type Claims, type Database, nobody, service } from './database'
import { openPostgres } from './postgres'

interface Opened {
  database: Database
  /** of a server */
  url?: string
  /** runs a statement with the owner's rights */
  exec: (sql: string) => Promise<unknown>
  close: () => Promise<void>
}

const programs = findPostgres()
/**
 * An engine that is null is filtered out below, so a machine without the server programs still
 * tests the embedded one.
 */
const engines: Record<string, (() => Promise<Opened>) | null> = {
  async embedded() {
    const database = await testDatabase({ statementSeconds: 3 })
    return { database, exec: (sql) => database.exec(sql), close: () => database.close() }
  },
  'PostgreSQL server': programs ? () => openServer(programs) : null,
}

async function openServer(programs: string): Promise<Opened> {
  // A server looks for a deadlock after one second by default, which is as long as a statement may
  // take here; with 100 ms the deadlock is found first.
  const server = await startPostgres(programs, ['fsync=off', 'deadlock_timeout=100ms'])
  const made: string[] = []
  const settings = { url: server.url, connections: 3, statementSeconds: 1 }
  const neighbour = new URL(server.url)
  neighbour.pathname = '/neighbour'
  // The new database is copied from postgres, which must have no other session meanwhile, hence
  // the way in through template1.
  const first = await Connection.open(server.url.replace(/postgres$/, 'template1'), {})
  await first.session.run('', 'create database neighbour template postgres', [])
  await first.close()
  // several processes may start at once, another installation's too
  const open = (url = server.url) => openPostgres({ ...settings, url }, (_, text) => void made.push(text))
  const [database, ...others] = await Promise.all([open(), open(), open(), open(neighbour.href)])
  // Four openings ran at once, three on one database and one on its neighbour: two reports mean
  // that each schema was made once, however many asked for it.
  expect(made.filter((text) => text.startsWith('makes the schema'))).toHaveLength(2)
  await Promise.all(others.map((other) => other.close()))
  const owner = await Connection.open(server.url, {})
  return {
    database: database!,
    url: server.url,
    // One session of its own serves all these calls, so a session lock taken in one call is still
    // held in the next.
    exec: (sql) => owner.session.run('', sql, []),
    async close() {
      await Promise.all([database!.close(), owner.close()])
      await server.stop()
    },
  }
}

describe.each(Object.keys(engines).filter((name) => engines[name]))('%s', (name) => {
  let opened: Opened
  let database: Database
  beforeAll(async () => {
    opened = await engines[name]!()
    database = opened.database
    await opened.exec('create table public.notes (id integer primary key, text text check (text <> $$bad$$))')
    await opened.exec('grant all on public.notes to authenticated')
  })
  // When opening fails, nothing has been assigned, yet this still runs.
  afterAll(() => opened?.close())

  const person: Claims = { role: 'authenticated', uid: crypto.randomUUID(), sid: crypto.randomUUID() }
  const count = async () => (await database.run<{ n: number }>(service, 'select count(*) as n from notes'))[0]!.n

  // Among the pairs are those easily confused: the text 'NULL' beside a real null within an array,
  // a JSON list that must not become a PostgreSQL array, and the largest integer that a JavaScript
  // number holds safely.
  it.each([
    ['numeric', 12.5],
    ['bigint', 9007199254740991],
    ['boolean', false],
    ['text', 'zażółć "gęślą" \\ jaźń'],
    ['date', '2027-02-28'],
    ['timestamp', '2027-02-28T23:59:59.5'],
    ['timestamptz', '2027-02-28T23:59:59.5+00:00'],
    ['bytea', Buffer.from([0, 92, 255])],
    ['jsonb', { list: [1, 'a', null] }],
    ['jsonb', [1, ['a'], { b: 'c' }]],
    ['integer[]', [1, null, -3]],
    ['text[]', ['a,b', 'NULL', null, '', '"{\\}"', 'ł']],
    ['numeric[]', [[1.5], [2]]],
    ['date[]', []],
    ['text', null],
  ])('brings a %s back as it went in: %j', async (type, value) => {
    expect(await database.run(service, `select $1::${type} as value`, [value])).toEqual([{ value }])
  })

  it('leaves JSON as text where a statement asks for text, and moments as their own', async () => {
    // This is one millisecond before summer time begins in Europe; the answer has the offset
    // +00:00 and keeps the milliseconds.
    const at = new Date('2027-03-28T00:59:59.999Z')
    const [row] = await database.run(service, `select '[1, 2]'::jsonb::text as json, $1::timestamptz as at`, [at])
    expect(row).toEqual({ json: '[1, 2]', at: '2027-03-28T00:59:59.999+00:00' })
  })

  it('runs each statement with the rights of its own caller, also after a failure', async () => {
    const who = `select current_user::text as role, current_setting('app.uid') as uid, current_setting('app.sid') as sid`
    const seen = await Promise.all([
      database.run(person, who),
      database.run(person, 'select 1 / 0').catch(() => []),
      database.run(nobody, who),
      database.run(service, who),
    ])
    // The failed statement was caught as an empty list, which flat() drops, so four calls leave
    // three rows. A role or an uid left over from a neighbouring call would show here.
    expect(seen.flat()).toEqual([person, { role: 'anon', uid: '', sid: '' }, { role: 'service', uid: '', sid: '' }])
    // The table was granted to authenticated and not to anon: 42501 is a lack of privilege.
    await expect(database.run(nobody, 'select * from notes')).rejects.toMatchObject({ code: '42501' })
  })

  it('says what the database says of a failure', async () => {
    const insert = 'insert into notes values ($1, $2)'
    await database.run(person, insert, [1, 'good'])
    await expect(database.run(person, insert, [1, 'good'])).rejects.toMatchObject({
      code: '23505',
      message: 'duplicate key value violates unique constraint "notes_pkey"',
      details: 'Key (id)=(1) already exists.',
      constraint: 'notes_pkey',
    })
    await expect(database.run(person, insert, [2, 'bad'])).rejects.toMatchObject({ constraint: 'notes_text_check' })
    // PostgreSQL text cannot hold a zero character, but the missing function is noticed first,
    // while the statement is parsed: 42883.
    await expect(database.run(person, 'select f($1)', ['\0'])).rejects.toMatchObject({ code: '42883' })
    await database.run(person, 'delete from notes')
  })

  it('keeps a transaction together and others out of it', async () => {
    const moved = database.transaction(person, async (run) => {
      await run('insert into notes values (1)')
      await wait(30)
      await Promise.all([run('insert into notes values (2)'), run('insert into notes values (3)')])
      return run('select current_user::text as role, count(*) as n from notes')
    })
    const before = await count()
    expect(await moved).toEqual([{ role: 'authenticated', n: 3 }])
    // The count runs beside the open transaction. It may come before or after the commit, but 1 or
    // 2 would mean that it saw unfinished work.
    expect([0, 3]).toContain(before)

    const failed = database.transaction(person, async (run) => {
      await run('delete from notes')
      throw new Error('changed my mind')
    })
    await expect(failed).rejects.toThrow('changed my mind')
    // The callback swallows the error and ends normally, but PostgreSQL has already given the
    // transaction up. It has to be rejected with 25P02, or the caller would believe that the
    // delete took effect.
    const ignored = database.transaction(person, async (run) => {
      await run('delete from notes')
      await run('select 1 / 0').catch(() => {})
    })
    await expect(ignored).rejects.toMatchObject({ code: '25P02' })
    expect(await count()).toBe(3)
    await expect(database.run(person, 'begin')).rejects.toMatchObject({ code: '25001' })
    await database.run(person, 'delete from notes')
    expect(await count()).toBe(0)
  })

  it('ends a transaction that waits for something else', async () => {
    // Only these two are replaced, so promises and the traffic with the engine go on while the
    // clock is moved by hand.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    try {
      let begun!: () => void
      const waits = new Promise<void>((resolve) => (begun = resolve))
      const stuck = database.transaction(person, async (run) => {
        await run('insert into notes values (1)')
        begun()
        await new Promise(() => {})
      })
      // The expectation is attached before the clock moves, so the rejection never goes unhandled.
      const refused = expect(stuck).rejects.toMatchObject({ code: '25P03' })
      // The clock may move only once the transaction is open and has written its row; the count of
      // 0 at the end then shows that the row was rolled back.
      await waits
      vi.advanceTimersByTime(11_000)
      await refused
    } finally {
      vi.useRealTimers()
    }
    expect(await count()).toBe(0)
  })

  it('runs what it has prepared although tables change and statements are many', async () => {
    await database.run(person, 'insert into notes values (1)')
    const all = () => database.run(person, 'select * from notes')
    expect(await all()).toEqual([{ id: 1, text: null }])
    await opened.exec('alter table public.notes add column more integer')
    // PostgreSQL refuses to run a prepared statement whose result columns have changed, so the
    // same text has to be prepared anew to bring the third column.
    expect(await all()).toEqual([{ id: 1, text: null, more: null }])
    const numbers = Array.from({ length: 700 }, (_, number) => number)
    const answers = await Promise.all(
      numbers.map((number) => database.run<{ n: number }>(person, `select ${number} as n, $1::int[] as l`, [[number]])),
    )
    expect(answers.map(([row]) => row)).toEqual(numbers.map((number) => ({ n: number, l: [number] })))
    expect(await all()).toHaveLength(1)
    await database.run(person, 'delete from notes')
  })

  it('ends a statement that takes too long, and nobody else suffers', async () => {
    const long = database.run(person, 'select count(*) from generate_series(1, 10000000000)')
    const refused = expect(long).rejects.toMatchObject({ code: '57014' })
    await wait(50)
    // Ten writes are sent while the long statement is under way; each has to succeed, whichever
    // session it gets.
    const others = Array.from({ length: 10 }, (_, id) => database.run(person, 'insert into notes values ($1)', [id]))
    await Promise.all([refused, ...others])
    expect(await count()).toBe(10)
    await database.run(person, 'delete from notes')
  })

  it('passes notifications on, after lost sessions too', async () => {
    const heard: string[] = []
    // As an identifier this name must be written "Some ""news""", while pg_notify takes it as
    // plain text; both have to mean the same channel.
    const stop = await database.listen('Some "news"', (payload) => heard.push(payload))
    const say = (text: string) => database.run(service, `select pg_notify('Some "news"', $1)`, [text])
    // PostgreSQL delivers notifications at commit, so the one from this failed transaction must
    // not be heard.
    await database
      .transaction(service, async (run) => {
        await run(`select pg_notify('Some "news"', 'never')`)
        throw new Error()
      })
      .catch(() => {})
    await say('one')
    await vi.waitFor(() => expect(heard).toEqual(['one']))

    // the one engine ends with a statement that hangs, the other's sessions by an order
    if (name === 'embedded')
      await database.run(service, 'select count(*) from generate_series(1, 10000000000)').catch(() => {})
    else await opened.exec('select pg_terminate_backend(pid) from pg_stat_activity where pid <> pg_backend_pid()')
    // A notification sent before the listener is back is lost for good, so each attempt sends
    // another. Several may arrive, hence the check for one among them.
    await vi.waitFor(
      async () => {
        await say('two')
        expect(heard).toContain('two')
      },
      { timeout: 60_000, interval: 100 },
    )
    await stop()
    const before = heard.length
    await say('three')
    await wait(50)
    expect(heard).toHaveLength(before)
  })

  /** `work` is under way, and waits where it asks for the lock 1, until `meanwhile` is done. */
  async function inTheMiddle(work: (database: Database) => Promise<unknown>, meanwhile: () => Promise<unknown>) {
    // The lock is waited for longer than the tested database may allow a statement, so the work
    // gets a database with a limit of 60 seconds.
    const patient = await openPostgres({ url: opened.url!, connections: 1, statementSeconds: 60 }, () => {})
    await opened.exec('select pg_advisory_lock(1)')
    // A failure becomes the result, so the caller can examine it like an answer.
    const end = work(patient).catch((error: unknown) => error)
    try {
      const waits = `select 1 from pg_locks where locktype = 'advisory' and not granted`
      // Goes on only when the server itself shows the work waiting for the lock; a fixed pause
      // could be too short.
      await expect.poll(() => opened.exec(waits)).toMatchObject({ rows: [{}] })
      await meanwhile()
    } finally {
      // Released even if the other step fails, or the work would hang at the lock.
      await opened.exec('select pg_advisory_unlock(1)')
    }
    const result = await end
    await patient.close()
    return result
  }

  it.skipIf(name === 'embedded')('does not repeat a write whose connection was lost', async () => {
    // The lock is asked for once per row that the insert returns, so the row is written, but not
    // committed, when the session is ended.
    const write = `with written as (insert into notes values (1) returning id)
      select pg_advisory_xact_lock(1) from written`
    const lost = await inTheMiddle(
      (patient) => patient.run(person, write),
      () => opened.exec('select pg_terminate_backend(pid) from pg_locks where not granted'),
    )
    expect(lost).toMatchObject({ code: '08007' })
    // The lost session took its row with it; a silent second try would have left 1 here.
    expect(await count()).toBe(0)
  })

  it.skipIf(name === 'embedded')('lets both write where one had to give way to the other', async () => {
    await opened.exec(`
      create function public.note_both(one integer, other integer) returns void language sql as $$
        insert into notes values (one) on conflict do nothing;
        select pg_sleep(0.2);
        insert into notes values (other) on conflict do nothing $$`)
    await opened.exec('grant execute on function public.note_both to authenticated')
    // During the pause one call holds key 1 and the other key 2, then each waits for the other's.
    // PostgreSQL ends one of them, yet both calls must succeed, so that one has to be run again.
    await Promise.all(
      [
        [1, 2],
        [2, 1],
      ].map((both) => database.run(person, 'select note_both($1, $2)', both)),
    )
    expect(await count()).toBe(2)
    await database.run(person, 'delete from notes')
  })

  it.skipIf(name === 'embedded')('asks anew where something was deleted that a procedure had just found', async () => {
    await opened.exec('create table public.pages (id integer primary key, note integer references public.notes)')
    await opened.exec('insert into public.notes values (50)')
    await opened.exec(`
      create function public.copy_note() returns text language plpgsql security definer as $$
      begin
        if not exists (select from public.notes where id = 50) then return 'it is gone'; end if;
        perform pg_advisory_xact_lock(1);
        insert into public.pages values (1, 50);
        return 'copied';
      end $$`)
    const copied = await inTheMiddle(
      (patient) => patient.run(service, 'select public.copy_note() as said'),
      () => database.run(service, 'delete from notes where id = 50'),
    )
    // The first run found note 50 and then broke the foreign key, since the note was deleted while
    // it waited. Only a second run can answer that it is gone.
    expect(copied).toEqual([{ said: 'it is gone' }])
    // Note 51 is missing on a further try as well, so here the error has to reach the caller.
    await expect(database.run(service, 'insert into pages values (2, 51)')).rejects.toMatchObject({ code: '23503' })
  })

  it.skipIf(name === 'embedded')('gives up a connection whose other end has fallen silent', async () => {
    const server = new URL(opened.url!)
    const ways: Socket[] = []
    // A relay between database and server, whose sockets are kept so that they can be silenced
    // later.
    const cable = createServer((near) => {
      const far = connect(Number(server.port), server.hostname)
      ways.push(near, far)
      for (const way of [near, far]) way.on('error', () => {})
      near.pipe(far).pipe(near)
    })
    await new Promise<void>((resolve) => cable.listen(0, '127.0.0.1', resolve))
    const url = server.href.replace(server.port, String((cable.address() as AddressInfo).port))
    const through = await openPostgres({ url, connections: 1, statementSeconds: 1 }, () => {})
    try {
      await through.run(service, 'select 1')
      // The sockets stay open but carry nothing more, so neither end learns of a loss; only the
      // lack of an answer can tell.
      for (const way of ways) way.unpipe().pause()
      await expect(through.run(service, 'select 1')).rejects.toMatchObject({ code: '08007' })
      // A new connection gets a fresh pair of sockets through the relay, which works again.
      expect(await through.run(service, 'select 1 as one')).toEqual([{ one: 1 }])
    } finally {
      await through.close()
      for (const way of ways) way.destroy()
      cable.close()
    }
  })
})
