/*
 * Tests the kitchen's database functions against a real backend with two organisations, north and
 * south. Orders are seeded directly by SQL, then read and changed through connections signed in as
 * a cook, a waiter, a stranger or nobody. The tests share one house, one cook and a running order
 * number, and earlier orders stay in place, so each test looks for its own order instead of
 * counting the whole list.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cook: Awaited<ReturnType<typeof signIn>>
// The cook holds the kitchen permission alone, so what succeeds through this connection needs no
// other right.
beforeAll(async () => {
  house = await twoOrganisations()
  cook = await signIn(await house.north.employee({ pos: ['pos_can_access_kitchen'] }))
})
// The optional call covers a setup that failed before house was assigned.
afterAll(() => house?.close())

async function signIn(person: Person | null) {
  return createData(await house.connection(person))
}

/**
 * Holds the number of the order sent last, and so keeps the numbers distinct across the tests.
 */
let numbers = 0
/** An order that waits for the kitchen; its dishes by the rounds in which they were sent. */
async function send(...rounds: (number | null)[]) {
  const { organization, branch } = house.north
  // The ids are made here rather than by the database, so that tests can name single dishes.
  // send(null, 1, 2) yields three dishes, the first without a round.
  const [order, dishes] = [randomUUID(), rounds.map(() => randomUUID())]
  await house.seed(`
    insert into pos_orders (id, organization_id, branch_id, order_number, total_amount, kitchen_status, sent_to_kitchen_at)
    values ('${order}', '${organization}', '${branch}', ${++numbers}, 50, 'pending', now())`)
  // The order has to exist before the dishes that refer to it.
  await add(order, dishes, rounds)
  return { order, dishes }
}
/**
 * Adds dishes without touching the order's status. A null round is written into the SQL as the
 * word null.
 */
const add = (order: string, dishes: string[], rounds: (number | null)[]) =>
  house.seed(
    dishes
      .map(
        (dish, place) => `insert into pos_order_items (id, order_id, product_name, section_number, unit_price)
          values ('${dish}', '${order}', 'Pizza', ${rounds[place]}, 50)`,
      )
      .join(';'),
  )

const tick = (item: string, isPrepared = true, by = cook) =>
  by.call('toggle_kitchen_item_prepared', {
    p_item_id: item,
    p_is_prepared: isPrepared,
    p_organization_id: house.north.organization,
  })
const tickets = async () => (await cook.call('get_kitchen_orders', { p_branch_id: house.north.branch })).data!
const ticketOf = async (order: string) => (await tickets()).find(({ id }) => id === order)
/**
 * Reads the guests' board without a signed-in person.
 */
const board = async () =>
  (await (await signIn(null)).call('get_customer_display_orders', { p_branch_id: house.north.branch })).data!

it('follows the dishes with their order, also when two cooks tick at once', async () => {
  const { order, dishes } = await send(null, 1, 2)
  const [first, second, third] = dishes as [string, string, string]
  // The ticks are sent together, so the test covers two changes to the same order overlapping. The
  // second dish is still open, hence both answers say in_progress.
  const told = await Promise.all([tick(first), tick(third)])
  expect(told.map(({ data }) => data)).toEqual([{ kitchen_status: 'in_progress' }, { kitchen_status: 'in_progress' }])
  const waiter = await signIn(await house.north.employee({ pos: ['pos_can_access_tables'] }))
  const rounds = async () =>
    (await waiter.from('pos_orders').select(['ready_sections']).eq('id', order).single()).data!.ready_sections
  // Round 2 has its one dish ready, while round 1 still waits for the second dish. The ticked dish
  // without a round adds no entry of its own.
  expect(await rounds()).toEqual([2])
  expect((await tick(first, false)).data).toEqual({ kitchen_status: 'in_progress' })
  // The last two open dishes are ticked together: both rounds must then be ready and the order
  // gone from the kitchen's list.
  await Promise.all([tick(first), tick(second)])
  expect([await rounds(), await ticketOf(order)]).toEqual([[1, 2], undefined])

  // another round comes with its own dishes and its own time
  await add(order, [randomUUID()], [3])
  // The seeded dish does not reopen the order by itself here, so the status is set back by hand.
  await house.seed(`update pos_orders set kitchen_status = 'pending' where id = '${order}'`)
  // The three dishes finished before must not return with the new round.
  expect((await ticketOf(order))!.items.map(({ section_number }) => section_number)).toEqual([3])

  // one that was taken down without a network was ordered before the others were ready
  const late = [randomUUID(), randomUUID()]
  await add(order, late, [4, 4])
  await house.seed(`update pos_order_items set created_at = now() - interval '20 minutes' where id = '${late[0]}'`)
  await tick(late[0]!)
  // Three are the dish of round 3 and both of round 4. The backdated one has to stay although it
  // is ticked and its creation time lies before the earlier dishes were made.
  expect((await ticketOf(order))!.items).toHaveLength(3)
})

it('marks a whole order as ready, tells the guests, and lets a served one rest', async () => {
  const { order, dishes } = await send(1)
  // Read right after send, while the counter still belongs to this order.
  const number = numbers
  const numbersOf = (list: { order_number: number }[]) => list.map(({ order_number }) => order_number)
  expect(numbersOf((await board()).in_progress)).toContain(number)
  await cook.call('mark_kitchen_order_ready', { p_order_id: order, p_organization_id: house.north.organization })
  const { in_progress, ready } = await board()
  expect([numbersOf(in_progress).includes(number), numbersOf(ready).includes(number)]).toEqual([false, true])
  // The board may name the order's number but not its id.
  expect(JSON.stringify(ready)).not.toContain(order)
  await house.seed(`update pos_orders set kitchen_status = 'delivered' where id = '${order}'`)
  // Unticking a dish must not pull a delivered order back into the kitchen.
  expect((await tick(dishes[0]!, false)).data).toEqual({ kitchen_status: 'delivered' })
})

it('a station is ready with its own dishes alone', async () => {
  const { order, dishes } = await send(1, 1)
  // Passing item ids limits the call to those dishes; the test above leaves them out and marks the
  // whole order.
  const ready = (...p_item_ids: string[]) =>
    cook.call('mark_kitchen_order_ready', {
      p_order_id: order,
      p_organization_id: house.north.organization,
      p_item_ids,
    })
  // One of two dishes is made, so the order is merely in progress; the second call completes it.
  expect((await ready(dishes[0]!)).data).toEqual({ kitchen_status: 'in_progress' })
  const made = (await ticketOf(order))!.items.filter(({ is_prepared }) => is_prepared)
  expect(made.map(({ id }) => id)).toEqual([dishes[0]])
  expect((await ready(dishes[1]!)).data).toEqual({ kitchen_status: 'ready' })
})

it('shows the kitchen its dishes and no money, and strangers nothing', async () => {
  const { order, dishes } = await send(1)
  expect(JSON.stringify(await ticketOf(order))).not.toMatch(/price|amount|payment/)
  // The direct reads are expected to give empty lists: the cook sees orders through the function,
  // not through the tables.
  for (const table of ['pos_orders', 'pos_order_items'] as const)
    expect((await cook.from(table).select(['id'])).data).toEqual([])
  // One is an admin of the other organisation, the other works in this one but without the kitchen
  // permission, so both boundaries are tested.
  const others = [house.south.admin, await house.north.employee({ pos: ['pos_can_access_reservations'] })]
  for (const person of others) {
    const stranger = await signIn(person)
    const refused = [
      await stranger.call('get_kitchen_orders', { p_branch_id: house.north.branch }),
      await tick(dishes[0]!, true, stranger),
      await stranger.call('mark_kitchen_order_ready', {
        p_order_id: order,
        p_organization_id: house.north.organization,
      }),
    ]
    // Reading, ticking and marking ready must each be refused with insufficient privilege, not
    // answered with empty data.
    expect(refused.map(({ error }) => error?.code)).toEqual(['42501', '42501', '42501'])
  }
})

it('keeps what a guest of a delivery platform has ordered for later until it is due, below what waits now', async () => {
  const { organization, branch } = house.north
  // The awaits run one after the other, so the later order has the number numbers - 1 and the
  // present one numbers.
  const [later, now] = [await send(1), await send(1)]
  // Placed 26 hours ago and due in three hours, the order is the older of the two, so sorting by
  // age alone would put it first.
  await house.seed(`
    update pos_orders set created_at = now() - interval '26 hours', sent_to_kitchen_at = now() - interval '26 hours'
      where id = '${later.order}';
    insert into hubrise_orders (organization_id, branch_id, hubrise_order_id, hubrise_status, pos_order_id, expected_time)
      values ('${organization}', '${branch}', 'later', 'accepted', '${later.order}', now() + interval '3 hours')`)
  const shown = await tickets()
  expect(shown.filter(({ id }) => id === later.order || id === now.order).map(({ id }) => id)).toEqual([
    now.order,
    later.order,
  ])
  expect(shown.find(({ id }) => id === later.order)!.due_at).not.toBeNull()

  // its guest does not stand before the board, until it is begun
  const onBoard = async () => (await board()).in_progress.map(({ order_number }) => order_number)
  // The present order is on the board and the later one is not, though the kitchen already sees
  // both.
  expect([(await onBoard()).includes(numbers - 1), (await onBoard()).includes(numbers)]).toEqual([false, true])
  await house.seed(`update pos_orders set kitchen_status = 'in_progress' where id = '${later.order}'`)
  // Beginning the order is enough to bring it onto the board, while its due time is still ahead.
  expect(await onBoard()).toContain(numbers - 1)
})
