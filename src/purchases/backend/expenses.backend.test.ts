/*
 * Exercises the SQL behind expenses: saving, paying, splitting among branches, and the rights each
 * of these needs. The helpers call save_expense and set_expense_payment as a given person, and the
 * tests then read the tables to see what was stored. The database, the house, its owner, the
 * branches and one cash register are made once and shared. The exact balances expected hold only
 * because a test that takes cash deletes its expense at the end, which puts the register back to
 * 1000.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: TestDatabase
let house: House
let owner: Claims
let register: string
let branches: string[]
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  owner = await makePerson(database, house, 'admin')
  register = randomUUID()
  // Every balance expected below counts from this 1000. The helper is declared further down, which
  // works because this callback runs only after the whole module has been evaluated.
  await rows(
    `insert into cash_registers (id, organization_id, branch_id, name, initial_balance) values ($1, $2, $3, 'Kasa', 1000)`,
    [register, house.organization, house.branch],
  )
  const more = await rows<{ id: string }>(
    `insert into branches (organization_id, name) values ($1, 'Second'), ($1, 'Third') returning id`,
    [house.organization],
  )
  // The house's own branch comes first, so a split given in order starts with it.
  branches = [house.branch, ...more.map(({ id }) => id)]
})
// The question mark covers a setup that failed before the database was assigned.
afterAll(() => database?.close())

/**
 * Without a person the statement runs as service, which is how the tests prepare and inspect data.
 * A test of somebody's rights has to pass that person's claims.
 */
const rows = <Row>(sql: string, values: unknown[] = [], person = service) =>
  database.run<Row>(person, sql, values as string[])

/**
 * The gross is rounded to the grosz so that floating-point tails do not reach the database: -10
 * and -2.3 give -12.3. The rate stays 23 whatever the amounts are.
 */
const line = (net: number, vat: number) => ({
  amount_net: net,
  vat_rate: 23,
  amount_vat: vat,
  amount_gross: Math.round((net + vat) * 100) / 100,
})
/**
 * Comes to 123 - 12.3 = 110.7 gross. It is a function because the house exists only after the
 * setup.
 */
const receipt = () => ({
  branch_id: house.branch,
  expense_date: '2027-01-02',
  invoice_number: 'FV 1',
  items: [line(100, 23), line(-10, -2.3)],
})
/**
 * The same id saves the same expense again, and the changes may hold just some of its fields:
 * later tests send a number alone and expect the payment to stay.
 */
const save = (id: string, changes: object, person = owner) =>
  rows('select save_expense($1, $2, $3::text::jsonb)', [id, house.organization, JSON.stringify(changes)], person)
/**
 * Gives the number of rows returned, which the tests read as the number of expenses marked: 1 when
 * the expense still matches what was shown, 0 when it does not.
 */
const pay = async (shown: object, status: string, day: string | null, from: string | null = null, person = owner) =>
  (
    await rows(
      'select set_expense_payment($1::text::jsonb, $2, $3, $4)',
      [JSON.stringify([shown]), status, day, from],
      person,
    )
  ).length

/**
 * The casts turn amounts into plain numbers and the day into text, so that rows compare directly
 * with literals.
 */
const cashOf = (id: string) =>
  rows(
    `select cash_register_id as from, amount::float8 as amount, transaction_date::text as day
     from cash_transactions where expense_id = $1`,
    [id],
  )
const balance = async () =>
  (
    await rows<{ current_balance: number }>(
      'select current_balance::float8 as current_balance from cash_registers where id = $1',
      [register],
    )
  )[0]!.current_balance

it('takes cash from the register once, as much and on the day that the expense says, and gives it back', async () => {
  const id = randomUUID()
  const inCash = { payment_status: 'tak_gotowka', cash_register_id: register, payment_date: '2027-01-03' }
  // Takes 110.7 at first. The second save under the same id has to replace that with 50 + 11.5 =
  // 61.5, leaving 938.5 and one item instead of three or two payments.
  await save(id, { ...receipt(), ...inCash })
  // no answer came; the sum is corrected before it is sent again
  await save(id, { ...receipt(), ...inCash, items: [line(50, 11.5)] })
  expect(await cashOf(id)).toEqual([{ from: register, amount: 61.5, day: '2027-01-03' }])
  expect(await rows('select from expense_items where expense_id = $1', [id])).toHaveLength(1)
  expect(await balance()).toBe(938.5)

  // Changing to a transfer has to remove the cash transaction, not add an opposite one: the list
  // is empty and the balance is 1000 again.
  expect(await pay({ id }, 'tak_przelew', '2027-01-04')).toBe(1)
  expect([await cashOf(id), await balance()]).toEqual([[], 1000])
  // No day is given here, so the transaction falls on the expense date, 2 January, and not on the
  // day of the earlier payment.
  expect(await pay({ id }, 'tak_gotowka', null, register)).toBe(1)
  expect(await cashOf(id)).toEqual([{ from: register, amount: 61.5, day: '2027-01-02' }])
  // 23503 is PostgreSQL's foreign key violation: a register that an expense was paid from cannot
  // be deleted.
  await expect(rows('delete from cash_registers where id = $1', [register], owner)).rejects.toMatchObject({
    code: '23503',
  })
  // Even the owner cannot touch the transaction directly, since it would then differ from its
  // expense.
  for (const change of ['update cash_transactions set amount = 1 where', 'delete from cash_transactions where'])
    await expect(rows(`${change} expense_id = $1`, [id], owner)).rejects.toThrow('w wydatku')
  // a correction brings money back
  await save(id, { expense_type: 'korekta', items: [line(-20, -4.6)] })
  // The payment was left out of the save and is still in cash, so -24.6 raises 1000 to 1024.6.
  expect(await balance()).toBe(1024.6)
  await rows('delete from expenses where id = $1', [id], owner)
  expect(await balance()).toBe(1000)
})

it('lets nobody change what a register has paid who may not take cash from it', async () => {
  // Has rights to expenses but none to cash, which is what the refusal below depends on.
  const clerk = await makePerson(database, house, { expenses: ['can_view', 'can_create', 'can_edit'] })
  const id = randomUUID()
  await save(id, receipt(), clerk)
  await pay({ id }, 'tak_gotowka', null, register)
  // The expense is already paid in cash, so a gross of 1230 would change what the register has
  // paid.
  await expect(save(id, { items: [line(1000, 230)] }, clerk)).rejects.toThrow('kasy')
  // 90 + 20.7 is again 110.7. The register's sum does not move, so the clerk may change the number
  // and the lines.
  await save(id, { invoice_number: 'FV 3', items: [line(90, 20.7)] }, clerk)
  // The owner may change the sum: 1000 - 123 = 877.
  await save(id, { items: [line(100, 23)] })
  expect(await balance()).toBe(877)
  await rows('delete from expenses where id = $1', [id], owner)
})

it('marks as paid only what still stands as the screen showed it', async () => {
  const id = randomUUID()
  await save(id, receipt())
  // These fields are compared with the stored expense before it is marked. The save below raises
  // the gross to 246, so the first payment marks nothing.
  const shown = { id, amount_gross: 110.7, payment_status: 'nie_oplacone' }
  await save(id, { items: [line(200, 46)] })
  expect(await pay(shown, 'tak_przelew', '2027-01-04')).toBe(0)
  expect(await pay({ ...shown, amount_gross: 246 }, 'tak_przelew', '2027-01-04')).toBe(1)
  // The amount is right now, but the expense is no longer unpaid, so a second payment from the
  // same screen does not overwrite the first.
  expect(await pay({ ...shown, amount_gross: 246 }, 'tak_kompensata', '2027-01-05')).toBe(0)
  // somebody corrects the number in a form that he opened before
  await save(id, { invoice_number: 'FV 2' })
  // A save that does not mention the payment must leave all three of its fields alone.
  expect(
    await rows('select payment_status, payment_method, payment_date::text from expenses where id = $1', [id]),
  ).toEqual([{ payment_status: 'tak_przelew', payment_method: 'przelew', payment_date: '2027-01-04' }])
  // and the day in one that was opened before the payment was taken back
  await pay({ id }, 'nie_oplacone', null)
  await save(id, { payment_date: '2027-01-05' })
  // A payment date sent for an unpaid expense is not stored.
  expect(await rows('select payment_date from expenses where id = $1', [id])).toEqual([{ payment_date: null }])
})

it('divides an expense among branches to the grosz, below zero too, and refuses what does not add up', async () => {
  for (const sign of [1, -1]) {
    const id = randomUUID()
    // Positions pick the branches, and the sign turns the same sums into a correction.
    const split = (sums: number[]) =>
      sums.map((sum, index) => ({ branch_id: branches[index], amount_gross: sum * sign }))
    const items = [line(81.3 * sign, 18.7 * sign)]
    await save(id, { ...receipt(), items, splits: split([33.33, 33.33, 33.34]) })
    // The parts of 100 must give back exactly 81.3 net and 18.7 VAT after rounding, and each part
    // must add up by itself. The percentage stays positive in a correction, because -33.34 of -100
    // is 33.34 per cent.
    expect(
      await rows(
        `select sum(amount_net)::float8 as net, sum(amount_vat)::float8 as vat, max(percentage)::float8 as largest,
           bool_and(amount_net + amount_vat = amount_gross) as "addUp"
         from expense_branch_splits where expense_id = $1`,
        [id],
      ),
    ).toEqual([{ net: 81.3 * sign, vat: 18.7 * sign, largest: 33.34, addUp: true }])
    // The stored parts still sum to 100, so a new total of 10 without new splits is refused.
    await expect(save(id, { items: [line(10 * sign, 0)] })).rejects.toThrow('Podział')
    // 133 - 33 does give 100, yet a part whose sign is opposite to the total is refused.
    await expect(save(id, { splits: split([133, -33]) })).rejects.toThrow('Podział')
    // per cents that no longer give the amount are worked out anew
    const halves = [50, 75].map((percentage, index) => ({ ...split([50, 150])[index], percentage }))
    // 50 and 150 of 200 are 25 and 75 per cent, whatever the 50 and 75 sent along say.
    await save(id, { items: [line(200 * sign, 0)], splits: halves })
    expect(
      await rows(
        'select percentage::float8 as is from expense_branch_splits where expense_id = $1 order by created_at',
        [id],
      ),
    ).toEqual([{ is: 25 }, { is: 75 }])
    // One branch that bears everything is no split: the flag is cleared and no part is kept.
    await save(id, { items: [line(10 * sign, 0)], splits: split([10]) })
    expect(
      await rows(
        'select is_split, (select count(*)::integer from expense_branch_splits where expense_id = expenses.id) as parts from expenses where id = $1',
        [id],
      ),
    ).toEqual([{ is_split: false, parts: 0 }])
  }
})

it('keeps what others bear of an expense when its first branch is deleted', async () => {
  const [closing] = await rows<{ id: string }>(
    `insert into branches (organization_id, name) values ($1, 'Closing') returning id`,
    [house.organization],
  )
  const id = randomUUID()
  // The closing branch stands first and bears half of 123. Once it is gone the expense must pass
  // to the other branch, with that branch's 61.5 unchanged.
  const splits = [closing!.id, house.branch].map((branch_id) => ({ branch_id, amount_gross: 61.5 }))
  await save(id, { ...receipt(), items: [line(100, 23)], splits })
  await rows('select delete_branch($1)', [closing!.id], owner)
  await rows('delete from branches where id = $1', [closing!.id])
  expect(
    await rows(
      `select expense.branch_id, part.amount_gross::float8 as part
       from expenses expense join expense_branch_splits part on expense_id = expense.id where expense.id = $1`,
      [id],
    ),
  ).toEqual([{ branch_id: house.branch, part: 61.5 }])
})

it('lets who may only add go on with what he has just entered, and takes no cash without the right', async () => {
  const [cook, colleague] = [
    await makePerson(database, house, { expenses: ['can_view', 'can_create'] }),
    await makePerson(database, house, { expenses: ['can_view', 'can_create', 'can_edit'] }),
  ]
  const stranger = await makePerson(database, await makeHouse(database), 'admin')
  const id = randomUUID()
  await save(id, receipt(), cook)
  await save(id, { notes: 'Targ' }, cook)
  await save(id, { notes: 'Targ, 6:00' }, colleague)
  const old = randomUUID()
  await save(old, receipt(), cook)
  // Moves the creation two days back, because somebody who may only add can change his own expense
  // just for a while after entering it.
  await rows(`update expenses set created_at = now() - interval '2 days' where id = $1`, [old])
  // Kept as functions so that each attempt starts only when the loop awaits it. 42501 is
  // PostgreSQL's code for insufficient privilege. The stranger is an admin, but of another house,
  // while the helper always sends this house's organization.
  const refused = [
    () => save(old, { notes: '1' }, cook),
    () => save(id, { notes: '1' }, stranger),
    () => save(randomUUID(), receipt(), stranger),
    () => pay({ id }, 'tak_przelew', null, null, stranger),
    () => pay({ id }, 'tak_gotowka', null, register, colleague),
    () => save(id, { payment_status: 'tak_gotowka', cash_register_id: register }, cook),
  ]
  for (const attempt of refused) await expect(attempt()).rejects.toMatchObject({ code: '42501' })
})
