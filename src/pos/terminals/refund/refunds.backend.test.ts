/*
 * Runs the refund rules of the backend against a real test database, calling its SQL functions as
 * particular people. One house, one terminal, a cashier and a manager are set up once and shared,
 * while each test sells orders of its own, so that the sums of one test don't touch another's.
 * Orders and payments are written directly as `service`; refunds are authorised and ended through
 * the functions that the tills call. The last test changes a setting of the shared branch, so the
 * order of the tests matters.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: TestDatabase
let house: House
let cashier: Claims
let manager: Claims
const terminal = randomUUID()
/**
 * Runs as `service`, for setting up and looking at rows. What a test wants to prove about rights
 * goes through `database.run` with a person instead.
 */
const ask = <Row>(sql: string, values: (string | number | null)[] = []) => database.run<Row>(service, sql, values)

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  // Differs from the cashier only by the right to the configuration, which is what allows a refund
  // without an order.
  manager = await makePerson(database, house, { pos: ['pos_can_access_sales', 'pos_can_access_config'] })
  await ask(
    `insert into payment_terminals (id, organization_id, branch_id, name, provider) values ($1, $2, $3, 'Bar', 'eservice')`,
    [terminal, house.organization, house.branch],
  )
})
// The database is still undefined when the setup failed before it was assigned, hence the optional
// call.
afterAll(() => database?.close())

/**
 * Goes up with each order sold, so that no two orders of the branch share a number.
 */
let orders = 0

/** An order with these payments by terminal. */
async function sell(...amounts: number[]): Promise<string> {
  const order = randomUUID()
  await ask('insert into pos_orders (id, organization_id, branch_id, order_number) values ($1, $2, $3, $4)', [
    order,
    house.organization,
    house.branch,
    ++orders,
  ])
  // Each payment is booked as confirmed and accepted under a key of its own. With no amounts the
  // loop does nothing, which gives an order that was not paid by terminal at all.
  for (const amount of amounts)
    await ask(
      `insert into payment_transactions (organization_id, branch_id, payment_terminal_id, idempotency_key, pos_order_id,
         channel, status, result, amount) values ($1, $2, $3, $4, $5, 'lan', 'confirmed', 'ACCEPTED', $6)`,
      [house.organization, house.branch, terminal, randomUUID(), order, amount],
    )
  return order
}

/**
 * Asks for a refund as the cashier, under a new key and without a PIN, unless told otherwise. A
 * refusal shows in one of two ways: most rules make the promise reject with the database's
 * message, while a key reused for another amount resolves with `ok: false`.
 */
const authorise = (
  amount: number,
  order: string | null,
  {
    by = cashier,
    key = randomUUID() as string,
    pin = null as string | null,
    type = 'REFUND',
    payment = null as string | null,
  } = {},
) =>
  database
    .run<{ answer: { ok: boolean; transaction_id: string } }>(
      by,
      `select authorize_terminal_refund($1, $2, $3, $4, $5, $6, p_payment_id => $7) as answer`,
      [key, terminal, amount, type, order, pin, payment],
    )
    .then(([row]) => row!.answer)
/**
 * Reports how a refund ended, as a till would. The amount passed is a fixed 1, whatever was
 * authorised: the first test reports it for a refund of 40 and still finds only 2.50 left, so the
 * reported figure doesn't replace the authorised one.
 */
const end = (key: string, status: string, result: string | null) =>
  database.run(cashier, `select record_lan_terminal_transaction($1, $2, 1, 'PLN', 'REFUND', $3, $4)`, [
    key,
    terminal,
    status,
    result,
  ])

it('refunds of an order never come to more than it paid by terminal, whatever is not known of them', async () => {
  const order = await sell(42.5)
  const first = randomUUID()
  // Takes 40 of the 42.50, which leaves 2.50 for the steps below.
  expect(await authorise(40, order, { key: first })).toMatchObject({ ok: true })
  // its answer was lost, and the same refund is asked for again
  expect(await authorise(40, order, { key: first })).toMatchObject({ ok: true })
  // The key belongs to a refund of 40, so it can't be used for 2, although 2 would still fit into
  // what is left.
  expect(await authorise(2, order, { key: first })).toMatchObject({ ok: false })
  // One grosz more than the 2.50 left. That it is 2.50 also shows that the repeated call above was
  // not counted twice.
  await expect(authorise(2.51, order)).rejects.toThrow('Kwota zwrotu przekracza')
  // the terminal fell silent
  await end(first, 'failed', null)
  // A failure without a result means that nobody knows whether the guest was paid, so the 40 stay
  // reserved and only 2.50 can go back.
  await expect(authorise(40, order)).rejects.toThrow(/zwrócić z tej płatności: 2,50 zł/)
  // somebody has looked: the guest got nothing
  await end(first, 'failed', 'DECLINED')
  // With the 40 free again, 42.50 is left: enough for one refund of 30 but not for both, which
  // would make 60. They are asked for at the same time to show that neither slips past the other's
  // check.
  const two = await Promise.allSettled([authorise(30, order), authorise(30, order)])
  // Which of the two wins is not fixed, so the outcomes are sorted before they are compared.
  expect(two.map(({ status }) => status).toSorted()).toEqual(['fulfilled', 'rejected'])
  await expect(authorise(1, await sell())).rejects.toThrow('Brak zaksiegowanej platnosci')
  // a reversal gives all of it back, whatever amount is written down for it
  const undone = await sell(30, 12.5)
  // The order was paid in parts of 30 and 12.50. A reversal of 1 matches neither, while one of 30
  // undoes the first part.
  await expect(authorise(1, undone, { type: 'REVERSAL' })).rejects.toThrow('Anulować można tylko całą płatność')
  expect(await authorise(30, undone, { type: 'REVERSAL' })).toMatchObject({ ok: true })
})

it('gives two cards that paid the same amount each its own money back, once', async () => {
  const order = await sell(20, 20)
  // The rows come in no fixed order, which doesn't matter because both payments are of 20.
  const paid = await ask<{ id: string }>('select id from payment_transactions where pos_order_id = $1', [order])
  const [one, other] = paid.map(({ id }) => id) as [string, string]
  expect(await authorise(20, order, { payment: one })).toMatchObject({ ok: true })
  // The order as a whole still has 20 to give back, but this payment has nothing left. Counting by
  // order alone would let one card receive the other's money.
  await expect(authorise(20, order, { payment: one })).rejects.toThrow(/z tej płatności: 0,00 zł/)
  await expect(authorise(20, order, { payment: one, type: 'REVERSAL' })).rejects.toThrow('Kwota zwrotu przekracza')
  // The new order was paid with 20 as well, yet the payment named belongs to the first order, so
  // it doesn't count as a payment of this one.
  await expect(authorise(20, await sell(20), { payment: other })).rejects.toThrow('Brak zaksiegowanej platnosci')
  await authorise(5, order, { payment: other })
  // After 5 went back, 15 of the 20 is left. A reversal would return the whole 20, so it is
  // refused, while a plain refund of the remaining 15 passes below.
  await expect(authorise(20, order, { payment: other, type: 'REVERSAL' })).rejects.toThrow(/z tej płatności: 15,00 zł/)
  expect(await authorise(15, order, { payment: other })).toMatchObject({ ok: true })
})

it('a payment that is undone by its number counts for its order, and its order’s refunds for it', async () => {
  const [part, whole] = [await sell(16), await sell(20)]
  // Gives each payment a terminal number equal to its amount, so that '16' and '20' name the two
  // payments below.
  await ask(
    `update payment_transactions set terminal_transaction_number = amount::integer::text where pos_order_id in ($1, $2)`,
    [part, whole],
  )
  // Names the payment only by the terminal's number and passes no order. The manager has to ask,
  // because the cashier may not refund without an order.
  const undo = (amount: number, number: string) =>
    database.run(manager, `select authorize_terminal_refund($1, $2, $3, 'REVERSAL', p_undone_number => $4)`, [
      randomUUID(),
      terminal,
      amount,
      number,
    ])
  await authorise(5, part)
  // The 5 refunded through the order leave 11 of the 16, so undoing the whole payment would give
  // back too much.
  await expect(undo(16, '16')).rejects.toThrow('Kwota zwrotu przekracza')
  // The number is found, but a reversal has to be for the amount of that payment, here 20 and not
  // 8.54.
  await expect(undo(8.54, '20')).rejects.toThrow('Transakcja nr 20 to płatność 20,00 zł')
  await undo(20, '20')
  // The reversal named no order, yet it used up the 20 that the order was paid with, so not even 1
  // can follow.
  await expect(authorise(1, whole)).rejects.toThrow('Kwota zwrotu przekracza')
  // No payment here carries the number 99. The call must still pass without an error, so a number
  // the books don't know is no reason to refuse.
  await undo(7, '99')
})

it('takes the word of staff for a refund that never reached the payment service, and for no other', async () => {
  // A terminal of the provider `gptom`, whose transactions the server records itself. The shared
  // terminal is an `eservice` one, on which staff may report outcomes.
  const driven = randomUUID()
  await ask(
    `insert into payment_terminals (id, organization_id, branch_id, name, provider) values ($1, $2, $3, 'Ogród', 'gptom')`,
    [driven, house.organization, house.branch],
  )
  // Writes a transaction of 20 with the given type and error, then has the cashier declare it
  // declined. The row is read back only when that was accepted; otherwise the rejection reaches
  // the test.
  const deny = async (type: string, error: string | null) => {
    const key = randomUUID()
    await ask(
      `insert into payment_transactions (organization_id, branch_id, payment_terminal_id, idempotency_key, transaction_type,
         channel, amount, error_message) values ($1, $2, $3, $4, $5, 'cloud', 20, $6)`,
      [house.organization, house.branch, driven, key, type, error],
    )
    await database.run(cashier, `select record_lan_terminal_transaction($1, $2, 20, 'PLN', $3, 'failed', 'DECLINED')`, [
      key,
      driven,
      type,
    ])
    return ask('select status, result from payment_transactions where idempotency_key = $1', [key])
  }
  // Of the three cases only the last has both things that are needed: a refund type and the error
  // UNHEARD. The first lacks the error, and the second is a card payment.
  await expect(deny('REVERSAL', null)).rejects.toThrow('recorded by the server')
  await expect(deny('CARD', 'UNHEARD')).rejects.toThrow('recorded by the server')
  expect(await deny('REVERSAL', 'UNHEARD')).toEqual([{ status: 'failed', result: 'DECLINED' }])
})

it('only who may set up the tills refunds without an order, and nobody from elsewhere refunds at all', async () => {
  const order = await sell(10)
  const stranger = await makePerson(database, await makeHouse(database), 'admin')
  const cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
  // The stranger is an admin, but of another house; the cook belongs to this house but has only
  // the kitchen right. Both fail on an order that the cashier could refund.
  for (const by of [stranger, cook]) await expect(authorise(1, order, { by })).rejects.toThrow('Access denied')
  await expect(authorise(1, null)).rejects.toThrow('Access denied')
  // Without an order there is no paid sum to compare with, so 500 passes for the manager.
  expect(await authorise(500, null, { by: manager })).toMatchObject({ ok: true })
})

it('asks for a manager’s PIN where voids take one', async () => {
  const order = await sell(10)
  // The cashier gets a PIN too, so that the test can tell a PIN that exists from one that belongs
  // to a manager.
  for (const [person, pin] of [
    [cashier, '1234'],
    [manager, '7531'],
  ] as const)
    await database.run(person, 'select set_cashier_pin($1, $2)', [house.organization, pin])
  // Stays in force for the shared branch. A refund test placed after this one would need a PIN as
  // well.
  await ask('update pos_branch_settings set require_manager_pin_for_void = true where branch_id = $1', [house.branch])
  // the server counts each call before it makes it
  const guess = async (pin: string | null) => {
    // Counted for the cashier before the PIN is looked at, so a missing or a right PIN uses up a
    // try just like a wrong one.
    await ask(`select auth.count_guess('authorize_terminal_refund', $1, null)`, [cashier.uid!])
    return authorise(1, order, { pin })
  }
  await expect(guess(null)).rejects.toThrow('Manager PIN required')
  // This is the cashier's own valid PIN, which must not stand in for a manager's.
  await expect(guess('1234')).rejects.toThrow('Invalid manager PIN')
  expect(await guess('7531')).toMatchObject({ ok: true })
  // Together with the three calls above this makes eleven tries. Each failure is swallowed,
  // because only the state afterwards matters.
  for (let tries = 0; tries < 8; tries++) await guess('0000').catch(() => undefined)
  // The PIN is the right one and only 1 of the order's 10 has gone back, so the refusal can only
  // come from the number of tries.
  await expect(guess('7531')).rejects.toThrow('Zbyt wiele prób')
})
