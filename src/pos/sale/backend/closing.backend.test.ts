/*
 * Sends sales to cashier shifts that are being closed, and to a branch that is switched off, and
 * checks what the backend takes, what it refuses and whether the sums still agree. Requests go
 * through the cashier's client, while ask reads and changes rows directly. Both tests share one
 * restaurant, so each puts back the state that later steps rely on. The first one needs requests
 * that really overlap, hence the wish for a database server.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { openRestaurant, type Restaurant } from './restaurant.fixture'

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant({ onServer: true })))
afterAll(() => restaurant?.close())

it('settles a shift once that two windows close while sales arrive, with every sale that belongs to it', async () => {
  const { add, ask, cashier, connect, house, line, payment, place } = restaurant
  const { call } = await connect(cashier)
  const [register] = await add('cash_registers', [{ ...place, name: 'Kasa', initial_balance: 0 }])
  const open = () =>
    call('open_cashier_shift', {
      p_branch_id: house.branch,
      p_cash_register_id: register!,
      p_terminal_id: null,
      p_opening_cash: 0,
    })
  // Five rounds, because the order in which the calls reach the database can differ from one to
  // the next.
  for (let day = 0; day < 5; day++) {
    const { data: shift } = await open()
    const sell = () => call('create_pos_order', { ...payment([line('water')]), p_shift_id: shift! })
    const close = (p_closing_cash: number) =>
      call('close_cashier_shift', {
        p_shift_id: shift!,
        p_closing_cash,
        p_terminal_card_amount: 0,
        p_declared_delivery_amount: 0,
        p_declared_transfer_amount: 0,
        p_delivery_sales: [],
      })
    const before = Array.from({ length: 6 }, sell)
    const closes = [close(1), close(2), open()]
    // Answers keep the order of this list, whichever finished first: 0 to 5 are the early sales, 6
    // and 7 the two closings, 8 the opening, and 9 to 14 the late sales.
    const answers = await Promise.all([...before, ...closes, ...Array.from({ length: 6 }, sell)])
    expect(
      answers
        .slice(0, 6)
        .concat(answers.slice(9))
        .map(({ error }) => error),
    ).toEqual(Array(12).fill(null))
    // A closing that succeeded adds nothing here, so exactly one message means one winner and one
    // refusal. Either may win.
    const refusals = answers.slice(6, 8).flatMap(({ error }) => error?.message ?? [])
    expect(refusals).toEqual(['Ta zmiana jest już zamknięta.'])

    // The counted cash is 1 or 2, depending on which closing won, so the row is checked against
    // its own columns and the payments booked on it.
    const [settled] = await ask<{ agrees: boolean; status: string }>(
      `select status, total_sales = (select coalesce(sum(amount), 0) from pos_order_payments where shift_id = shift.id)
         and cash_difference = closing_cash - opening_cash - total_cash_sales as agrees
       from pos_cashier_shifts shift where id = $1`,
      [shift!],
    )
    expect(settled).toEqual({ status: 'closed', agrees: true })
    // The opening that was sent along with the closings may have left a shift open; the next round
    // starts without one.
    await ask(`update pos_cashier_shifts set status = 'closed', closed_at = clock_timestamp() where status = 'open'`)

    // a till without a network sells on, and hears later which money no shift expects
    const sellAt = async (moment: string) => {
      // The moment is an SQL expression, so the database works it out from the shift's own times
      // and its own clock.
      const [sold] = await ask<{ at: string }>(`select ${moment} as at from pos_cashier_shifts where id = $1`, [shift!])
      const sale = { ...payment([line('water')]), p_shift_id: shift!, p_sold_at: sold!.at }
      return (await call('create_pos_order', sale)).data!.is_shift_closed
    }
    expect([await sellAt('opened_at + (closed_at - opened_at) / 2'), await sellAt('now()')]).toEqual([undefined, true])
  }
})

it('sells nothing new in a branch that was switched off, and loses nothing that was sold there', async () => {
  const { add, ask, cashier, connect, house, line, payment, place, tables } = restaurant
  const { call } = await connect(cashier)
  const [register] = await add('cash_registers', [{ ...place, name: 'Druga kasa', initial_balance: 0 }])
  const open = () =>
    call('open_cashier_shift', {
      p_branch_id: house.branch,
      p_cash_register_id: register!,
      p_terminal_id: null,
      p_opening_cash: 0,
    })
  const round = { p_branch_id: house.branch, p_table_id: tables[0], p_items: payment([line('water')]).p_items }
  const { data: bill } = await call('save_pos_order_to_kitchen', round)
  const [item] = await ask<{ id: string }>('select id from pos_order_items where order_id = $1', [bill!.order_id])
  await ask(`update branches set status = 'inactive' where id = $1`, [house.branch])
  // One sale, and so one idempotency key, is refused first and accepted below once it carries the
  // time at which it was sold.
  const sale = payment([line('water')])
  for (const refused of [await open(), await call('create_pos_order', sale)])
    expect(refused.error?.message).toContain('Ten lokal jest nieaktywny')
  // a till without a network has sold it, and guests still sit at a table
  expect((await call('create_pos_order', { ...sale, p_sold_at: new Date().toISOString() })).error).toBeNull()
  const items = sale.p_items.map((sold) => ({ ...sold, existing_item_id: item!.id }))
  // The key is replaced because the spread brings along the one that the sale above has just used.
  const rest = { ...sale, p_items: items, p_existing_order_id: bill!.order_id, p_idempotency_key: 'the rest' }
  expect((await call('create_pos_order', rest)).error).toBeNull()
  await ask(`update branches set status = 'active' where id = $1`, [house.branch])
  expect((await open()).error).toBeNull()
})
