/*
 * Checks, against a test database, how reports about card terminal payments turn into rows of
 * `payment_transactions`. One house with a cashier and two terminals is set up once and shared by
 * all the tests; each test draws fresh random idempotency keys, so their rows don't meet. Reports
 * go in through `record` with the rights of a person, while `find` reads the rows back as the
 * service.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: TestDatabase
let house: House
let cashier: Claims
const [lan, cloud] = [randomUUID(), randomUUID()]
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  await database.run(
    service,
    `insert into payment_terminals (id, organization_id, branch_id, name, provider)
     values ($1, $3, $4, 'Bar', 'eservice'), ($2, $3, $4, 'Ogród', 'gptom')`,
    [lan, cloud, house.organization, house.branch],
  )
})
// The question mark matters when the setup failed before there was a database: closing then adds
// no second error.
afterAll(() => database?.close())

const record = (
  key: string,
  status: string,
  { terminal = lan, type = 'CARD', result = null as string | null, by = cashier } = {},
) =>
  database
    .run<{ id: string }>(by, `select record_lan_terminal_transaction($1, $2, 12.5, 'PLN', $3, $4, $5) as id`, [
      key,
      terminal,
      type,
      status,
      result,
    ])
    .then(([row]) => row!.id)
/**
 * Gives one string for each row with this key, so a comparison with a list of one also proves that
 * no second row was made. A null result is dropped: a waiting payment reads “waiting”, a confirmed
 * one “confirmed ACCEPTED”.
 */
const find = async (key: string) =>
  (
    await database.run<{ status: string; result: string | null }>(
      service,
      'select status, result from payment_transactions where idempotency_key = $1',
      [key],
    )
  ).map(({ status, result }) => [status, result].filter(Boolean).join(' '))

// A confirmation wins wherever it comes in the order: it replaces “failed” and is not undone by a
// later “failed” or “cancelled”. A late “waiting” doesn't reopen a cancelled payment either.
it.each([
  ['in order', ['waiting', 'confirmed'], 'confirmed ACCEPTED'],
  ['with the first word last', ['confirmed', 'waiting'], 'confirmed ACCEPTED'],
  ['found out after the wait was given up', ['waiting', 'failed', 'confirmed'], 'confirmed ACCEPTED'],
  ['that somebody wants unmade', ['confirmed', 'failed', 'cancelled'], 'confirmed ACCEPTED'],
  ['broken off', ['cancelled', 'waiting'], 'cancelled'],
])('one call of a terminal is one row, told %s', async (_, told, outcome) => {
  const key = randomUUID()
  // Each report returns the id of its row; a set of size 1 means that they all met the same row.
  const ids = []
  for (const status of told) ids.push(await record(key, status, { result: status === 'confirmed' ? 'ACCEPTED' : null }))
  expect(new Set(ids).size).toBe(1)
  expect(await find(key)).toEqual([outcome])
})

it('a payment that is told late belongs to the day on which the guest paid', async () => {
  const key = randomUUID()
  // 36000 seconds are 10 hours, so the row has to be dated 10 hours back and not at the moment of
  // the report.
  const sent = `select record_lan_terminal_transaction($1, $2, 12.5, p_status => 'confirmed', p_result => 'ACCEPTED',
    p_seconds_ago => 36000)`
  // Told twice with one key, as when a report is repeated: the list of one below shows that the
  // repetition adds no row.
  for (let times = 0; times < 2; times++) await database.run(cashier, sent, [key, lan])
  const paid = `select round(extract(epoch from now() - created_at) / 3600)::int as hours from payment_transactions
    where idempotency_key = $1`
  expect(await database.run(service, paid, [key])).toEqual([{ hours: 10 }])
})

it('takes no word from strangers, for terminals that the server drives, or of refunds that nobody allowed', async () => {
  // An admin, but of another house: the refusal comes from the house and not from too small a
  // role. 42501 is PostgreSQL's code for insufficient privilege.
  const stranger = await makePerson(database, await makeHouse(database), 'admin')
  await expect(record(randomUUID(), 'confirmed', { by: stranger })).rejects.toMatchObject({ code: '42501' })
  await expect(record(randomUUID(), 'confirmed', { type: 'REFUND' })).rejects.toMatchObject({ code: '42501' })
  await expect(record(randomUUID(), 'confirmed', { terminal: cloud })).rejects.toThrow(/by the server/)
})

it('gives up payments of which nothing was heard for long, until the terminal answers after all', async () => {
  const [old, running] = [randomUUID(), randomUUID()]
  for (const key of [old, running]) await record(key, 'waiting')
  // Just one of the two is moved an hour back, so the other shows that expiry spares a fresh
  // payment.
  await database.run(
    service,
    `update payment_transactions set created_at = now() - interval '1 hour' where idempotency_key = $1`,
    [old],
  )
  await database.run(cashier, 'select expire_stale_terminal_transactions($1)', [house.branch])
  expect([await find(old), await find(running)]).toEqual([['failed'], ['waiting']])
  await record(old, 'confirmed', { result: 'ACCEPTED' })
  expect(await find(old)).toEqual(['confirmed ACCEPTED'])
})
