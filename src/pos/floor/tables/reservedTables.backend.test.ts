/*
 * Checks that a table's status follows its bookings. book inserts a booking relative to now,
 * change edits it by SQL, and statusOf reads what the database has made of the table; no test sets
 * reserved or occupied itself. All tests share one restaurant, opened before the first and closed
 * after the last, so bookings of one are still there in the next, and the second begins by
 * clearing them.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { openRestaurant, type Restaurant } from '../../sale/backend/restaurant.fixture'

let restaurant: Restaurant
beforeAll(async () => {
  restaurant = await openRestaurant()
})
afterAll(() => restaurant.close())

/** Books a table for so many minutes from now, by Warsaw's clocks. */
async function book(table: string, minutes: number) {
  // due is worked out once and then split, so date and time stay together across midnight: 23:30
  // plus 60 minutes gives 00:30 on the next date.
  const [booking] = await restaurant.ask<{ id: string }>(
    `insert into pos_table_reservations (organization_id, branch_id, table_id, customer_name, party_size, reservation_date, reservation_time)
      select $1, $2, $3, 'Nowak', 2, due::date, due::time
      from (select now() at time zone 'Europe/Warsaw' + make_interval(mins => $4) as due) booked returning id`,
    [restaurant.house.organization, restaurant.house.branch, table, minutes],
  )
  return booking!.id
}
/**
 * The assignment goes into the SQL as text, because a parameter can carry a value but not a column
 * name.
 */
const change = (booking: string, assignment: string) =>
  restaurant.ask(`update pos_table_reservations set ${assignment} where id = $1`, [booking])
const statusOf = async (table: string) =>
  (await restaurant.ask<{ status: string }>('select status from pos_tables where id = $1', [table]))[0]!.status

it('keeps a table for guests who are expected, until they sit there, cancel or do not come', async () => {
  const [first, second, third] = restaurant.tables
  const soon = await book(first, 60)
  const later = await book(second, 300)
  // 60 minutes ahead is near enough to keep a table, 300 is not; the next test shows that 85 still
  // is.
  expect([await statusOf(first), await statusOf(second)]).toEqual(['reserved', 'free'])
  await change(soon, `status = 'seated'`)
  expect(await statusOf(first)).toBe('occupied')
  // they are moved to another table, and leave without an order
  await change(soon, `table_id = '${third}'`)
  expect([await statusOf(first), await statusOf(third)]).toEqual(['free', 'occupied'])
  await change(soon, `status = 'completed'`)
  expect(await statusOf(third)).toBe('free')

  await change(later, `reservation_time = reservation_time, table_id = '${third}'`)
  const near = await book(second, 30)
  expect(await statusOf(second)).toBe('reserved')
  await change(near, `status = 'cancelled'`)
  expect(await statusOf(second)).toBe('free')
})

it('shows at a table who comes next, also when they are late', async () => {
  const [table] = restaurant.tables
  await restaurant.ask('delete from pos_table_reservations')
  await restaurant.ask(`update pos_tables set status = 'free', reserved_for = null`)
  const waiter = await restaurant.connect(await restaurant.person({ pos: ['pos_can_access_tables'] }))
  const shown = async () => {
    const { data } = await waiter.call('get_coming_reservations', { p_branch_id: restaurant.house.branch })
    return data?.map(({ id }) => id)
  }
  // Booked one after another: five hours ago, ten minutes ago and 85 minutes ahead. The first is
  // too old to be shown, and the late one still goes before the next.
  const [missed, late, next] = [await book(table, -300), await book(table, -10), await book(table, 85)]
  expect(await shown()).toEqual([late])
  await change(late, `status = 'no_show'`)
  expect(await statusOf(table)).toBe('reserved')
  expect(await shown()).toEqual([next])
  await change(next, `status = 'cancelled'`)
  expect(await shown()).not.toContain(missed)
})

it('lets a waiter give a kept table away, and keeps it again for the hour to which the guests move', async () => {
  const table = restaurant.tables[2]
  const booking = await book(table, 20)
  expect(await statusOf(table)).toBe('reserved')
  await restaurant.ask(`update pos_tables set status = 'free' where id = $1`, [table])
  // The booking is still due in 20 minutes, yet keeping tables once more must not undo the
  // waiter's choice; the new time below does.
  await restaurant.ask('select access.keep_tables()')
  expect(await statusOf(table)).toBe('free')
  const later = `(now() at time zone 'Europe/Warsaw' + interval '40 minutes')`
  await change(booking, `reservation_date = ${later}::date, reservation_time = ${later}::time`)
  expect(await statusOf(table)).toBe('reserved')
})
