/*
 * Runs the shift procedures of the backend against a database with two organisations and checks
 * the sums they arrive at. beforeAll creates the products, payment methods and safe that the tests
 * share, while each test makes its own registers and sellers so that their shifts do not block one
 * another. as() gives the calls of one person at a till over that person's connection, and ask()
 * runs SQL as the service. Most steps build on the state left by the step before, so their order
 * is part of what is tested.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { dayAfter, getPolishToday } from '@/core/dates'

let house: Awaited<ReturnType<typeof twoOrganisations>>
const newId = (): string => crypto.randomUUID()
/**
 * The soup's 12.35 makes sums that show an error of one grosz; the pizza's 10 keeps the table of
 * events easy to add up by hand.
 */
const [soup, pizza, safe] = [newId(), newId(), newId()]
const today = getPolishToday()
beforeAll(async () => {
  house = await twoOrganisations()
  const { organization, branch } = house.north
  // The flags of a payment method decide where a sale is counted: cash in cash_sales, blik in
  // card_sales because it needs a terminal, and platform in delivery_sales.
  await house.seed(`
    insert into pos_products (id, organization_id, branch_id, name, sell_price_gross)
    values ('${soup}', '${organization}', '${branch}', 'Zupa', 12.35),
      ('${pizza}', '${organization}', '${branch}', 'Pizza', 10);
    insert into pos_payment_methods (organization_id, branch_id, code, name, is_cash_based, requires_terminal,
        is_delivery_platform)
    values ('${organization}', '${branch}', 'cash', 'Gotówka', true, false, false),
      ('${organization}', '${branch}', 'blik', 'BLIK', false, true, false),
      ('${organization}', '${branch}', 'platform', 'Dostawcy', false, false, true)`)
  await ask(`
    insert into cash_registers (id, organization_id, branch_id, name, is_safe, available_for_pos)
    values ('${safe}', '${organization}', '${branch}', 'Sejf', true, false)`)
})
afterAll(() => house?.close())

const ask = <Row = Record<string, unknown>>(sql: string) => house.backend.database.run<Row>(service, sql, [])

async function register(balance: number): Promise<string> {
  const id = crypto.randomUUID()
  await ask(`
    insert into cash_registers (id, organization_id, branch_id, name, initial_balance)
    values ('${id}', '${house.north.organization}', '${house.north.branch}', 'Kasa', ${balance})`)
  return id
}
/**
 * Read as text, so that both decimals are compared exactly, as in 190.50.
 */
const balanceOf = async (id: string) =>
  (await ask<{ balance: string }>(`select current_balance::text as balance from cash_registers where id = '${id}'`))[0]!
    .balance

/** A cashier at a till. */
async function as(person: Person) {
  const { organization, branch } = house.north
  const { call, from } = createData(await house.connection(person))
  const open = (p_cash_register_id: string, p_opening_cash: number) =>
    call('open_cashier_shift', { p_branch_id: branch, p_cash_register_id, p_terminal_id: null, p_opening_cash })
  // Sells one soup for 12.35, or the given number of pizzas at 10 each. A list of methods splits
  // the bill, for example 2.30 in cash and 10.05 by blik. A time in soldAt marks a sale that is
  // sent late. A refused sale fails the test right here.
  const sell = async (shift: string, method: string | [string, number][], soldAt?: string, pizzas = 0) => {
    const { data, error } = await call('create_pos_order', {
      p_branch_id: branch,
      p_items: [{ product_id: pizzas ? pizza : soup, quantity: pizzas || 1 }] as never,
      p_shift_id: shift,
      ...(typeof method === 'string'
        ? { p_payment_method: method }
        : { p_payment_method: 'mixed', p_payments: method.map(([code, amount]) => ({ method: code, amount })) }),
      ...(soldAt && { p_sold_at: soldAt }),
    })
    expect(error).toBeNull()
    return data!.order_id
  }
  // Passes on the data alone; the test of rights relies on getting null for somebody who may not
  // see the shift.
  const figures = async (p_shift_id: string) =>
    (await call('get_shift_live_stats', { p_shift_id, p_organization_id: organization })).data
  // Resolves to null on success and to the message of the refusal otherwise, so both can be
  // compared directly.
  const close = async (p_shift_id: string, cash: number, card = 0, platforms = 0) =>
    (
      await call('close_cashier_shift', {
        p_shift_id,
        p_closing_cash: cash,
        p_terminal_card_amount: card,
        p_declared_delivery_amount: platforms,
        p_declared_transfer_amount: 0,
        p_delivery_sales: [],
      })
    ).error?.message ?? null
  const settled = async (id: string) => (await from('pos_cashier_shifts').select(['*']).eq('id', id).single()).data
  // The destination can be replaced, to show that a register which is no safe is refused.
  const toSafe = async (shift: string, source: string, amount: number, destination = safe) =>
    (
      await call('transfer_cash_between_registers', {
        p_source_register_id: source,
        p_destination_register_id: destination,
        p_amount: amount,
        p_transaction_date: today,
        p_shift_id: shift,
      })
    ).error?.message ?? null
  return { call, from, open, sell, figures, close, settled, toSafe }
}

/**
 * Creates a new person with each call, which the tests need because one cashier can have only one
 * open shift in a branch.
 */
const seller = () => house.north.employee({ pos: ['pos_can_access_sales'] })
/**
 * Who voids matters: once the shift of the sale is closed, the money leaves the open shift of that
 * person, if there is one.
 */
const voidOrder = (id: string, by: Person) =>
  ask(`
    update pos_orders set is_voided = true, voided_at = clock_timestamp(), voided_by = '${by.uid}' where id = '${id}'`)

it('the terminal is asked for tips and cash for guests as well, and gives back a part or all of it', async () => {
  const ola = await seller()
  const till = await as(ola)
  const drawer = await register(200)
  const { data: shift } = await till.open(drawer, 200)
  const [kept, undone] = [await till.sell(shift!, 'blik'), await till.sell(shift!, 'blik')]
  // Writes a transaction of the terminal straight into the table, with a new key each time so that
  // none passes for a repetition of another.
  const terminal = (
    order: string,
    kind: string,
    amount: number,
    { status = 'confirmed', tip = 0, cashback = 0, by = ola } = {},
  ) =>
    ask(`
      insert into payment_transactions (organization_id, branch_id, pos_order_id, idempotency_key, transaction_type, status,
        amount, tip_amount, cashback_amount, created_by)
      values ('${house.north.organization}', '${house.north.branch}', '${order}', '${newId()}', '${kind}', '${status}',
        ${amount}, ${tip}, ${cashback}, '${by.uid}')`)
  // The failed attempt must not count; with it the cashback would be 140. What remains is 24.70
  // for two soups, 4 in tips and 70 in cashback, together 98.70.
  await terminal(kept, 'CARD', 12.35, { status: 'failed', cashback: 70 })
  await terminal(kept, 'CARD', 12.35, { tip: 3, cashback: 50 })
  await terminal(undone, 'CARD', 12.35, { tip: 1, cashback: 20 })
  const all = { cash_out: 0, card_sales: 24.7, card_tips: 4, card_cashback: 70, card_total: 98.7 }
  expect(await till.figures(shift!)).toMatchObject(all)

  // a part of one bill, and the whole other one, which is then voided
  await terminal(kept, 'REFUND', 2.35)
  // The reversal takes out the second bill with its tip and cashback. Of the first remain 12.35 +
  // 3 + 50 − 2.35 = 63.
  await terminal(undone, 'REVERSAL', 12.35)
  await voidOrder(undone, ola)
  const left = { card_sales: 12.35, card_tips: 3, card_cashback: 50, card_refunds: 2.35, card_total: 63 }
  expect(await till.figures(shift!)).toMatchObject(left)
  // The 50 that the guest got in cash is missing from the drawer, so 200 − 50 = 150 is expected
  // although cash_out is 0.
  expect(await till.close(shift!, 150, 63)).toBeNull()
  expect(await till.settled(shift!)).toMatchObject({ expected_cash: 150, cash_difference: 0, card_difference: 0 })

  // the next day somebody else gives back what is left
  const kuba = await seller()
  const next = await as(kuba)
  const { data: evening } = await next.open(drawer, 150)
  // Of the 12.35, 2.35 went back during the first shift, so only 10 is left to refund. The void
  // takes the whole bill from Kuba's card sales, while card_total falls by just the 10.
  await terminal(kept, 'REFUND', 10, { by: kuba })
  await voidOrder(kept, kuba)
  expect(await next.figures(evening!)).toMatchObject({ card_sales: -12.35, card_total: -10 })
})

it('a shift is settled to the grosz, whatever is sold, voided, moved or sent late', async () => {
  const drawer = await register(200)
  const [ola, kuba] = [await seller(), await seller()]
  const till = await as(ola)
  // The register says 200 but 190.50 is counted at the opening, and the count becomes the new
  // balance.
  const { data: shift } = await till.open(drawer, 190.5)
  expect(await balanceOf(drawer)).toBe('190.50')

  const [kept, undone] = [await till.sell(shift!, 'cash'), await till.sell(shift!, 'cash')]
  await till.sell(shift!, [
    ['cash', 2.3],
    ['blik', 10.05],
  ])
  await till.sell(shift!, 'platform')
  await voidOrder(undone, ola)
  expect(await till.toSafe(shift!, drawer, 100)).toBeNull()
  await ask(`
    insert into cash_transactions (cash_register_id, transaction_type, amount, transaction_date)
    values ('${drawer}', 'payment', 5.01, '${today}')`)
  // Three bills of 12.35 stand and make 37.05; their cash is 12.35 + 2.30 = 14.65. The voided bill
  // is reported apart. The transfer to the safe shows in cash_out, the payment booked on the
  // register itself in direct_register_out.
  expect(await till.figures(shift!)).toMatchObject({
    orders_count: 3,
    total_sales: 37.05,
    cash_sales: 14.65,
    card_sales: 10.05,
    delivery_sales: 12.35,
    cash_out: 100,
    direct_register_in: 0,
    direct_register_out: 5.01,
    voided_count: 1,
    voided_cash: 12.35,
  })
  const platformOrders = await till.call('get_shift_delivery_orders', { p_shift_id: shift! })
  expect(platformOrders.data?.map((order) => order.delivery_amount)).toEqual([12.35])

  // 190.50 + 14.65 − 100 − 5.01, and a sale of which the backend has not heard yet
  const soldAt = new Date().toISOString()
  // Two closes at once with different counts: the first is taken and the second refused. The
  // 112.49 is 12.35 more than the expected 100.14.
  const answers = await Promise.all([till.close(shift!, 112.49, 10.05, 12.35), till.close(shift!, 99, 10.05, 12.35)])
  expect(answers).toEqual([null, 'Ta zmiana jest już zamknięta.'])
  // The same close sent again is answered as a success, so a till that lost the answer can repeat
  // it.
  expect(await till.close(shift!, 112.49, 10.05, 12.35)).toBeNull()
  expect(await till.settled(shift!)).toMatchObject({
    expected_cash: 100.14,
    cash_difference: 12.35,
    card_difference: 0,
  })
  expect(await balanceOf(drawer)).toBe('112.49')
  // The sale carries a time from before the close and lands in the closed shift: 100.14 + 12.35 =
  // 112.49, and the difference disappears.
  await till.sell(shift!, 'cash', soldAt)
  expect(await till.settled(shift!)).toMatchObject({ expected_cash: 112.49, cash_difference: 0, orders_count: 4 })

  // what is paid back later leaves the drawer of whoever pays it back
  const next = await as(kuba)
  const { data: evening } = await next.open(drawer, 112.49)
  await voidOrder(kept, kuba)
  expect(await next.figures(evening!)).toMatchObject({ cash_sales: -12.35, voided_cash: 12.35, orders_count: 0 })
  // a till that still names the closed shift sells for its cashier's open one, if there is one
  const { data: second } = await till.open(await register(0), 0)
  await till.sell(shift!, 'cash')
  expect(await till.figures(second!)).toMatchObject({ cash_sales: 12.35 })
  // This is 14.65 and the late 12.35. Neither Kuba's void nor the sale that went to the second
  // shift has touched it.
  expect((await till.settled(shift!))?.total_cash_sales).toBe(27)
})

/**
 * The values after the deed are mostly one amount. After voids, restores and rebooks the first is
 * an index into the orders, counted across both cashiers; sells has the method first and then the
 * amount.
 */
type Event = [who: 'ola' | 'kuba' | 'boss', does: string, ...rest: (string | number)[]]
/**
 * Leaves 100 + 20 = 120 in the drawer, because blik adds no cash. The two sales are the orders 0
 * and 1.
 */
const soldByOla: Event[] = [
  ['ola', 'opens', 100],
  ['ola', 'sells', 'cash', 20],
  ['ola', 'sells', 'blik', 30],
]
// what is counted is what lies in the drawer: whoever follows the money by hand gets to these sums
it.each<[string, Event[], Record<string, [expected: number, difference: number | null]>, inRegister: number]>([
  [
    'cash goes in and out by every way there is',
    [
      ...soldByOla,
      ['ola', 'brings', 50],
      ['ola', 'takes', 5],
      ['ola', 'to the safe', 40],
      ['boss', 'pays in', 7],
      ['boss', 'pays out', 2],
      ['ola', 'voids', 0],
      ['ola', 'closes', 110],
    ],
    { ola: [110, 0] },
    110,
  ],
  [
    'a void that is taken back, and a payment booked otherwise after the close',
    [...soldByOla, ['ola', 'voids', 0], ['ola', 'closes', 130], ['ola', 'restores', 0], ['ola', 'rebooks', 1, 'cash']],
    { ola: [150, -20] },
    130,
  ],
  [
    'after the count, the drawer is the next cashier’s',
    [
      ...soldByOla,
      ['ola', 'counts', 120],
      ['kuba', 'opens', 120],
      ['ola', 'sells', 'cash', 10],
      ['ola', 'voids', 0],
      ['boss', 'pays out', 15],
      ['kuba', 'sells', 'cash', 40],
      ['ola', 'closes', 0],
      ['kuba', 'closes', 135],
    ],
    { ola: [110, 0], kuba: [135, 0] },
    135,
  ],
  [
    'nobody has opened the drawer yet, and the next cashier trusts what the register says',
    [...soldByOla, ['ola', 'counts', 120], ['ola', 'sells', 'cash', 10], ['ola', 'closes', 0], ['kuba', 'opens']],
    { ola: [130, 0], kuba: [130, null] },
    130,
  ],
  [
    'what is paid back the next day leaves the drawer of whoever pays; without one it corrects the day',
    [
      ...soldByOla,
      ['ola', 'sells', 'cash', 10],
      ['ola', 'closes', 130],
      ['kuba', 'opens', 130],
      ['kuba', 'voids', 0],
      ['boss', 'voids', 2],
      ['kuba', 'closes', 110],
    ],
    { ola: [120, 10], kuba: [110, 0] },
    110,
  ],
  [
    'a payment out of the register that was written down wrongly, and one that never was',
    [
      ...soldByOla,
      ['boss', 'pays out', 50],
      ['ola', 'closes', 115],
      ['boss', 'corrects', 5],
      ['kuba', 'opens'],
      ['boss', 'pays out', 7],
      ['kuba', 'closes', 115],
      ['boss', 'deletes'],
    ],
    { ola: [115, 0], kuba: [115, 0] },
    115,
  ],
  [
    'a payment that the office enters after the shift, and one that its cashier has noted',
    [
      ...soldByOla,
      ['ola', 'takes', 10],
      ['ola', 'closes', 60],
      ['boss', 'pays out', 50],
      ['boss', 'pays out', 10],
      ['kuba', 'opens', 60],
      ['kuba', 'closes', 60],
    ],
    { ola: [60, 0], kuba: [60, 0] },
    60,
  ],
  [
    'a payment after the count that nobody missed',
    [...soldByOla, ['ola', 'closes', 120], ['boss', 'pays out', 20], ['kuba', 'opens', 100], ['kuba', 'closes', 100]],
    { ola: [120, 0], kuba: [100, 0] },
    100,
  ],
  [
    'a payment typed with a nought too much, and corrected',
    [...soldByOla, ['ola', 'closes', 70], ['boss', 'pays out', 500], ['boss', 'corrects', 50]],
    { ola: [70, 0] },
    70,
  ],
  [
    'a payment of the day before, typed under today’s date',
    [...soldByOla, ['boss', 'pays out', 50], ['ola', 'closes', 120], ['boss', 'dates back']],
    { ola: [120, 0] },
    120,
  ],
])('%s', async (_, events, sums, inRegister) => {
  // Starts empty, so what it holds comes from the events. In the first row that is 100 + 20 + 50 −
  // 5 − 40 + 7 − 2 − 20 = 110.
  const drawer = await register(0)
  const people = { ola: await seller(), kuba: await seller(), boss: house.north.admin }
  const tills = { ola: await as(people.ola), kuba: await as(people.kuba), boss: await as(people.boss) }
  // Holds one shift for each person, so a second opening by the same one would replace the first.
  const shifts: Record<string, string> = {}
  const orders: string[] = []
  // The id of the latest movement on the register, which is the one that corrects, dates back and
  // deletes act on.
  let moved = ''
  // One event at a time, since each may depend on the balance, orders and shifts that the earlier
  // ones left.
  for (const [who, does, first, second] of events) {
    const till = tills[who]
    const [shift, amount] = [shifts[who]!, Number(first)]
    const { organization: organization_id, branch: branch_id } = house.north
    // Noted by the cashier within the shift, unlike a movement, which names only the register.
    const operation = (operation_type: 'cash_in' | 'cash_out') =>
      till.from('pos_shift_cash_operations').insert({ organization_id, shift_id: shift, operation_type, amount })
    // A payment entered after the close can still explain a gap: Ola took 10 and counted 60, and
    // the office's 50 brings her expected 110 down to 60. Its payment of 10 changes nothing more,
    // because she had noted that one herself.
    const movement = (transaction_type: 'receipt' | 'payment') =>
      till.from('cash_transactions').insert({
        id: (moved = newId()),
        cash_register_id: drawer,
        branch_id,
        organization_id,
        transaction_type,
        amount,
        transaction_date: today,
      })
    // Rebooking the blik sale of 30 as cash after the close makes 100 + 20 + 30 = 150 expected
    // against 130 counted, hence the −20.
    const correct = (change: object) => till.from('pos_orders').update(change).eq('id', orders[amount]!)
    // A deed gives back an answer with an error, a message, null, or a number where there is
    // nothing left to check.
    const deeds: Record<string, () => PromiseLike<{ error: unknown } | string | number | null>> = {
      opens: async () => {
        // Without an amount the cashier takes over the balance of the register: 130 where Ola
        // counted 120 and then sold for 10 more.
        const opened = await till.open(drawer, first === undefined ? Number(await balanceOf(drawer)) : amount)
        shifts[who] = opened.data!
        return opened
      },
      // Turns 20 into two pizzas, so the amounts have to be multiples of ten; 0 would sell a soup.
      // The push gives a number, which skips the check of the answer.
      sells: async () => orders.push(await till.sell(shift, first as string, undefined, Number(second) / 10)),
      // Kuba's void of 20 lowers his own shift from 130 to 110. The boss has no shift, so his void
      // of 10 lowers Ola's closed one from 130 to 120 and leaves a difference of 10.
      voids: () => voidOrder(orders[amount]!, people[who]).then(() => 0),
      restores: () => correct({ is_voided: false, voided_at: null, voided_by: null }),
      rebooks: () => correct({ payment_method: second }),
      brings: () => operation('cash_in'),
      takes: () => operation('cash_out'),
      'pays in': () => movement('receipt'),
      'pays out': () => movement('payment'),
      // With 50 corrected to 5, Ola's expected cash rises from 70 to 115, which is what she
      // counted.
      corrects: () => till.from('cash_transactions').update({ amount }).eq('id', moved),
      'dates back': () =>
        till
          .from('cash_transactions')
          .update({ transaction_date: dayAfter(today, -1) })
          .eq('id', moved),
      // Deleting the payment of 7 that was never made raises Kuba's expected cash from 108 to the
      // counted 115.
      deletes: () => till.from('cash_transactions').delete().eq('id', moved),
      'to the safe': () => till.toSafe(shift, drawer, amount),
      // From the count on, the drawer is followed in the next shift: 120 + 10 − 20 − 15 + 40 = 135
      // for Kuba, with Ola's late sale and void in it, while her own difference stays 0.
      counts: () => till.call('confirm_shift_cash', { p_shift_id: shift, p_closing_cash: amount }),
      closes: () => till.close(shift, amount),
    }
    const answer = await deeds[does]!()
    // The name of the deed is compared along with the error, so a failure says which event was
    // refused.
    if (typeof answer !== 'number')
      expect([does, answer && typeof answer === 'object' ? answer.error : answer]).toEqual([does, null])
  }
  for (const [who, [expected, difference]] of Object.entries(sums)) {
    const shift = (await tills[who as 'ola'].settled(shifts[who]!))!
    const live = (await tills[who as 'ola'].figures(shift.id)) as Record<string, number>
    // Adds up the live figures, which have to agree with the stored expected cash. A shift that is
    // still open has none stored, so the sum is used for it and its difference is null.
    const sum =
      shift.opening_cash + live.cash_sales! - live.cash_out! + live.direct_register_in! - live.direct_register_out!
    expect([who, sum, shift.expected_cash ?? sum, shift.cash_difference]).toEqual([who, expected, expected, difference])
  }
  expect(Number(await balanceOf(drawer))).toBe(inRegister)
})

it('what somebody has verified stays, and says that it was corrected since', async () => {
  const till = await as(await seller())
  const { data: shift } = await till.open(await register(0), 0)
  const sold = await till.sell(shift!, 'cash')
  await till.close(shift!, 12.35)
  await ask(`update pos_cashier_shifts set status = 'verified', verified_at = now() where id = '${shift}'`)
  const verified = await till.settled(shift!)
  expect((await till.from('pos_orders').update({ payment_method: 'blik' }).eq('id', sold)).error).toBeNull()
  // Compares the whole row: without the verification the rebooking would lower the expected cash
  // by 12.35, but here nothing except corrected_at may change.
  expect(await till.settled(shift!)).toEqual({ ...verified, corrected_at: expect.any(String) as string })
})

it('a confirmed count frees the register, and an abandoned shift gives it up', async () => {
  const drawer = await register(50)
  const [ola, kuba, iga] = [await as(await seller()), await as(await seller()), await as(await seller())]
  const { data: morning } = await ola.open(drawer, 50)
  await ola.sell(morning!, 'cash')
  // useCashierShift looks for these pieces of text to tell the two refusals apart, so they must
  // stay the same on both sides.
  expect((await ola.open(await register(0), 0)).error?.message).toContain('idx_one_open_shift_per_user_branch')
  expect((await kuba.open(drawer, 50)).error?.message).toContain('Kasa jest zajęta')
  const counted = await ola.call('confirm_shift_cash', {
    p_shift_id: morning!,
    p_closing_cash: 62.35,
    p_denominations: [{ denomination: 50, quantity: 1, total_value: 50 }],
  })
  expect([counted.error, await balanceOf(drawer)]).toEqual([null, '62.35'])
  // After the count no cash may be moved for this shift. The transfer is refused with a message
  // and the insert with 42501, PostgreSQL's code for a missing privilege.
  expect(await ola.toSafe(morning!, drawer, 10)).toMatch('rozliczona')
  const change = {
    organization_id: house.north.organization,
    shift_id: morning!,
    operation_type: 'cash_in',
    amount: 10,
  } as const
  expect((await ola.from('pos_shift_cash_operations').insert(change)).error?.code).toBe('42501')

  // Ola's shift is not closed yet; her confirmed count alone makes the drawer free for Kuba.
  const { data: evening } = await kuba.open(drawer, 62.35)
  await kuba.sell(evening!, 'cash')
  // reloaded pages send no count
  expect(await ola.close(morning!, 0)).toBeNull()
  // The 0 sent with the close does not replace the confirmed count, and Kuba's sale does not enter
  // Ola's sums.
  expect(await ola.settled(morning!)).toMatchObject({ closing_cash: 62.35, expected_cash: 62.35, cash_difference: 0 })

  const { branch } = house.north
  const blocking = await iga.call('get_blocking_shift_info', { p_cash_register_id: drawer, p_branch_id: branch })
  expect(blocking.data).toMatchObject([{ shift_id: evening, orders_count: 1, total_sales: 12.35 }])
  // Iga counts 70 where 62.35 + 12.35 = 74.70 is expected, hence −4.70. Nobody declared an amount
  // for the terminal, so the card difference stays null.
  const forced = await iga.call('force_close_abandoned_shift', { p_shift_id: evening!, p_closing_cash: 70 })
  expect([forced.error, (await iga.open(drawer, 70)).error]).toEqual([null, null])
  expect(await kuba.settled(evening!)).toMatchObject({ status: 'closed', cash_difference: -4.7, card_difference: null })
})

it('nobody opens, reads, settles or empties a shift without the right to', async () => {
  const drawer = await register(50)
  const ola = await as(await seller())
  const { data: shift } = await ola.open(drawer, 50)
  const { branch, organization, employee, admin } = house.north
  // Another seller of the branch, somebody with access to the kitchen only, and the admin of the
  // other organisation.
  const [colleague, cook, stranger] = [
    await as(await seller()),
    await as(await employee({ pos: ['pos_can_access_kitchen'] })),
    await as(house.south.admin),
  ]
  for (const other of [colleague, cook, stranger]) {
    expect(await other.figures(shift!)).toBeNull()
    expect(await other.close(shift!, 0)).not.toBeNull()
    expect(await other.toSafe(shift!, drawer, 10)).not.toBeNull()
    expect((await other.call('confirm_shift_cash', { p_shift_id: shift!, p_closing_cash: 0 })).error?.code).toBe(
      '42501',
    )
  }
  // The colleague is left out because a seller may open a register and take over an abandoned
  // shift, as Iga does in the test above.
  for (const other of [cook, stranger]) {
    expect((await other.open(await register(0), 0)).error?.code).toBe('42501')
    const forced = await other.call('force_close_abandoned_shift', { p_shift_id: shift!, p_closing_cash: 0 })
    expect(forced.error?.code).toBe('42501')
  }
  // into a safe and nowhere else
  expect(await ola.toSafe(shift!, drawer, 10, await register(0))).not.toBeNull()
  expect((await ola.from('pos_cashier_shifts').update({ attachments: {} }).eq('id', shift!)).error?.code).toBe('42501')
  // Shows that the refused attempts to count, close and force the shift have not changed its
  // status.
  expect(await ola.settled(shift!)).toMatchObject({ status: 'open' })
  // The admin of the same organisation gets figures, so the null above comes from missing rights
  // and not from a shift without sales.
  expect(await (await as(admin)).figures(shift!)).toMatchObject({ orders_count: 0 })

  // Comes last because the setting applies to the branch that all these tests share, and openings
  // after it are refused like the colleague's.
  await house.seed(`
    insert into pos_branch_settings (organization_id, branch_id, schedule_shift_validation)
    values ('${organization}', '${branch}', 'block')
    on conflict (branch_id) do update set schedule_shift_validation = 'block'`)
  expect((await colleague.open(await register(0), 0)).error?.message).toBe('SCHEDULE_BLOCK')
})
