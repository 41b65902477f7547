/*
 * Runs readSums and summarise together against a seeded database with two organisations, signed in
 * as the admin of the north one. The setup seeds four orders on one day, one of them voided, and
 * the tests read that day through the sums helper. The client that readSums imports stays an empty
 * object until the setup has filled it.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import type { StatusFilter } from '../list/readOrders'
import { readSums } from './readSums'
import { summarise } from './summary'

/**
 * Has to be hoisted, because vi.mock is moved above the imports and would otherwise reach for a
 * constant that is not set yet.
 */
const client = vi.hoisted(() => ({}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
  const { organization, branch, admin, employee } = house.north
  const [ola, kuba] = [(await employee({ pos: [] })).uid, (await employee({ pos: [] })).uid]
  // These two ids are made here because the order items in the seed refer to them.
  const mixed = crypto.randomUUID()
  const card = crypto.randomUUID()
  // Order 1 counts as 12.5, its 12 with a deposit of 0.5. Order 2 has no seller and no payment
  // method, and its MANUAL-OK counts as a receipt. Order 3 is voided.
  await house.seed(`
    update staff.people set full_name = 'Ola' where id = '${ola}';
    update staff.people set full_name = 'Kuba' where id = '${kuba}';
    update staff.employments set full_name = 'Ola' where user_id = '${ola}';
    update staff.employments set full_name = 'Kuba' where user_id = '${kuba}';
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, total_amount,
        deposit_total, receipt_number, is_voided, created_by) values
      (gen_random_uuid(), '${organization}', '${branch}', 1, '2026-06-12T11:30Z', 'completed', 'cash', 12, 0.5, null, false, '${ola}'),
      (gen_random_uuid(), '${organization}', '${branch}', 2, '2026-06-12T11:45Z', 'completed', '', 40, 0, 'MANUAL-OK', false, null),
      ('${mixed}', '${organization}', '${branch}', 3, '2026-06-12T07:30Z', 'completed', 'mixed', 20, 0, 'W3', true, '${ola}'),
      ('${card}', '${organization}', '${branch}', 4, '2026-06-12T07:30Z', 'completed', 'card', 7.5, 0, null, false, '${kuba}');
    insert into pos_order_items (id, organization_id, branch_id, order_id, product_name, variant_name, quantity, total_price)
      select gen_random_uuid(), '${organization}', '${branch}', sold::uuid, name, size, pieces, price
      from (values ('${card}', 'Pizza', '32 cm', 1, 34), ('${card}', 'Woda', null, 3, 40), ('${card}', 'Pizza', '45 cm', 2, 90),
        ('${mixed}', 'Zupa', null, 1, 20)) line (sold, name, size, pieces, price)`)
  // Fills the object in place, since the mocked module has already handed out that same object.
  Object.assign(client, createData(await house.connection(admin)))
})
// When the setup fails early there is no house to close, and its own error should be the one that
// shows.
afterAll(() => house?.close())

const sums = async (status: StatusFilter, branchId = house.north.branch) => {
  const day = { branchId, start: '2026-06-12T00:00:00Z', end: '2026-06-12T23:59:59Z' }
  return summarise(await readSums(day, { status, employee: 'all' }, AbortSignal.timeout(10_000)))
}

/**
 * 12.5, 40 and 7.5 make 60, over 3 orders 20. Hours are local, two ahead of UTC: 11:30Z and 11:45Z
 * both fall into 13 and make 52.5. The two sizes of Pizza become one product with 1 + 2 pieces and
 * 34 + 90 revenue.
 */
const everything = {
  totalSales: 60,
  totalOrders: 3,
  avgOrderValue: 20,
  printedReceipts: 1,
  unprintedReceipts: 2,
  hourlyData: { 9: 7.5, 13: 52.5 },
  topStaff: [
    { name: 'Nieznany', orders: 1, revenue: 40 },
    { name: 'Ola', orders: 1, revenue: 12.5 },
    { name: 'Kuba', orders: 1, revenue: 7.5 },
  ],
  topProducts: [
    { name: 'Pizza', quantity: 3, revenue: 124 },
    { name: 'Woda', quantity: 3, revenue: 40 },
  ],
}

it('adds up what was sold, by whom, when and of what; voided orders only where somebody looks at them', async () => {
  expect(await sums('all')).toMatchObject(everything)
  expect(await sums('voided')).toMatchObject({ totalSales: 20, totalOrders: 1, topProducts: [{ name: 'Zupa' }] })
  // 42501 is PostgreSQL's code for insufficient privilege: the north admin may not read the south
  // branch.
  await expect(sums('all', house.south.branch)).rejects.toMatchObject({ code: '42501' })
})

it('adds up a long period piece by piece', async () => {
  // Answers with the time of the newest order before the given moment, so reading steps back
  // through 11:45, 11:30 and 07:30 and ends with null when no order is left.
  await house.seed(`
    create or replace function access.orders_read_from(branch uuid, since timestamptz, before timestamptz)
      returns timestamptz language sql stable as $$
      select case when created_at > since then created_at end from public.pos_orders
      where branch_id = branch and created_at >= since and created_at < before order by created_at desc limit 1 $$`)
  // Hour 13 is now put together from two pieces and must still come to 52.5.
  expect(await sums('all')).toMatchObject(everything)
})
