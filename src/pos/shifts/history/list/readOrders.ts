import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchRows } from '@/core/queries'
import {
  addonColumns,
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

export interface HistoryList {
  orders: HistoryOrder[]
  /** names of whoever sold something in the period */
  sellers: ReadonlyMap<string, string | null>
  /** of those that the filters let through, how many have what was searched for */
  foundCount: number
  totalCount: number
  printedCount: number
  unprintedCount: number
  voidedCount: number
  /** of those that the filters let through */
  discountedCount: number
}

export interface Wanted {
  status: StatusFilter
  /** who sold it, or "all" */
  employee: string
  /** what a cashier remembers of an order: its number, receipt, dishes, payment, sum, platform or buyer */
  search: string
  page: number
}

/** Which orders these are, and how many of each kind. */
async function find(
  { branchId, start, end }: Scope,
  { status, employee, search, page }: Wanted,
  signal: AbortSignal,
  pageSize = PAGE_SIZE,
) {
  const [found] = await fetchRows(
    backendClient
      .call('find_pos_orders', {
        p_branch_id: branchId,
        p_from: start,
        p_to: end,
        p_status: status,
        p_employee: employee === 'all' ? null : employee,
        p_text: search,
        p_offset: page * pageSize,
        p_limit: pageSize,
      })
      .signal(signal),
  )
  return found!
}

const readRows = (ids: readonly string[], signal: AbortSignal) =>
  fetchRows(
    backendClient
      .from('pos_orders')
      .select([
        ...orderColumns,
        {
          pos_order_items: [
            ...itemColumns,
            { pos_order_item_addons: [...addonColumns], pos_order_item_deposits: [...depositColumns] },
          ],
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
async function readSellers(ids: readonly string[]): Promise<Map<string, string | null>> {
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
  { pos_order_items, ...order }: FoundOrder,
  sellers: Awaited<ReturnType<typeof readSellers>>,
  rates: Awaited<ReturnType<typeof readRates>>,
): HistoryOrder {
  return {
    ...order,
    creator_name: sellers.get(order.created_by ?? '') ?? null,
    customer_nip: order.contractor_nip || null,
    customer_name: order.contractor_name || null,
    items: pos_order_items.map(({ pos_order_item_addons, pos_order_item_deposits, ...item }) => ({
      ...item,
      vat_rate: item.vat_rate ?? rates.get(item.variant_id ?? '') ?? null,
      addons: pos_order_item_addons,
      deposits: pos_order_item_deposits,
    })),
  }
}

/** The orders that were found, and who sold in the period. */
async function readOrders({ order_ids, seller_ids }: Awaited<ReturnType<typeof find>>, signal: AbortSignal) {
  const [rows, sellers] = await Promise.all([
    order_ids.length > 0 ? readRows(order_ids, signal) : [],
    readSellers(seller_ids),
  ])
  const rates = await readRates(rows)
  return { orders: rows.map((order) => toHistoryOrder(order, sellers, rates)), sellers }
}

/** One page of the orders, and how many there are of each kind. */
export async function readHistory(scope: Scope, wanted: Wanted, signal: AbortSignal): Promise<HistoryList> {
  const found = await find(scope, wanted, signal)
  return {
    ...(await readOrders(found, signal)),
    foundCount: found.found_count,
    totalCount: found.listed_count,
    printedCount: found.printed_count,
    unprintedCount: found.unprinted_count,
    voidedCount: found.voided_count,
    discountedCount: found.discounted_count,
  }
}

const MANY = 1000

/** All orders that the filters let through, for sums. */
export async function readAllOrders(
  scope: Scope,
  filters: Pick<Wanted, 'status' | 'employee'>,
  signal: AbortSignal,
): Promise<HistoryOrder[]> {
  const pages: HistoryOrder[][] = []
  let found: Awaited<ReturnType<typeof find>>
  do {
    found = await find(scope, { ...filters, search: '', page: pages.length }, signal, MANY)
    pages.push((await readOrders(found, signal)).orders)
  } while (found.order_ids.length === MANY)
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
