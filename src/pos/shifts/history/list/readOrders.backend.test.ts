/*
 * Runs the reading and counting of the order history against a database with two organisations.
 * One seed before all tests fills two neighbouring days, and later tests add orders on days or in
 * a year of their own, so that they do not disturb each other's numbers. Everything is read
 * through the cashier's connection, put in place of the module's client. The last test replaces a
 * database function, so its place at the end matters.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { countHistory, readDiscounted, readHistory, type StatusFilter } from './readOrders'

/**
 * vi.mock is lifted above the imports, so the object it returns has to be hoisted as well. It
 * stays empty until beforeAll fills it.
 */
const client = vi.hoisted(() => ({}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

const DAY = '2026-06-12'
/**
 * Made here because several inserts and the order they belong to must name the same ids.
 */
const [variant, rated, found] = [crypto.randomUUID(), crypto.randomUUID(), crypto.randomUUID()]
let house: Awaited<ReturnType<typeof twoOrganisations>>
let seller: string

beforeAll(async () => {
  house = await twoOrganisations()
  const { organization, branch, employee } = house.north
  const cashier = await employee({ pos: ['pos_can_access_sales'] })
  seller = cashier.uid
  // The values fill the last five columns: total, receipt number, voided, discount and seller.
  const order = (number: number, time: string, values: string) => `(gen_random_uuid(), '${organization}', '${branch}',
    ${number}, '${DAY}T${time}Z', 'completed', 'cash', 0, ${values})`
  // Orders 1 and 5 stand on the first and the last millisecond of the day and order 6 on the next
  // midnight, which tests both borders. Order 407 carries everything that the search test looks
  // for; order 6 shares its day and must not turn up there. Both dishes of order 1 have the same
  // variant at 5%, but only one has a rate of its own.
  await house.seed(`
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, deposit_total,
      total_amount, receipt_number, is_voided, discount_amount, created_by) values
      ${order(1, '00:00:00', `10, 'P1', false, 0, '${seller}'`)},
      ${order(2, '12:00:00', `10, null, false, 2, '${seller}'`)},
      ${order(3, '13:00:00', `0, null, false, 10, null`)},
      ${order(4, '14:00:00', `10, 'P4', true, 3, null`)},
      ${order(5, '23:59:59.999', `10, 'MANUAL-OK', false, 0, null`)};
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, total_amount)
      values (gen_random_uuid(), '${organization}', '${branch}', 6, '2026-06-13T00:00:00Z', 'completed', 'cash', 10);
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, total_amount,
        receipt_number, source, contractor_name, customer_phone, payments)
      values ('${found}', '${organization}', '${branch}', 407, '2026-06-13T12:00:00Z', 'completed', 'blik', 12.5, 'P/88',
        'uber_eats', 'Hotel Lipa', '601 202 303', '[{"method": "card", "amount": 12.5}]');
    insert into pos_order_items (id, organization_id, branch_id, order_id, product_name)
      values (gen_random_uuid(), '${organization}', '${branch}', '${found}', 'Dorsz z GWOŹDZIAMI');
    insert into pos_product_variants (id, organization_id, name, vat_rate) values ('${variant}', '${organization}', 'Mała', 5);
    insert into pos_order_items (id, organization_id, branch_id, order_id, product_name, variant_id, vat_rate)
      select dish.id::uuid, organization_id, branch_id, pos_orders.id, dish.name, '${variant}', dish.rate from pos_orders,
        (values ('${crypto.randomUUID()}', 'Zupa', null), ('${rated}', 'Sok', 23)) dish (id, name, rate)
      where order_number = 1`)
  // Fills the existing object instead of replacing it, since readOrders already holds a reference
  // to it.
  Object.assign(client, createData(await house.connection(cashier)))
})
// If the setup failed early, there is no house to close.
afterAll(() => house?.close())

/**
 * Both ends are included; readOrders adds one millisecond to the end, which makes it the next
 * midnight.
 */
const scope = (day = DAY) => ({
  branchId: house.north.branch,
  start: `${day}T00:00:00.000Z`,
  end: `${day}T23:59:59.999Z`,
})
/**
 * Never aborted; the functions just require a signal.
 */
const { signal } = new AbortController()

const read = (status: StatusFilter = 'all', employee = 'all') =>
  readHistory(scope(), { status, employee, search: '', page: 0 }, signal)

const numbersOf = (orders: readonly { order_number: number }[]) => orders.map(({ order_number }) => order_number)

it.each<[StatusFilter, string, number[], number]>([
  ['all', 'all', [5, 4, 3, 2, 1], 2],
  ['printed', 'all', [5, 1], 0],
  // a free order needs no receipt
  ['not_printed', 'all', [2], 1],
  ['voided', 'all', [4], 1],
  ['all', 'seller', [2, 1], 1],
])('lists %s orders of %s, newest first, and counts the whole day', async (status, employee, numbers, discounted) => {
  // The table is built before beforeAll has run and cannot know the seller's id, so a word in it
  // is exchanged here.
  const chosen = employee === 'all' ? employee : seller
  const { orders, foundCount } = await read(status, chosen)
  expect(numbersOf(orders)).toEqual(numbers)
  expect(foundCount).toBe(numbers.length)
  // The total and the discounted orders follow the filters, while the sellers and the three
  // receipt counts stay the same in each row. Order 5 counts as printed although its receipt was
  // confirmed by hand. Of the discounted orders 2, 3 and 4, the voided 4 is counted only when
  // voided ones are asked for.
  expect(await countHistory(scope(), { status, employee: chosen }, signal)).toEqual({
    sellers: new Map([[seller, 'member']]),
    totalCount: numbers.length,
    printedCount: 2,
    unprintedCount: 1,
    voidedCount: 1,
    discountedCount: discounted,
  })
  // The list behind the discount summary has to agree with its count.
  expect(await readDiscounted(scope(), { status, employee: chosen }, signal)).toHaveLength(discounted)
})

it.each([
  ['40', true],
  ['p/8', true],
  ['BLIK', true],
  ['12,5', true],
  ['12.5', true],
  ['12,50', true],
  ['uber', true],
  ['Uber Eats', true],
  ['karta', true],
  ['wolt', false],
  ['601202303', true],
  ['+48 601-202-303', true],
  ['(601) 202', true],
  ['602', false],
  ['lipa', true],
  ['oździ', true],
  ['marg', false],
  ['%', false],
])('searches for "%s"', async (search, isFound) => {
  // "karta" finds the order through its list of payments, as its own method is blik. Telephone
  // numbers match by digits, with or without the prefix, and "%" has to be taken literally instead
  // of matching everything.
  const { orders, foundCount } = await readHistory(
    scope('2026-06-13'),
    { status: 'all', employee: 'all', search, page: 0 },
    signal,
  )
  expect(numbersOf(orders)).toEqual(isFound ? [407] : [])
  expect(foundCount).toBe(isFound ? 1 : 0)
})

it('misses no receipt of what nobody has paid', async () => {
  const { organization, branch } = house.north
  // The two arrays are paired by position: 501 is open and 502 cancelled, both unpaid, 503 is
  // completed in cash, and 504 is open but has a payment method. Just the last two lack a receipt.
  await house.seed(`
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, total_amount)
    select gen_random_uuid(), '${organization}', '${branch}', 500 + place, '2026-06-15T12:00:00Z', status, method, 10
    from unnest('{open,cancelled,completed,open}'::text[], '{"","",cash,cash}'::text[]) with ordinality sold (status, method, place)`)
  const filters = { status: 'not_printed', employee: 'all' } as const
  const { orders } = await readHistory(scope('2026-06-15'), { ...filters, search: '', page: 0 }, signal)
  // A set, because the orders share one instant and have random ids, so their order is not fixed.
  expect(new Set(numbersOf(orders))).toEqual(new Set([503, 504]))
  expect(await countHistory(scope('2026-06-15'), filters, signal)).toMatchObject({ unprintedCount: 2 })
})

it('knows that one of several receipts was only confirmed by hand', async () => {
  const { organization, branch } = house.north
  // Both orders carry the number 102 themselves; the difference is in their separate receipts,
  // where 601 has one confirmed by hand beside a printed one. The flag must therefore come from
  // those rows.
  await house.seed(`
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, total_amount,
        receipt_number)
      select gen_random_uuid(), '${organization}', '${branch}', number, '2026-06-16T12:00:00Z', 'completed', 'mixed', 20, '102'
      from generate_series(601, 602) number;
    insert into pos_order_receipts (organization_id, branch_id, order_id, item_ids, amount, payments, receipt_number)
      select organization_id, branch_id, id, '{}', 10, '[]', unnest(array[case order_number when 601 then 'MANUAL-OK' else '101' end, '102'])
      from pos_orders where order_number in (601, 602)`)
  const wanted = { status: 'all', employee: 'all', search: '', page: 0 } as const
  const { orders } = await readHistory(scope('2026-06-16'), wanted, signal)
  expect(new Map(orders.map((order) => [order.order_number, order.is_confirmed_by_hand]))).toEqual(
    new Map([
      [601, true],
      [602, false],
    ]),
  )
})

it('shows nobody the orders of another company, and counts none', async () => {
  const theirs = { ...scope(), branchId: house.south.branch }
  const filters = { status: 'all', employee: 'all', search: '', page: 0 } as const
  // 42501 is PostgreSQL's code for insufficient privilege: another company's branch is refused,
  // not answered with an empty list.
  await expect(readHistory(theirs, filters, signal)).rejects.toMatchObject({ code: '42501' })
  await expect(countHistory(theirs, filters, signal)).rejects.toMatchObject({ code: '42501' })
})

it('adds who sold an order, and the VAT that a line has from its variant', async () => {
  // The newest comes first, so the last printed order is order 1.
  const [first] = (await read('printed')).orders.slice(-1)
  expect(first).toMatchObject({ creator_name: 'member', customer_nip: null })
  // "Zupa" has no rate and takes the 5 of its variant; "Sok" keeps its own 23 although the same
  // variant says 5.
  expect(new Map(first!.items.map(({ product_name, vat_rate }) => [product_name, vat_rate]))).toEqual(
    new Map([
      ['Zupa', 5],
      ['Sok', 23],
    ]),
  )
})

// The replaced function ends a piece at the second newest order left, and returns null when
// nothing older remains, which ends the loops in readOrders. It stays in the database, so a test
// placed after this one would read in small pieces too.
it('looks through a long period piece by piece, and finds at once what somebody knows exactly', async () => {
  const { organization, branch } = house.north
  // pieces of two orders
  await house.seed(`
    create or replace function access.orders_read_from(branch uuid, since timestamptz, before timestamptz)
      returns timestamptz language sql stable as $$
      select case when created_at > since then created_at end from public.pos_orders
      where branch_id = branch and created_at >= since and created_at < before order by created_at desc offset 1 limit 1 $$;
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, payment_method, total_amount,
        deposit_total, receipt_number, customer_name, customer_phone)
      select gen_random_uuid(), '${organization}', '${branch}', number, '2025-01-01'::timestamptz + number * interval '1 hour',
        'completed', 'cash', number / 10.0, case number when 1007 then 0.5 else 0 end, 'W' || number,
        case number when 1003 then 'Ewa Żuk' end, case number when 1004 then '+48 601-202-303' end
      from generate_series(1001, 1007) number`)
  const year = { branchId: branch, start: '2025-01-01T00:00:00.000Z', end: '2025-12-31T23:59:59.999Z' }
  const everything = { status: 'all', employee: 'all', page: 0 } as const
  const search = async (text: string) =>
    numbersOf((await readHistory(year, { ...everything, search: text }, signal)).orders)
  // The page is gathered from several pieces and must still run from the newest to the oldest
  // without gaps.
  expect(await search('100')).toEqual([1007, 1006, 1005, 1004, 1003, 1002, 1001])
  expect(await search('w1001')).toEqual([1001])
  expect(await search('1002')).toEqual([1002])
  // The deposit belongs to the sum: 1007 / 10 + 0.5 = 101.2.
  expect(await search('101,2')).toEqual([1007])
  expect(await search('żuk')).toEqual([1003])
  expect(await search('601 202 303')).toEqual([1004])
  expect(await search('202-3')).toEqual([1004])
  // Added up over all pieces, so an order lost or counted twice at a border would change the 7.
  expect(await countHistory(year, everything, signal)).toMatchObject({ totalCount: 7, printedCount: 7 })
})
