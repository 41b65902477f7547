import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { createApplication } from '#backend/application'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { readAllOrders, readHistory, type StatusFilter } from './readOrders'

const client = vi.hoisted(() => ({}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

const DAY = '2026-06-12'
const [variant, rated, found] = [crypto.randomUUID(), crypto.randomUUID(), crypto.randomUUID()]
let house: Awaited<ReturnType<typeof twoOrganisations>>
let seller: string

beforeAll(async () => {
  house = await twoOrganisations()
  const { organization, branch, employee } = house.north
  const cashier = await employee({ pos: ['pos_can_access_sales'] })
  seller = cashier.uid
  const order = (number: number, time: string, values: string) => `(gen_random_uuid(), '${organization}', '${branch}',
    ${number}, '${DAY}T${time}Z', 'completed', 'cash', 0, ${values})`
  await house.seed(`
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, deposit_total,
      total_amount, receipt_number, is_voided, discount_amount, created_by) values
      ${order(1, '00:00:00', `10, 'P1', false, 0, '${seller}'`)},
      ${order(2, '12:00:00', `10, null, false, 2, '${seller}'`)},
      ${order(3, '13:00:00', `0, null, false, 10, null`)},
      ${order(4, '14:00:00', `10, 'P4', true, 0, null`)},
      ${order(5, '23:59:59.999', `10, 'MANUAL-OK', false, 0, null`)};
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, total_amount)
      values (gen_random_uuid(), '${organization}', '${branch}', 6, '2026-06-13T00:00:00Z', 'completed', 'cash', 10);
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, total_amount,
        receipt_number, source, contractor_name)
      values ('${found}', '${organization}', '${branch}', 407, '2026-06-13T12:00:00Z', 'completed', 'blik', 12.5, 'P/88',
        'uber_eats', 'Hotel Lipa');
    insert into pos_order_items (id, organization_id, branch_id, order_id, product_name)
      values (gen_random_uuid(), '${organization}', '${branch}', '${found}', 'Dorsz z GWOŹDZIAMI');
    insert into pos_product_variants (id, organization_id, name, vat_rate) values ('${variant}', '${organization}', 'Mała', 5);
    insert into pos_order_items (id, organization_id, branch_id, order_id, product_name, variant_id, vat_rate)
      select dish.id::uuid, organization_id, branch_id, pos_orders.id, dish.name, '${variant}', dish.rate from pos_orders,
        (values ('${crypto.randomUUID()}', 'Zupa', null), ('${rated}', 'Sok', 23)) dish (id, name, rate)
      where order_number = 1`)
  const application = createApplication(house.backend)
  const send: typeof fetch = async (address, init) => application.request(address as string, init)
  Object.assign(client, createData(await house.connection(cashier, 'http://backend', send)))
})
afterAll(() => house?.close())

const scope = (day = DAY) => ({
  branchId: house.north.branch,
  start: `${day}T00:00:00.000Z`,
  end: `${day}T23:59:59.999Z`,
})
const { signal } = new AbortController()

const read = (status: StatusFilter = 'all', employee = 'all') =>
  readHistory(scope(), { status, employee, search: '', page: 0 }, signal)

const numbersOf = (orders: readonly { order_number: number }[]) => orders.map(({ order_number }) => order_number)

it.each<[StatusFilter, string, number[], number]>([
  ['all', 'all', [5, 4, 3, 2, 1], 2],
  ['printed', 'all', [5, 1], 0],
  // a free order needs no receipt
  ['not_printed', 'all', [2], 1],
  ['voided', 'all', [4], 0],
  ['all', 'seller', [2, 1], 1],
])('lists %s orders of %s, newest first, and counts the whole day', async (status, employee, numbers, discounted) => {
  const chosen = employee === 'all' ? employee : seller
  const { orders, sellers, ...counts } = await read(status, chosen)
  expect(sellers).toEqual(new Map([[seller, 'member']]))
  expect(numbersOf(orders)).toEqual(numbers)
  expect(counts).toEqual({
    foundCount: numbers.length,
    totalCount: numbers.length,
    printedCount: 2,
    unprintedCount: 1,
    voidedCount: 1,
    discountedCount: discounted,
  })
  expect(numbersOf(await readAllOrders(scope(), { status, employee: chosen }, signal))).toEqual(numbers)
})

it.each([
  ['40', true],
  ['p/8', true],
  ['BLIK', true],
  ['12,5', true],
  ['12.5', true],
  ['12,50', true],
  ['uber', true],
  ['lipa', true],
  ['oździ', true],
  ['marg', false],
  ['%', false],
])('searches for "%s"', async (search, isFound) => {
  const { orders, ...counts } = await readHistory(
    scope('2026-06-13'),
    { status: 'all', employee: 'all', search, page: 0 },
    signal,
  )
  expect(numbersOf(orders)).toEqual(isFound ? [407] : [])
  expect(counts).toMatchObject({ foundCount: isFound ? 1 : 0, totalCount: 2 })
})

it('shows nobody the orders of another company', async () => {
  await expect(
    readHistory(
      { ...scope(), branchId: house.south.branch },
      { status: 'all', employee: 'all', search: '', page: 0 },
      signal,
    ),
  ).rejects.toMatchObject({ code: '42501' })
})

it('adds who sold an order, and the VAT that a line has from its variant', async () => {
  const [first] = (await read('printed')).orders.slice(-1)
  expect(first).toMatchObject({ creator_name: 'member', customer_nip: null })
  expect(new Map(first!.items.map(({ product_name, vat_rate }) => [product_name, vat_rate]))).toEqual(
    new Map([
      ['Zupa', 5],
      ['Sok', 23],
    ]),
  )
})
