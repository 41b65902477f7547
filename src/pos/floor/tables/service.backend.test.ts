/*
 * Follows table orders through the database: rounds sent to the kitchen, serving, paying,
 * cancelling, and the rights these need. Waiters act through client calls, cook and the payments
 * write by SQL, and tableNow and orderNow read back what the database has made of it. Unless its
 * order is cancelled, a table is let go once that order is both paid and served, and another open
 * bill there takes its place. The tests share one restaurant and its tables, so several cancel
 * their open order at the end to leave a free table to the next.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { openRestaurant, type Restaurant } from '../../sale/backend/restaurant.fixture'

let restaurant: Restaurant
beforeAll(async () => {
  restaurant = await openRestaurant()
})
afterAll(() => restaurant.close())

type Client = Awaited<ReturnType<Restaurant['connect']>>

async function waiter(): Promise<Client> {
  return restaurant.connect(await restaurant.person({ pos: ['pos_can_access_tables', 'pos_can_access_sales'] }))
}

/**
 * With no order given this opens a new bill at the table; with an id the round joins that bill.
 * The section number is the round.
 */
async function sendRound({ call }: Client, table: string, section: number, order: string | null = null) {
  // A fresh key for each call keeps two equal rounds from being taken for one request sent twice.
  const { data, error } = await call('save_pos_order_to_kitchen', {
    p_branch_id: restaurant.house.branch,
    p_table_id: table,
    p_items: restaurant.payment([restaurant.line('water', { section_number: section })]).p_items,
    p_existing_order_id: order,
    p_idempotency_key: crypto.randomUUID(),
  })
  if (error) throw error
  return data.order_id
}

const tableNow = async (table: string) =>
  (await restaurant.ask('select status, current_order_id from pos_tables where id = $1', [table]))[0]
const orderNow = async (order: string) =>
  (await restaurant.ask('select status, kitchen_status, ready_sections from pos_orders where id = $1', [order]))[0]

/** What the kitchen display does when all dishes of these rounds are ticked. */
async function cook(order: string, rounds: number[], state: string) {
  await restaurant.ask(
    'update pos_order_items set is_prepared = true where order_id = $1 and section_number = any ($2::integer[])',
    [order, rounds],
  )
  // All finished rounds are named, also those already served. What stays in ready_sections is up
  // to the database: [1, 2] below becomes [2].
  await restaurant.ask('update pos_orders set kitchen_status = $2, ready_sections = $3::integer[] where id = $1', [
    order,
    state,
    rounds,
  ])
}

it('serves an order round by round and frees the table once it is served and paid, whichever comes last', async () => {
  const client = await waiter()
  const [first, second] = restaurant.tables
  const order = await sendRound(client, first, 1)
  await sendRound(client, first, 2, order)
  await cook(order, [1], 'in_progress')
  const serve = (p_sections: number[] | null, p_order_id = order) =>
    client.call('serve_pos_order', { p_order_id, p_sections })

  expect((await serve([1])).data).toMatchObject({ is_paid: false, is_partial: true })
  // Round 1 was the only one ready, so nothing is left to call: null, not an empty list.
  expect(await orderNow(order)).toMatchObject({ kitchen_status: 'in_progress', ready_sections: null })
  // the kitchen names all rounds that are done; the one that guests have calls nobody again
  await cook(order, [1, 2], 'ready')
  expect(await orderNow(order)).toMatchObject({ ready_sections: [2] })
  expect((await serve([2])).data).toMatchObject({ is_paid: false, is_partial: false })
  expect(await tableNow(first)).toEqual({ status: 'occupied', current_order_id: order })
  // Stands for the payment; isPaid in statuses.ts reads completed as paid, too.
  await restaurant.ask(`update pos_orders set status = 'completed' where id = $1`, [order])
  expect(await tableNow(first)).toEqual({ status: 'dirty', current_order_id: null })

  // The other way round: paid before the dish is served, so the table stays occupied until serve,
  // where null asks for the whole order.
  const paidFirst = await sendRound(client, second, 1)
  await restaurant.ask(`update pos_orders set status = 'completed' where id = $1`, [paidFirst])
  expect(await tableNow(second)).toEqual({ status: 'occupied', current_order_id: paidFirst })
  expect((await serve(null, paidFirst)).data).toEqual({ is_paid: true, is_partial: false, has_other_bill: false })
  expect(await tableNow(second)).toEqual({ status: 'dirty', current_order_id: null })
})

it('serves what guests paid for before they ordered again, and leaves them their table', async () => {
  const client = await waiter()
  const table = restaurant.tables[1]
  const paid = await sendRound(client, table, 1)
  await restaurant.ask(`update pos_orders set status = 'completed' where id = $1`, [paid])
  // The first bill is paid, so this round opens another, and the table now leads to that one.
  // Serving the paid bill must not clear the link.
  const again = await sendRound(client, table, 1)
  const { data } = await client.call('serve_pos_order', { p_order_id: paid })
  expect(data).toEqual({ is_paid: true, is_partial: false, has_other_bill: true })
  expect(await tableNow(table)).toEqual({ status: 'occupied', current_order_id: again })
  await client.call('cancel_table_order', { p_table_id: table, p_order_id: again })
})

it('leaves the table to guests who ordered there on a bill of their own, until they have paid, too', async () => {
  const client = await waiter()
  const table = restaurant.tables[1]
  const first = await sendRound(client, table, 1)
  const { organization: organization_id, branch: branch_id } = restaurant.house
  // Put in as a row of its own and not through sendRound, so two bills are open at the table at
  // once.
  const [own] = await restaurant.add('pos_orders', [
    { organization_id, branch_id, table_id: table, order_number: 9001 },
  ])
  // Paid and delivered in one update, which meets both conditions for letting a table go without a
  // call to serve_pos_order.
  const close = `update pos_orders set status = 'completed', kitchen_status = 'delivered' where id = $1`
  await restaurant.ask(close, [first])
  expect(await tableNow(table)).toEqual({ status: 'occupied', current_order_id: own })
  await restaurant.ask(close, [own!])
  expect(await tableNow(table)).toEqual({ status: 'dirty', current_order_id: null })
})

it('gives the table back to a bill that was left there, once the next guests have paid', async () => {
  const client = await waiter()
  const table = restaurant.tables[1]
  const left = await sendRound(client, table, 1)
  // Marked free by hand while the bill is still open, so the next round starts a new order instead
  // of joining it.
  await client.from('pos_tables').update({ status: 'free' }).eq('id', table)
  const next = await sendRound(client, table, 1)
  expect(next).not.toBe(left)
  await restaurant.ask(`update pos_orders set status = 'completed', kitchen_status = 'delivered' where id = $1`, [next])
  expect(await tableNow(table)).toEqual({ status: 'occupied', current_order_id: left })
  await client.call('cancel_table_order', { p_table_id: table, p_order_id: left })
  // Free and not dirty, since the last bill was cancelled and not paid.
  expect(await tableNow(table)).toEqual({ status: 'free', current_order_id: null })
})

it('leaves to the kitchen what came to a round after it had called', async () => {
  const client = await waiter()
  const table = restaurant.tables[2]
  const order = await sendRound(client, table, 1)
  await cook(order, [1], 'ready')
  // Another dish for round 1 after the kitchen has called that round. Nobody has ticked it, so
  // serving round 1 stays partial and the order goes back to in_progress.
  await sendRound(client, table, 1, order)
  const { data } = await client.call('serve_pos_order', { p_order_id: order, p_sections: [1] })
  expect(data).toMatchObject({ is_paid: false, is_partial: true })
  expect(await orderNow(order)).toMatchObject({ kitchen_status: 'in_progress' })
  await client.call('cancel_table_order', { p_table_id: table, p_order_id: order })
})

it('cancels an order that nobody paid, and no other', async () => {
  const client = await waiter()
  const table = restaurant.tables[2]
  const cancel = (p_order_id: string) => client.call('cancel_table_order', { p_table_id: table, p_order_id })
  const unpaid = await sendRound(client, table, 1)
  expect((await cancel(unpaid)).error).toBeNull()
  expect(await orderNow(unpaid)).toMatchObject({ status: 'cancelled', kitchen_status: null })
  expect(await tableNow(table)).toEqual({ status: 'free', current_order_id: null })

  const begun = await sendRound(client, table, 1)
  // A part payment of 3 is enough to block cancelling, both through the procedure and by a direct
  // change of the status.
  await restaurant.add('pos_order_payments', [{ order_id: begun, payment_method: 'cash', amount: 3 }])
  expect((await cancel(begun)).error?.message).toContain('Gość zapłacił już część')
  const past = await client.from('pos_orders').update({ status: 'cancelled' }).eq('id', begun)
  expect(past.error?.message).toContain('Gość zapłacił już część')
  expect(await tableNow(table)).toEqual({ status: 'occupied', current_order_id: begun })
})

it('lets only those who work with tables serve, and only managers move them', async () => {
  const [table] = restaurant.tables
  const order = await sendRound(await waiter(), table, 1)
  // Hides the cook function above: here it is the client of a person who has kitchen rights only.
  // 42501 is the Postgres code for insufficient privilege.
  const cook = await restaurant.connect(await restaurant.person({ pos: ['pos_can_access_kitchen'] }))
  expect((await cook.call('serve_pos_order', { p_order_id: order })).error?.code).toBe('42501')
  expect((await cook.call('cancel_table_order', { p_table_id: table, p_order_id: order })).error?.code).toBe('42501')

  // The negative position is there to be corrected: -5 is read back as 0 below, while 300 stays as
  // it is.
  const places = {
    p_tables: [{ id: table, position_x: 300, position_y: -5 }],
    p_organization_id: restaurant.house.organization,
  }
  expect((await (await waiter()).call('reorder_pos_tables', places)).error?.code).toBe('42501')
  const manager = await restaurant.connect(await restaurant.person({ pos: ['pos_can_manage_tables'] }))
  expect((await manager.call('reorder_pos_tables', places)).error).toBeNull()
  // only its table leads to an open bill
  const [{ floor_plan_id }] = (await restaurant.ask('select floor_plan_id from pos_tables where id = $1', [table])) as [
    { floor_plan_id: string },
  ]
  // The order sent at the start of this test is still open, so neither the table nor the plan that
  // holds it may be deleted.
  for (const removal of [
    manager.from('pos_tables').delete().eq('id', table),
    manager.from('pos_floor_plans').delete().eq('id', floor_plan_id),
  ])
    expect((await removal).error?.message).toContain('Siedzą tam goście')
  const [placed] = await restaurant.ask('select position_x, position_y from pos_tables where id = $1', [table])
  expect(placed).toEqual({ position_x: 300, position_y: 0 })
})
