/*
 * The tests sell through one till of a single restaurant and then read the loyalty tables directly
 * to see what each sale did to codes, stamps and points. Restaurant, till and program are opened
 * once and shared, so changes to them carry over from test to test: one test deletes the rewards,
 * and the last one changes the type of the program. Members, coupons and redemptions are instead
 * made afresh by the small helpers, which keeps a code used up in one test out of the next. Orders
 * go in through `create_pos_order`, while voiding is written straight to the table.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { openRestaurant, type Restaurant } from '@/pos/sale/backend/restaurant.fixture'

let restaurant: Restaurant
let program: string
let till: Awaited<ReturnType<Restaurant['connect']>>
beforeAll(async () => {
  restaurant = await openRestaurant()
  till = await restaurant.connect(restaurant.cashier)
  const { add, house, ask } = restaurant
  ;[program] = (await add('loyalty_programs', [
    { organization_id: house.organization, name: 'Klub', slug: 'klub', stamps_required: 4 },
  ])) as [string]
  // The program is linked to the branch of the house here, before any test sells.
  await ask('insert into loyalty_program_branches values ($1, $2, $3)', [program, house.branch, house.organization])
})
// If opening the restaurant fails, `restaurant` is still undefined; the `?.` keeps that first
// error from being joined by a second one here.
afterAll(() => restaurant?.close())

/**
 * Gives the ids of the memberships, not of the customers, in the order in which the customers were
 * added. The random names keep guests of different tests apart.
 */
async function join(count: number): Promise<string[]> {
  const { add } = restaurant
  const names = Array.from({ length: count }, () => ({ full_name: randomUUID() }))
  const customers = await add('loyalty_customers', names)
  return add(
    'loyalty_memberships',
    customers.map((customer_id) => ({ program_id: program, customer_id })),
  )
}

/**
 * Takes 5 off and can be used once unless told otherwise, so by default a second sale with it
 * meets a spent coupon. Tests that use it lower `p_total_amount` by the same 5.
 */
const coupon = async (max_uses = 1) =>
  (
    await restaurant.add('loyalty_coupons', [
      { program_id: program, name: 'Kupon', code: randomUUID(), discount_type: 'fixed', discount_value: 5, max_uses },
    ])
  )[0]!

/**
 * Adds a reward and a redemption of it for the member, and returns the id of the redemption: that
 * is what a sale names in `p_loyalty_redemption_id`.
 */
const reward = async (membership_id: string) => {
  const [reward_id] = await restaurant.add('loyalty_rewards', [
    { program_id: program, name: 'Kawa', reward_type: 'discount_fixed', value: 5 },
  ])
  return (await restaurant.add('loyalty_redemptions', [{ membership_id, reward_id, code: randomUUID() }]))[0]!
}

/**
 * Writes the flag without going through the till, so what the tests see afterwards is the
 * database's own reaction to the change.
 */
const setVoided = (order: string, is_voided: boolean) =>
  restaurant.ask('update pos_orders set is_voided = $2 where id = $1', [order, is_voided])

/**
 * A function, since each call has to build a payment of its own. A test that wants the same sale
 * sent again keeps one payment object instead.
 */
const pizza = () => restaurant.payment([restaurant.line('pizza')])

/** What a till tells of a sale for which a terminal has charged the guest's card. */
async function charged() {
  const { organization_id, branch_id } = restaurant.place
  // The same key goes into the transaction row and into the details of the sale, which is how the
  // sale refers to its charge. The row has to exist before the sale is sent.
  const key = randomUUID()
  await restaurant.ask(
    `insert into payment_transactions (organization_id, branch_id, idempotency_key, amount, status)
      values ($1, $2, $3, 29, 'confirmed')`,
    [organization_id, branch_id, key],
  )
  return { p_details: { transaction_keys: [key] } }
}

it('pays a code that two tills use at once only once, but stores a sale whose card was charged', async () => {
  const { ask } = restaurant
  const p_loyalty_coupon_id = await coupon()
  const off = { p_loyalty_coupon_id, p_total_amount: pizza().p_total_amount - 5 }
  // Both calls leave before either is answered, and each has its own payment, so they compete for
  // the single use of the coupon.
  const answers = await Promise.all([1, 2].map(() => till.call('create_pos_order', { ...pizza(), ...off })))
  // An answer without an error adds nothing to the list, so this expects exactly one refusal,
  // whichever of the two sales lost.
  expect(answers.flatMap(({ error }) => error?.message ?? [])).toEqual(['Ten kupon został już wykorzystany.'])

  // The coupon is spent by now. The only difference from the refused sale is the confirmed charge:
  // the order is stored at the reduced total, and the code is noted as a deviation.
  const late = await till.call('create_pos_order', { ...pizza(), ...off, ...(await charged()) })
  const [order] = await ask('select deviations, total_amount from pos_orders where id = $1', [late.data!.order_id])
  expect(order).toEqual({
    deviations: [{ what: 'loyalty_code', name: 'Kupon' }],
    total_amount: off.p_total_amount,
  })
})

it('stores a charged sale also when its code was deleted meanwhile, or is another company’s', async () => {
  const { add, ask } = restaurant
  const [organization_id] = await add('organizations', [{ name: 'Kawiarnia' }])
  const [program_id] = await add('loyalty_programs', [{ organization_id, name: 'Kawa', slug: 'kawa' }])
  const [theirs] = await add('loyalty_coupons', [{ program_id, name: 'Kawa', code: 'KAWA2027', discount_value: 5 }])
  // In turn: a coupon that exists but belongs to the other organisation, a coupon id without a
  // row, and a redemption id without a row.
  const codes = [
    { p_loyalty_coupon_id: theirs! },
    { p_loyalty_coupon_id: randomUUID() },
    { p_loyalty_redemption_id: randomUUID() },
  ]
  for (const code of codes) {
    const sale = { ...pizza(), ...code, p_total_amount: pizza().p_total_amount - 5 }
    // Each pass makes a new charge, so no two of these sales share a transaction key.
    expect((await till.call('create_pos_order', { ...sale, ...(await charged()) })).error).toBeNull()
  }
  // Storing the sale must not use up the coupon of the other company.
  expect(await ask('select times_used from loyalty_coupons where id = $1', [theirs!])).toEqual([{ times_used: 0 }])
})

it('keeps a reward used while one of two orders that were paid with it stands', async () => {
  const [member] = await join(1)
  const used = await reward(member!)
  const off = { p_loyalty_redemption_id: used, p_total_amount: pizza().p_total_amount - 5 }
  const first = await till.call('create_pos_order', { ...pizza(), ...off })
  // The redemption is already used, so this sale gets through because of its charge. From here two
  // orders rest on one redemption.
  const second = await till.call('create_pos_order', { ...pizza(), ...off, ...(await charged()) })
  const status = async () =>
    (await restaurant.ask<{ status: string }>('select status from loyalty_redemptions where id = $1', [used]))[0]!
      .status
  // Voiding one order leaves the other standing, so the reward stays used; only after the second
  // is voided does it become pending again.
  await setVoided(first.data!.order_id, true)
  expect(await status()).toBe('used')
  await setVoided(second.data!.order_id, true)
  expect(await status()).toBe('pending')
})

it('frees the code of a voided order, and restores the order also when the code was used elsewhere since', async () => {
  const [member] = await join(1)
  const used = await reward(member!)
  const off = { p_loyalty_redemption_id: used, p_total_amount: pizza().p_total_amount - 5 }
  const first = await till.call('create_pos_order', { ...pizza(), ...off })
  const holder = async () =>
    (await restaurant.ask('select status, pos_order_id from loyalty_redemptions where id = $1', [used]))[0]
  await setVoided(first.data!.order_id, true)
  expect(await holder()).toEqual({ status: 'pending', pos_order_id: null })
  // No charge is needed here, because voiding the first order has made the redemption pending.
  const second = await till.call('create_pos_order', { ...pizza(), ...off })
  // The first order comes back while the second holds the code. Voiding the first again must then
  // leave the redemption alone: it still names the second order.
  await setVoided(first.data!.order_id, false)
  await setVoided(first.data!.order_id, true)
  expect(await holder()).toEqual({ status: 'used', pos_order_id: second.data!.order_id })
  // the guest has paid for what the code gives, also when the restaurant has ended the reward
  await restaurant.ask('delete from loyalty_rewards')
  // Even with the reward's row gone, voiding frees the redemption, and the uncharged sale that
  // follows is accepted with it.
  await setVoided(second.data!.order_id, true)
  expect((await till.call('create_pos_order', { ...pizza(), ...off })).error).toBeNull()
})

it('gives the stamp also to a guest who shows his card when the sale is sent again', async () => {
  const [member] = await join(1)
  const visits = async () =>
    (await restaurant.ask('select total_visits from loyalty_memberships where id = $1', [member!]))[0]
  // One payment object is sent three times: first without a card, then twice with it. Both repeats
  // are answered as duplicates, yet the first of them brings the visit and the second adds none.
  const sale = restaurant.payment([restaurant.line('pizza')])
  await till.call('create_pos_order', sale)
  for (let again = 0; again < 2; again++) {
    const { data } = await till.call('create_pos_order', { ...sale, p_loyalty_membership_id: member! })
    expect([data?.duplicate, await visits()]).toEqual([true, { total_visits: 1 }])
  }
})

// Runs 500 random steps against the database while keeping a simple tally beside it, then compares
// the two. Both runs use the same program but new members and coupons, so the counts start at
// zero.
it.each(['stamps', 'points'])('counts each sale once, whatever happens to it (%s)', async (type) => {
  const { ask, line, payment, tables } = restaurant
  await ask('update loyalty_programs set type = $2, points_per_zloty = 1.5 where id = $1', [program, type])
  const members = await join(5)
  const coupons = await Promise.all([coupon(3), coupon(40)])
  // a plain count: what is sold, to whom, on which visit
  const sales = new Map<string, { member?: string; visit: string; coupon?: string; points: number; isLive: boolean }>()
  // Per member, the points taken off or the stamps on cards marked as used, depending on the type
  // of program.
  const spent = new Map(members.map((member) => [member, 0]))
  let seed = 7
  // The fixed seed gives the same sequence on each run, so a failure can be repeated. Starting at
  // 7, the first call makes the seed 337897, and `random(6)` gives 1. The products stay far below
  // 2^53 and are therefore exact.
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below

  // Sends the sale once or twice at the same moment and enters it in the tally once, under its
  // order id.
  async function sell(change: object, rest: { member?: string; visit: string; coupon?: string }) {
    const sale = {
      ...payment([line(random(2) ? 'pizza' : 'beer')]),
      p_loyalty_membership_id: rest.member ?? null,
      ...change,
    }
    if (rest.coupon) Object.assign(sale, { p_loyalty_coupon_id: rest.coupon, p_total_amount: sale.p_total_amount - 5 })
    const answers = await Promise.all(Array.from({ length: 1 + random(2) }, () => till.call('create_pos_order', sale)))
    const { data, error } = answers[0]!
    // A spent coupon is the one refusal allowed. Such a sale is left out of the tally, so it must
    // leave no trace in the counts either.
    if (error) return expect(error.message).toBe('Ten kupon został już wykorzystany.')
    // At 1.5 points per zloty, a total of 29 gives 4350 / 100 = 43.5, hence 43 points. Rounding
    // before the division keeps floating-point noise from costing a point.
    const points = type === 'points' ? Math.floor(Math.round(sale.p_total_amount * 150) / 100) : 0
    sales.set(data!.order_id, { ...rest, points, isLive: true })
  }

  for (let step = 0; step < 500; step++) {
    // The index can be one past the end, which gives undefined: a sale to a guest without a card.
    const member = members[random(members.length + 1)]
    const visit = randomUUID()
    const kind = random(10)
    if (kind < 4) await sell({}, { member, visit })
    else if (kind === 4) await sell({ p_sold_at: new Date(Date.now() - random(1e8)).toISOString() }, { member, visit })
    else if (kind === 5) await sell({}, { member, visit, coupon: coupons[random(2)] })
    else if (kind === 6)
      // two parts of a bill at the counter, each an order of its own
      for (const part of [1, 2])
        await sell({ p_is_partial_payment: part === 1, p_details: { visit } }, { member, visit })
    else if (kind === 7) {
      // a table: the member is named with the first part, the rest is paid by somebody else
      const cart = [line('pizza'), line('water')]
      const key = randomUUID()
      const opened = await till.call('create_pos_order', {
        ...payment(cart),
        p_status: 'open',
        p_table_id: tables[0],
        p_idempotency_key: key,
        p_total_amount: null,
      })
      // The answer lists the items in the order of the cart, so the position pairs each stored id
      // with its line.
      const items = opened.data!.items.map(({ id }, index) => ({ ...cart[index]!, orderItemId: id, isPaid: false }))
      const order = { p_existing_order_id: opened.data!.order_id, p_table_id: tables[0] }
      const first = payment(items, { selected: new Set([0]) })
      await till.call('create_pos_order', { ...first, ...order, p_loyalty_membership_id: member ?? null })
      // The first item is now marked as paid and its amount passed as collected, so this payment
      // covers the second item. It names no member; the tally still credits him with the whole
      // order.
      const second = payment([{ ...items[0]!, isPaid: true }, items[1]!], { collected: first.p_total_amount })
      const paid = await till.call('create_pos_order', { ...second, ...order })
      expect(paid.data?.status).toBe('completed')
      const [{ total_amount: total }] = (await ask<{ total_amount: number }>(
        'select total_amount from pos_orders where id = $1',
        [opened.data!.order_id],
      )) as [{ total_amount: number }]
      const points = type === 'points' ? Math.floor(Math.round(total * 150) / 100) : 0
      sales.set(opened.data!.order_id, { member, visit, points, isLive: true })
    } else if (kind === 8 && sales.size > 0) {
      // Picks any earlier order and flips it, so one order may be voided and restored several
      // times. While there are no sales, this kind falls through to the spending below.
      const [order, sale] = [...sales][random(sales.size)]!
      sale.isLive = !sale.isLive
      await setVoided(order, !sale.isLive)
    } else if (type === 'points' && member) {
      spent.set(member, spent.get(member)! + 20)
      await ask('update loyalty_memberships set points_balance = points_balance - 20 where id = $1', [member])
    } else if (member) {
      const cards = await ask(
        `update loyalty_cards set status = 'used' where membership_id = $1 and status = 'completed' returning id`,
        [member],
      )
      // A card of this program takes 4 stamps, so each one marked as used removes 4 from what the
      // member should have.
      spent.set(member, spent.get(member)! + cards.length * 4)
    }
  }

  const live = [...sales.values()].filter(({ isLive }) => isLive)
  const expected = members.map((member) => {
    const own = live.filter((sale) => sale.member === member)
    // Two parts of a bill share a visit and count once, as long as at least one of them is live.
    const visits = new Set(own.map(({ visit }) => visit)).size
    const points = own.reduce((sum, sale) => sum + sale.points, 0) - (type === 'points' ? spent.get(member)! : 0)
    // Stamps can fall below zero: with 4 visits, a used card and one visit voided later, 3 - 4 =
    // -1. The query below gets there by subtracting `stamps_owed`.
    return { member, visits, points, stamps: type === 'stamps' ? visits - spent.get(member)! : 0 }
  })
  const counted = await ask(
    `select id as member, total_visits as visits, points_balance as points, (
        select coalesce(sum(stamps_collected), 0)::int from loyalty_cards
        where membership_id = member.id and status <> 'used') - stamps_owed as stamps
      from loyalty_memberships member where id = any ($1) order by array_position($1, id)`,
    [members],
  )
  expect(counted).toEqual(expected)
  const uses = await ask<{ times_used: number }>(
    'select times_used from loyalty_coupons where id = any ($1) order by array_position($1, id)',
    [coupons],
  )
  // A voided order gives its use of the coupon back, so only live orders count.
  expect(uses.map(({ times_used }) => times_used)).toEqual(
    coupons.map((used) => live.filter((sale) => sale.coupon === used).length),
  )
})
