/*
 * Runs readReceipts against a seeded database, through the connection of a cashier rather than an
 * admin. Six orders try the day bounds, the total, the receipt number and the void flag, and the
 * expected order numbers show which of them are found. The backend client is an empty object until
 * the test fills it with that connection.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { readReceipts } from './readReceipts'

/**
 * Made before the imports run, since vi.mock is lifted above them. readReceipts holds on to this
 * very object, so it has to be filled in place and not replaced.
 */
const client = vi.hoisted(() => ({}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
afterAll(() => house?.close())

it('finds sales without a receipt and voided ones, by whole days of the till', async () => {
  const { organization, branch, employee } = house.north
  const cashier = await employee({ pos: ['pos_can_access_sales'] })
  const at = (clock: string) => `2026-06-${clock}+02:00`
  const orders = [
    [1, at('11T23:59:59'), 10, null, false],
    [2, at('12T00:00:00'), 10, null, false],
    [3, at('12T12:00:00'), 0, null, false],
    [4, at('12T13:00:00'), 10, '5001', false],
    [5, at('12T14:00:00'), 10, '5002', true],
    [6, at('13T23:59:59'), 10, null, true],
  ] as const
  const rows = orders.map(
    ([number, created, total, receipt, voided]) => `(gen_random_uuid(), '${organization}', '${branch}', ${number},
      '${created}', 'completed', 'cash', 0, ${total}, ${receipt}, ${voided}, '${number === 2 ? cashier.uid : house.north.admin.uid}')`,
  )
  await house.seed(`
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, deposit_total,
      total_amount, receipt_number, is_voided, created_by) values ${rows.join()}`)
  Object.assign(client, createData(await house.connection(cashier)))

  const found = async (change: { cashierId?: string; page?: number } = {}) => {
    const days = { dateFrom: '2026-06-12', dateTo: '2026-06-13' }
    const { receipts, total } = await readReceipts({ branchId: branch, cashierId: null, page: 0, ...days, ...change })
    return [receipts.map(({ order_number }) => order_number), total]
  }
  // Order 1 is a second too early, 3 brought no money, and 4 has its receipt and is not voided.
  // Order 5 has a receipt too, but being voided is enough.
  expect(await found()).toEqual([[6, 5, 2], 3])
  expect(await found({ cashierId: cashier.uid })).toEqual([[2], 1])
  // Page 1 lies past the three rows, yet the total still counts them.
  expect(await found({ page: 1 })).toEqual([[], 3])
})
