/*
 * Runs its tests against one embedded database, opened as shared between companies: how it
 * replaces a broken engine, what it knows at its start, how it divides time between people and how
 * it clears dead rows. Statements through `run` carry a person's claims and fall under the time
 * limit, while those through `ask` run as the owner without it. Tables and functions that one test
 * makes stay for the next.
 */
import { rmSync } from 'node:fs'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { databaseFolder } from '../testing/database'
import { makeHouse, makePerson } from '../testing/people'
import { type Claims, service } from './database'
import { type Embedded, openEmbedded } from './embedded'
import { keepUp } from './upkeep'

let folder: string
let database: Embedded
const logged: string[] = []
const open = async () =>
  (database = await openEmbedded(
    { folder, statementSeconds: 10, syncs: true, shared: true },
    (_, text) => void logged.push(text),
  ))
beforeAll(async () => {
  folder = await databaseFolder()
  await open()
})
afterAll(async () => {
  await database.close()
  rmSync(folder, { recursive: true, force: true })
})

// The first two cases only raise the errors on which `examined` replaces the engine; the endless
// recursion is a real one.
it.each([
  ['has filled its memory', `do $$ begin raise exception 'out of memory' using errcode = '53200'; end $$`, '53200'],
  [
    'lost count of its errors',
    `do $$ begin raise exception 'ERRORDATA_STACK_SIZE exceeded' using errcode = 'XX000'; end $$`,
    'XX000',
  ],
  ['was left in the middle of a statement', `select access.endless(1)`, '54001'],
])('goes on with a new engine when the old one %s', async (_, sql, code) => {
  await database.ask(`create or replace function access.endless(n integer) returns integer language plpgsql as
    'begin return access.endless(n + 1); end'`)
  // With false the setting lasts as long as the session, so it marks the old engine and is gone in
  // a new one.
  await database.ask(`select set_config('app.engine', 'old', false)`)
  // Both are sent at once, so the second may be queued behind the first when the engine ends; it
  // then fails with `NotBegun` and `single` asks the next engine.
  const [failed, next] = await Promise.allSettled([
    database.run(service, sql),
    database.run(service, 'select 1 as one'),
  ])
  expect(failed).toMatchObject({ reason: { code } })
  expect(next).toMatchObject({ value: [{ one: 1 }] })
  // `examined` starts the replacement without waiting for it, so the old engine may still answer
  // for a moment.
  await vi.waitFor(
    async () => {
      const [row] = await database.run(service, `select current_setting('app.engine', true) as engine`)
      expect(row).not.toEqual({ engine: 'old' })
    },
    { timeout: 30_000 },
  )
})

it('knows from its start how much it holds: without that, the first request waits for half a minute', async () => {
  // Compares the planner's estimate for pg_class with the real count; the analyze in
  // `openEmbedded` brings them together.
  const [known] = await database.ask(`select reltuples > 0.9 * (select count(*) from pg_class) as whole
    from pg_class where oid = 'pg_class'::regclass`)
  expect(known).toEqual({ whole: true })
})

it('lets nobody hold up the people of another company for long', async () => {
  const [pizzeria, cafe] = [await makeHouse(database), await makeHouse(database)]
  const [greedy, colleague, guest] = [
    await makePerson(database, pizzeria, {}),
    await makePerson(database, pizzeria, {}),
    await makePerson(database, cafe, {}),
  ]
  const endless = (person: Claims) => database.run(person, 'select count(*) from generate_series(1, 10000000000)')
  const seconds = async (work: Promise<unknown>) => {
    const before = performance.now()
    await work.catch(() => {})
    return (performance.now() - before) / 1000
  }
  await database.run(guest, 'select 1')
  await database.run(colleague, 'select 1')

  // within a company a report may take its time
  const report = seconds(endless(greedy))
  // This waits behind the report, which runs until the limit of 10 seconds because nobody from
  // another company is waiting.
  await seconds(database.run(colleague, 'select 1'))
  expect(await report).toBeGreaterThan(9)

  // Five at the full 10 seconds each would hold the guest up for about 50.
  const many = Array.from({ length: 5 }, () => expect(endless(greedy)).rejects.toMatchObject({ code: '57014' }))
  const waited = seconds(database.run(guest, 'select 1'))
  await Promise.all(many)
  // not as long as five times the time that a query may take
  expect(await waited).toBeLessThan(45)
  // whoever did that waits for a while, and nobody else
  await expect(database.run(greedy, 'select 1')).rejects.toMatchObject({ code: '57014' })
  // The colleague belongs to the same company as the greedy person, so this shows that the penalty
  // falls on the person alone.
  expect(await database.run(colleague, 'select 1 as one')).toEqual([{ one: 1 }])
})

it('clears away what changed rows leave behind', async () => {
  await database.ask('create table access.busy as select id from generate_series(1, 2000) id')
  const dead = async () => {
    // PostgreSQL reports its row counts with a delay; without this the next query could read old
    // ones.
    await database.ask('select pg_stat_force_next_flush()')
    return database.ask(`select n_dead_tup as rows from pg_stat_all_tables where relname = 'busy'`)
  }
  // Each updated row leaves its old version behind, hence 2000 dead rows.
  await database.ask('update access.busy set id = id + 1')
  expect(await dead()).toEqual([{ rows: 2000 }])
  await keepUp((sql) => database.ask(sql))
  expect(await dead()).toEqual([{ rows: 0 }])
})
