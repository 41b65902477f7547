/*
 * Runs a schema update against a real PostgreSQL server while eight connections keep writing to
 * the tables that it changes. Each till counts a sale once its commit has returned, and the stored
 * rows must match that count in the end. The test is skipped where no PostgreSQL programs are
 * found.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { Connection } from '../../database/connection'
import type { Ask } from '../../database/version'
import { findPostgres, startPostgres } from '../../testing/postgresServer'
import { beginAlone } from './locks'
import { updateSchema } from './update'

const programs = findPostgres()
const tables = ['orders', 'payments', 'receipts', 'stock']
const text = (columns: string) => ['create schema access', ...tables.map((name) => `create table ${name} (${columns})`)]

describe.skipIf(!programs)('while the version before goes on selling', () => {
  let server: Awaited<ReturnType<typeof startPostgres>>
  beforeAll(async () => {
    server = await startPostgres(programs!, ['fsync=off'])
  })
  afterAll(() => server?.stop())

  it('changes tables that every sale writes in an order of its own, and loses no sale', async () => {
    const connections = await Promise.all(Array.from({ length: 9 }, () => Connection.open(server.url, {})))
    const [ask, ...tills] = connections.map(
      ({ session }): Ask =>
        async <Row>(sql: string) =>
          (await session.run<Row>('', sql, [])).rows,
    ) as [Ask, ...Ask[]]
    for (const statement of text('id integer')) await ask(statement)
    let isOpen = true
    let sold = 0
    const selling = tills.map(async (till, turn) => {
      // Each till starts at another table: turn 1 writes payments, receipts, stock, then orders.
      // Such crossing orders are what makes transactions wait for each other.
      const road = [...tables.slice(turn % 4), ...tables.slice(0, turn % 4)]
      while (isOpen) {
        await till('begin')
        for (const table of road) await till(`insert into ${table} values (1)`)
        await till('commit')
        sold++
        await wait(80)
      }
    })
    await expect.poll(() => sold).toBeGreaterThan(20)
    await updateSchema(ask, text('id integer, tip numeric default 0'), [], beginAlone)
    const before = sold
    await expect.poll(() => sold).toBeGreaterThan(before + 20)
    // Each till still finishes the sale it has begun, so sold is final only after all of them have
    // ended.
    isOpen = false
    await Promise.all(selling)
    const stored = tables.map((table) => `select count(*)::integer as rows, sum(tip)::text as tips from ${table}`)
    // union drops equal rows, so a single row comes back only if all four tables agree; tips of 0
    // show that the old rows got the default.
    expect(await ask(stored.join(' union '))).toEqual([{ rows: sold, tips: '0' }])
    await Promise.all(connections.map((connection) => connection.close()))
  })
})
