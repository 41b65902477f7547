import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchRows } from '@/core/queries'
import {
  addonColumns,
  depositColumns,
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
  organizationId: string
  branchId: string
  start: string
  end: string
}

export interface HistoryList {
  orders: HistoryOrder[]
  totalCount: number
  printedCount: number
  unprintedCount: number
  voidedCount: number
  /** of those that the filters let through */
  discountedCount: number
}

const table = () => backendClient.from('pos_orders')

interface Wanted {
  status: StatusFilter
  /** who sold it, or "all" */
  employee: string
  page: number | 'all'
}

/** What a filter lets through, for lists and counts alike. */
function narrow<Asked extends ReturnType<typeof read> | ReturnType<ReturnType<typeof table>['count']>>(
  asked: Asked,
  { organizationId, branchId, start, end }: Scope,
  status: StatusFilter,
): Asked {
  const within = asked
    .eq('organization_id', organizationId)
    .eq('branch_id', branchId)
    .gte('created_at', start)
    .lte('created_at', end)
  const narrowed = {
    all: () => within,
    printed: () => within.notNull('receipt_number').eq('is_voided', false),
    not_printed: () => within.is('receipt_number', null).gt('total_amount', 0).eq('is_voided', false),
    voided: () => within.eq('is_voided', true),
  }
  return narrowed[status]() as Asked
}

const read = () =>
  table().select([
    ...orderColumns,
    {
      pos_order_items: [
        ...itemColumns,
        { pos_order_item_addons: [...addonColumns], pos_order_item_deposits: [...depositColumns] },
      ],
    },
  ])

type FoundOrder = Awaited<ReturnType<typeof readPage>>['orders'][number]

async function readPage(scope: Scope, { status, employee, page }: Wanted, signal: AbortSignal) {
  const narrowed = narrow(read(), scope, status)
  const asked = (employee === 'all' ? narrowed : narrowed.eq('created_by', employee))
    .nested('pos_order_items', (item) => item.order('id'))
    .order('created_at', 'desc')
    .order('id')
    .signal(signal)
  if (page === 'all') {
    const orders = await fetchAllPages((from, to) => asked.range(from, to))
    return { orders, totalCount: orders.length }
  }
  const { data, count, error } = await asked.range(page * PAGE_SIZE, (page + 1) * PAGE_SIZE - 1).count()
  if (error) throw error
  return { orders: data, totalCount: count }
}

const count = (scope: Scope, status: StatusFilter) => narrow(table().count(), scope, status)

function countDiscounted(scope: Scope, { status, employee }: Wanted) {
  const discounted = count(scope, status).gt('discount_amount', 0)
  return employee === 'all' ? discounted : discounted.eq('created_by', employee)
}

const distinct = (ids: (string | null)[]) => [...new Set(ids.filter((id) => id !== null))]

/** Sellers' names and variants' VAT rates, which the orders only refer to; a failed read leaves them unknown. */
async function readNames(orders: readonly FoundOrder[]) {
  const people = distinct(orders.map(({ created_by }) => created_by))
  const variants = distinct(
    orders.flatMap(({ pos_order_items }) => pos_order_items.map(({ variant_id }) => variant_id)),
  )
  const [named, rated] = await Promise.all([
    people.length > 0 ? backendClient.from('profiles').select(['id', 'full_name']).in('id', people) : null,
    variants.length > 0
      ? fetchAllPages((from, to) =>
          backendClient
            .from('pos_product_variants')
            .select(['id', 'vat_rate'])
            .in('id', variants)
            .order('id')
            .range(from, to),
        ).catch(() => [])
      : [],
  ])
  return {
    sellers: new Map(named?.data?.map(({ id, full_name }) => [id, full_name])),
    rates: new Map(rated.map(({ id, vat_rate }) => [id, vat_rate])),
  }
}

function toHistoryOrder(
  { pos_order_items, ...order }: FoundOrder,
  { sellers, rates }: Awaited<ReturnType<typeof readNames>>,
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

/** One page of the orders, or all of them, and how many there are of each kind. */
export async function readHistory(scope: Scope, wanted: Wanted, signal: AbortSignal): Promise<HistoryList> {
  const counted = async (asked: ReturnType<typeof count>) => (await asked.signal(signal)).data ?? 0
  const [list, printedCount, unprintedCount, voidedCount, discountedCount] = await Promise.all([
    readPage(scope, wanted, signal).then(async ({ orders, totalCount }) => {
      const names = await readNames(orders)
      return { orders: orders.map((order) => toHistoryOrder(order, names)), totalCount }
    }),
    counted(count(scope, 'printed')),
    counted(count(scope, 'not_printed')),
    counted(count(scope, 'voided')),
    counted(countDiscounted(scope, wanted)),
  ])
  return { ...list, printedCount, unprintedCount, voidedCount, discountedCount }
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
