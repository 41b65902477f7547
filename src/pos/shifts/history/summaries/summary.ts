import { formatClock } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { translate } from '@/core/texts'
import type { StatusFilter } from '../list/readOrders'
import { type HistoryOrder, orderValue } from '../records'

interface Takings {
  orders: number
  revenue: number
}

export interface HistorySummary {
  totalSales: number
  totalOrders: number
  avgOrderValue: number
  paymentBreakdown: Map<string, Takings>
  printedReceipts: number
  unprintedReceipts: number
  topProducts: { name: string; quantity: number; revenue: number }[]
  /** by the hour of the day, as the device's clock has it */
  hourlyData: Record<string, number>
  topStaff: ({ name: string } & Takings)[]
  discountOrders: HistoryOrder[]
  totalDiscountAmount: number
  discountStaffList: { name: string; amount: number; orders: HistoryOrder[] }[]
  discountNameList: { name: string; type: string; value: number | null; count: number; amount: number }[]
}

const MOST_PRODUCTS = 5

const sum = <Entry>(entries: readonly Entry[], amount: (entry: Entry) => number) =>
  entries.reduce((total, entry) => total + amount(entry), 0)

const groups = <Entry>(entries: readonly Entry[], nameOf: (entry: Entry) => string) => [...groupBy(entries, nameOf)]

const takings = (orders: HistoryOrder[]): Takings => ({ orders: orders.length, revenue: sum(orders, orderValue) })
const seller = ({ creator_name }: HistoryOrder) => creator_name ?? translate('posHistory.unknownSeller')

/** What was sold. Voided orders are summed up only by themselves, where somebody asked for them. */
export const soldOf = (orders: readonly HistoryOrder[], status: StatusFilter) =>
  status === 'voided' ? orders : orders.filter(({ is_voided }) => !is_voided)

export function summarise(orders: readonly HistoryOrder[]): HistorySummary {
  const totalSales = sum(orders, orderValue)
  const printedReceipts = orders.filter(({ receipt_number }) => receipt_number).length
  const discountOrders = orders.filter(({ discount_amount }) => discount_amount > 0)
  const discount = (order: HistoryOrder) => order.discount_amount
  return {
    totalSales,
    totalOrders: orders.length,
    avgOrderValue: orders.length > 0 ? totalSales / orders.length : 0,
    paymentBreakdown: new Map(
      groups(orders, ({ payment_method }) => payment_method || 'unknown').map(([code, paid]) => [code, takings(paid)]),
    ),
    printedReceipts,
    unprintedReceipts: orders.length - printedReceipts,
    topProducts: groups(
      orders.flatMap(({ items }) => items),
      ({ product_name }) => product_name,
    )
      .map(([name, items]) => ({
        name,
        quantity: sum(items, (item) => item.quantity),
        revenue: sum(items, (item) => item.total_price),
      }))
      .sort((one, other) => other.revenue - one.revenue)
      .slice(0, MOST_PRODUCTS),
    hourlyData: Object.fromEntries(
      groups(orders, ({ created_at }) => String(Number(formatClock(created_at).slice(0, 2)))).map(([hour, sold]) => [
        hour,
        sum(sold, orderValue),
      ]),
    ),
    topStaff: groups(orders, seller)
      .map(([name, sold]) => ({ name, ...takings(sold) }))
      .sort((one, other) => other.revenue - one.revenue),
    discountOrders,
    totalDiscountAmount: sum(discountOrders, discount),
    discountStaffList: groups(discountOrders, seller)
      .map(([name, sold]) => ({ name, amount: sum(sold, discount), orders: sold }))
      .sort((one, other) => other.amount - one.amount),
    discountNameList: groups(discountOrders, ({ discount_name }) => discount_name || translate('posHistory.byHand'))
      .map(([name, sold]) => ({
        name,
        type: sold[0]!.discount_type ?? 'unknown',
        value: sold[0]!.discount_value,
        count: sold.length,
        amount: sum(sold, discount),
      }))
      .sort((one, other) => other.amount - one.amount),
  }
}

/** The branch's own methods first, in their order, and last what nobody has named. */
export function paymentRows(breakdown: HistorySummary['paymentBreakdown'], methods: readonly { code: string }[]) {
  const codes = new Set([...methods.map(({ code }) => code), ...breakdown.keys()])
  if (codes.delete('unknown')) codes.add('unknown')
  return [...codes].flatMap((code) => {
    const paid = breakdown.get(code)
    return paid ? [{ code, ...paid }] : []
  })
}
