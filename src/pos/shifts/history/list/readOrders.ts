import { backendClient } from '@/core/client/backendClient'
import { DELIVERY_PLATFORMS } from '@/core/constants'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import {
  addonColumns,
  CONFIRMED_BY_HAND,
  depositColumns,
  type HistoryItem,
  type HistoryOrder,
  itemColumns,
  orderColumns,
  type OrderInvoice,
} from '../records'

export const PAGE_SIZE = 50

export const STATUSES = ['all', 'printed', 'not_printed', 'voided'] as const
export type StatusFilter = (typeof STATUSES)[number]

/** Whose orders, where and when; instants in ISO 8601, both included. */
export interface Scope {
  branchId: string
  start: string
  end: string
}

/** One page of the orders that the filters let through and that have what was searched for. */
export interface HistoryList {
  orders: HistoryOrder[]
  /** how many there are on all pages; unknown as long as there are more than were looked through */
  foundCount: number | null
}

export interface HistoryCounts {
  /** names of whoever sold something in the period */
  sellers: ReadonlyMap<string, string | null>
  /** of those that the filters let through */
  totalCount: number
  discountedCount: number
  printedCount: number
  unprintedCount: number
  voidedCount: number
}

export interface Wanted {
  status: StatusFilter
  /** who sold it, or "all" */
  employee: string
  /** what a cashier remembers of an order: its number, receipt, dishes, payment, sum, platform or buyer */
  search: string
  page: number
}

/** nobody in particular sold it */
export const EVERYBODY = 'all'

export const asked = ({ branchId, start }: Scope, { status, employee }: Pick<Wanted, 'status' | 'employee'>) => ({
  p_branch_id: branchId,
  p_from: start,
  p_status: status,
  p_employee: employee === EVERYBODY ? null : employee,
})

export const momentAfter = (instant: string) => new Date(Date.parse(instant) + 1).toISOString()

/** The payments and platforms whose names, as the list shows them, have the text. */
const codesNamed = (text: string): string[] => {
  const names = [
    ...(['cash', 'card', 'mixed'] as const).map((code) => [code, translate(`posHistory.${code}`)] as const),
    ...DELIVERY_PLATFORMS.map(({ source, name }) => [source, name] as const),
  ]
  const wanted = text.toLowerCase()
  return text ? names.filter(([, name]) => name.toLowerCase().includes(wanted)).map(([code]) => code) : []
}

async function findBefore(
  before: string,
  scope: Scope,
  wanted: Omit<Wanted, 'page'>,
  rows: { offset: number; limit: number; isDiscounted: boolean },
  signal: AbortSignal,
) {
  const [found] = await fetchRows(
    backendClient
      .call('find_pos_orders', {
        ...asked(scope, wanted),
        p_before: before,
        p_text: wanted.search,
        p_codes: codesNamed(wanted.search),
        p_offset: rows.offset,
        p_limit: rows.limit,
        p_discounted: rows.isDiscounted,
      })
      .signal(signal),
  )
  return found!
}

/** Which orders stand on a page. A long period is looked through piece by piece, until the page is full. */
async function find(scope: Scope, wanted: Wanted, signal: AbortSignal, pageSize = PAGE_SIZE, isDiscounted = false) {
  const ids: string[] = []
  let before: string | null = momentAfter(scope.end)
  let passed = 0
  while (before) {
    const rows = { offset: Math.max(0, wanted.page * pageSize - passed), limit: pageSize - ids.length, isDiscounted }
    const { order_ids, found_count, read_from } = await findBefore(before, scope, wanted, rows, signal)
    ids.push(...order_ids)
    before = read_from
    if (found_count === null || (before && ids.length === pageSize)) return { ids, foundCount: null }
    passed += found_count
  }
  return { ids, foundCount: passed }
}

const readRows = (ids: readonly string[], signal: AbortSignal) =>
  fetchRows(
    backendClient
      .from('pos_orders')
      .select([
        ...orderColumns,
        'customer_name',
        {
          pos_order_items: [
            ...itemColumns,
            { pos_order_item_addons: [...addonColumns], pos_order_item_deposits: [...depositColumns] },
          ],
          pos_order_receipts: ['receipt_number'],
        },
      ])
      .in('id', ids)
      .nested('pos_order_items', (item) => item.order('id'))
      .order('created_at', 'desc')
      .order('id')
      .signal(signal),
  )

type FoundOrder = Awaited<ReturnType<typeof readRows>>[number]

/** Names of whoever sold something; unknown when they cannot be read. */
export async function readSellers(ids: readonly string[]): Promise<Map<string, string | null>> {
  if (ids.length === 0) return new Map()
  const { data } = await backendClient.from('profiles').select(['id', 'full_name']).in('id', ids)
  return new Map(data?.map(({ id, full_name }) => [id, full_name]))
}

/** VAT rates of the variants to which lines without a rate refer; unknown when they cannot be read. */
async function readRates(orders: readonly FoundOrder[]): Promise<Map<string, HistoryItem['vat_rate']>> {
  const items = orders.flatMap(({ pos_order_items }) => pos_order_items)
  const variants = new Set(items.flatMap(({ variant_id, vat_rate }) => (vat_rate === null && variant_id) || []))
  if (variants.size === 0) return new Map()
  const rated = await fetchAllPages((from, to) =>
    backendClient
      .from('pos_product_variants')
      .select(['id', 'vat_rate'])
      .in('id', [...variants])
      .order('id')
      .range(from, to),
  ).catch(() => [])
  return new Map(rated.map(({ id, vat_rate }) => [id, vat_rate]))
}

function toHistoryOrder(
  { pos_order_items, pos_order_receipts: receipts, ...order }: FoundOrder,
  sellers: Awaited<ReturnType<typeof readSellers>>,
  rates: Awaited<ReturnType<typeof readRates>>,
): HistoryOrder {
  return {
    ...order,
    creator_name: sellers.get(order.created_by ?? '') ?? null,
    rebooker_name: sellers.get(order.rebooked_by ?? '') ?? null,
    customer_nip: order.contractor_nip || null,
    customer_name: order.contractor_name || null,
    guest_name: order.customer_name,
    is_confirmed_by_hand: receipts.some(({ receipt_number }) => receipt_number === CONFIRMED_BY_HAND),
    items: pos_order_items.map(({ pos_order_item_addons, pos_order_item_deposits, ...item }) => ({
      ...item,
      vat_rate: item.vat_rate ?? rates.get(item.variant_id ?? '') ?? null,
      addons: pos_order_item_addons,
      deposits: pos_order_item_deposits,
    })),
  }
}

async function readOrders(ids: readonly string[], signal: AbortSignal): Promise<HistoryOrder[]> {
  if (ids.length === 0) return []
  const rows = await readRows(ids, signal)
  const sellers = new Set(rows.flatMap(({ created_by, rebooked_by }) => [created_by ?? [], rebooked_by ?? []].flat()))
  const [names, rates] = await Promise.all([readSellers([...sellers]), readRates(rows)])
  const orders = new Map(rows.map((order) => [order.id, toHistoryOrder(order, names, rates)]))
  return ids.flatMap((id) => orders.get(id) ?? [])
}

export async function readHistory(scope: Scope, wanted: Wanted, signal: AbortSignal): Promise<HistoryList> {
  const { ids, foundCount } = await find(scope, wanted, signal)
  return { orders: await readOrders(ids, signal), foundCount }
}

async function countBefore(
  before: string,
  scope: Scope,
  filters: Pick<Wanted, 'status' | 'employee'>,
  signal: AbortSignal,
) {
  const [counted] = await fetchRows(
    backendClient.call('count_pos_orders', { ...asked(scope, filters), p_before: before }).signal(signal),
  )
  return counted!
}

/** How many orders of each kind the period has, counted piece by piece where it is long. */
export async function countHistory(
  scope: Scope,
  filters: Pick<Wanted, 'status' | 'employee'>,
  signal: AbortSignal,
): Promise<HistoryCounts> {
  const counts = { totalCount: 0, discountedCount: 0, printedCount: 0, unprintedCount: 0, voidedCount: 0 }
  const sellers = new Set<string>()
  let before: string | null = momentAfter(scope.end)
  while (before) {
    const counted = await countBefore(before, scope, filters, signal)
    counts.totalCount += counted.listed_count
    counts.discountedCount += counted.discounted_count
    counts.printedCount += counted.printed_count
    counts.unprintedCount += counted.unprinted_count
    counts.voidedCount += counted.voided_count
    for (const seller of counted.seller_ids) sellers.add(seller)
    before = counted.read_from
  }
  return { ...counts, sellers: await readSellers([...sellers]) }
}

const MANY = 1000

/** All discounted sales that the filters let through. */
export async function readDiscounted(
  scope: Scope,
  filters: Pick<Wanted, 'status' | 'employee'>,
  signal: AbortSignal,
): Promise<HistoryOrder[]> {
  const pages: HistoryOrder[][] = []
  do {
    const { ids } = await find(scope, { ...filters, search: '', page: pages.length }, signal, MANY, true)
    pages.push(await readOrders(ids, signal))
  } while (pages.at(-1)!.length === MANY)
  return pages.flat()
}

export const readPaymentMethods = (branchId: string) =>
  fetchRows(
    backendClient
      .from('pos_payment_methods')
      .select(['id', 'code', 'name', 'icon', 'is_active'])
      .eq('branch_id', branchId)
      .eq('is_active', true)
      .order('display_order'),
  )

/** The orders' sales invoices, by order. */
export async function readInvoices(orderIds: readonly string[]): Promise<ReadonlyMap<string, OrderInvoice>> {
  const invoices = await fetchAllPages((from, to) =>
    backendClient
      .from('invoices')
      .select(['id', 'pos_order_id', 'invoice_number'])
      .in('pos_order_id', orderIds)
      .order('id')
      .range(from, to),
  )
  return new Map(
    invoices.map(({ id, pos_order_id, invoice_number }) => [
      pos_order_id!,
      { invoiceId: id, invoiceNumber: invoice_number },
    ]),
  )
}
