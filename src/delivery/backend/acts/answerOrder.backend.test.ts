/*
 * Exercises `answerOrder` against a test database, from the rights of the caller to the state that
 * is left in the order's row. Both tests share one database and one house, so they keep apart by
 * platform and order id. An order is inserted directly, answered through a made-up function
 * context, and then read back with service rights. The steps within a test build on each other: a
 * later act needs the state that the earlier one left.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, service } from '#backend/database/database'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { answerOrder, inMinutes } from './answerOrder'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
})
// The `?.` matters when `beforeAll` failed before there was a database: the clean-up then adds no
// second error.
afterAll(() => database?.close())

/**
 * `run` carries the claims of the caller, so the access checks in the SQL see that person, while
 * `backend` holds the plain database for the work done as the service.
 */
const asked = (caller: Claims, publicUrl = 'http://localhost:4700') =>
  ({
    backend: { database, settings: { publicUrl, get: () => null }, log: () => {} } as unknown as Backend,
    run: (sql, values) => database.run(caller, sql, values),
    requireUser: () => Promise.resolve(caller.uid!),
  }) as FunctionContext

/**
 * Puts in an order without naming a status, so it starts with the column's default, and returns a
 * reader of its present state. The id is compared as text because it may be a number, like 77, or
 * a word, like `h1`.
 */
async function receive(table: string, column: string, orderId: string | number): Promise<() => Promise<unknown>> {
  await database.exec(`insert into ${table} (organization_id, branch_id, ${column}_order_id)
    values ('${house.organization}', '${house.branch}', '${orderId}')`)
  return async () => {
    const [row] = await database.run<{ state: string }>(
      service,
      `select ${column}_status as state from ${table} where ${column}_order_id::text = $1`,
      [String(orderId)],
    )
    return row!.state
  }
}

it('tells a platform the answer of staff once, and keeps the order as it is when nobody takes it', async () => {
  const cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  // One has the house but the wrong right, the other is an admin of a different house: neither
  // finds the order.
  const others = [
    await makePerson(database, house, { pos: ['pos_can_access_tables'] }),
    await makePerson(database, await makeHouse(database), 'admin'),
  ]
  const state = await receive('bolt_food_orders', 'bolt', 77)
  const order = { action: 'accept_order', order_id: '77' }
  for (const other of others)
    expect(await answerOrder('bolt_food', order, { act: 'accept' }, asked(other))).toMatchObject({ success: false })
  // Just the public address differs from the calls that succeed below, and the row must stay at
  // `received`.
  const away = asked(cashier, 'https://piec.example')
  expect(await answerOrder('bolt_food', order, { act: 'accept' }, away)).toMatchObject({ success: false })
  expect(await state()).toBe('received')

  // two tills at the same moment
  const answers = await Promise.all(
    [1, 2].map(() => answerOrder('bolt_food', order, { act: 'accept' }, asked(cashier))),
  )
  // `begin` lets an order have one act without an outcome. The loser finds either that open act or
  // an order no longer pending, and fails both ways.
  expect(answers.filter(({ success }) => success)).toHaveLength(1)
  expect(await state()).toBe('accepted')
  // a till that was restarted before it heard the answer hears what has become of it, and no till of somebody else's
  const again = (person: Claims) => answerOrder('bolt_food', order, { act: 'accept' }, asked(person))
  // The first accept that was taken is stored with its person, which is how the cashier gets
  // another message than the colleague does.
  expect((await again(cashier)).error).toContain('czeka w „Do nabicia”')
  const colleague = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  expect((await again(colleague)).error).toContain('Ktoś już odpowiedział')
  // Denying needs a pending order, and this one is accepted; `ready` asks for an active one and
  // goes through.
  expect(await answerOrder('bolt_food', order, { act: 'deny' }, asked(cashier))).toMatchObject({ success: false })
  expect(await answerOrder('bolt_food', order, { act: 'ready' }, asked(cashier))).toEqual({ success: true })
  expect(await state()).toBe('ready')
  expect(await answerOrder('bolt_food', order, { act: 'cancel' }, asked(cashier))).toEqual({ success: true })
  expect(await state()).toBe('cancelled')
  // Cancelling what has already fallen through counts as success, since a till may still have the
  // order on its bill.
  expect(await answerOrder('bolt_food', order, { act: 'cancel' }, asked(cashier))).toEqual({ success: true })
})

it('keeps who accepted an order of the aggregator and for when, and knows what a platform does not offer', async () => {
  const cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
  await receive('hubrise_orders', 'hubrise', 'h1')
  const order = { action: 'accept_order', order_id: 'h1', branch_id: house.branch }
  // `Number('soon')` is NaN, which gives an invalid date; that is turned down before the order is
  // looked up.
  expect(await answerOrder('hubrise', order, { act: 'accept', readyAt: inMinutes('soon') }, asked(cook))).toMatchObject(
    { success: false },
  )
  const readyAt = inMinutes(20)
  expect(await answerOrder('hubrise', order, { act: 'accept', readyAt }, asked(cook))).toEqual({ success: true })
  const [kept] = await database.run(
    service,
    `select accepted_by, confirmed_time, accepted_at is not null as accepted from hubrise_orders where hubrise_order_id = 'h1'`,
  )
  expect(kept).toMatchObject({ accepted_by: cook.uid, accepted: true })
  expect(new Date((kept as { confirmed_time: string }).confirmed_time)).toEqual(readyAt)

  // its own courier takes it, which ends the time that it took to make
  expect(await answerOrder('hubrise', order, { act: 'delivery', progress: 'started' }, asked(cook))).toEqual({
    success: true,
  })
  const [taken] = await database.run(service, `select picked_up_at from hubrise_orders where hubrise_order_id = 'h1'`)
  expect(taken).toMatchObject({ picked_up_at: expect.any(String) })

  // who needs longer than the platform had told its guest, extends the time
  await receive('hubrise_orders', 'hubrise', 'h2')
  // Accepting without a time leaves `confirmed_time` empty, so the first extension is measured
  // from `expected_time`.
  const expected = inMinutes(15)
  await database.run(service, `update hubrise_orders set expected_time = $1 where hubrise_order_id = 'h2'`, [
    expected.toISOString(),
  ])
  const late = { ...order, order_id: 'h2' }
  await answerOrder('hubrise', late, { act: 'accept' }, asked(cook))
  for (const minutes of [10, 25])
    await answerOrder(
      'hubrise',
      late,
      { act: 'time', readyAt: new Date(expected.getTime() + minutes * 60_000) },
      asked(cook),
    )
  // Added minutes count from the last promise: 10 from the expected time, then 25 − 10 = 15 from
  // the time just confirmed.
  expect(
    await database.run(service, `select added_minutes from delivery_acts where act = 'time' order by created_at`),
  ).toEqual([{ added_minutes: 10 }, { added_minutes: 15 }])

  // The cook's right covers the organization whatever the platform, so access is not what makes
  // this denial fail.
  await receive('glovo_orders', 'glovo', 'g1')
  const glovo = { action: 'deny_order', order_id: 'g1' }
  expect(await answerOrder('glovo', glovo, { act: 'deny' }, asked(cook))).toMatchObject({ success: false })
})
