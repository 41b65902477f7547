/*
 * Turns sums and orders into the figures that the history's tabs show. What readSums has merged
 * goes through summarise, whose payment breakdown paymentRows then puts in order;
 * summariseDiscounts works from whole orders and groups them itself. Sorting is done on new
 * arrays, so the inputs stay as they were.
 */
import { groupBy } from '@/core/groupBy'
import { round2 } from '@/core/money'
import { translate } from '@/core/texts'
import type { HistoryOrder } from '../records'
import type { SoldPart } from './readSums'

const MOST_PRODUCTS = 5

/**
 * Rounds once, after adding, and gives 0 for an empty list.
 */
const sum = <Entry>(entries: readonly Entry[], amount: (entry: Entry) => number) =>
  round2(entries.reduce((total, entry) => total + amount(entry), 0))

const groups = <Entry>(entries: readonly Entry[], nameOf: (entry: Entry) => string) => [...groupBy(entries, nameOf)]

const byRevenue = (one: { revenue: number }, other: { revenue: number }) => other.revenue - one.revenue
const byAmount = (one: { amount: number }, other: { amount: number }) => other.amount - one.amount

/** What was sold, by whom, when and of what. */
export function summarise(parts: readonly SoldPart[]) {
  const of = (wanted: SoldPart['part']) => parts.filter(({ part }) => part === wanted)
  const payments = of('payment')
  // Both totals come from the payment parts alone. The seller and hour parts hold the same orders
  // again, so adding them too would count an order more than once.
  const totalSales = sum(payments, ({ revenue }) => revenue)
  const totalOrders = sum(payments, ({ orders }) => orders)
  const printedReceipts = of('printed').find(({ name }) => name === 'true')?.orders ?? 0
  // Sellers are grouped by the name shown, so all without a name share one row, as do two ids with
  // the same name. With no orders the average is 0 instead of a division by zero.
  return {
    totalSales,
    totalOrders,
    avgOrderValue: totalOrders > 0 ? totalSales / totalOrders : 0,
    paymentBreakdown: new Map(payments.map(({ name, orders, revenue }) => [name, { orders, revenue }])),
    printedReceipts,
    unprintedReceipts: totalOrders - printedReceipts,
    topProducts: of('product').sort(byRevenue).slice(0, MOST_PRODUCTS),
    hourlyData: Object.fromEntries(of('hour').map(({ name, revenue }) => [name, revenue])),
    topStaff: groups(of('seller'), ({ name }) => name || translate('posHistory.unknownSeller'))
      .map(([name, sold]) => ({
        name,
        orders: sum(sold, ({ orders }) => orders),
        revenue: sum(sold, ({ revenue }) => revenue),
      }))
      .sort(byRevenue),
  }
}
export type HistorySummary = ReturnType<typeof summarise>

/** What was taken off, by whom and for what reason. */
export function summariseDiscounts(orders: readonly HistoryOrder[]) {
  const discount = (order: HistoryOrder) => order.discount_amount
  // A group has at least one order, so reading its first one for type and value is sound.
  return {
    totalDiscountAmount: sum(orders, discount),
    discountStaffList: groups(orders, ({ creator_name }) => creator_name ?? translate('posHistory.unknownSeller'))
      .map(([name, sold]) => ({ name, amount: sum(sold, discount), orders: sold }))
      .sort(byAmount),
    discountNameList: groups(orders, ({ discount_name }) => discount_name || translate('posHistory.byHand'))
      .map(([name, sold]) => ({
        name,
        type: sold[0]!.discount_type ?? 'unknown',
        value: sold[0]!.discount_value,
        count: sold.length,
        amount: sum(sold, discount),
      }))
      .sort(byAmount),
  }
}

/** The branch's own methods first, in their order, and last what nobody has named. */
export function paymentRows(breakdown: HistorySummary['paymentBreakdown'], methods: readonly { code: string }[]) {
  // A Set keeps the place of the first insertion, so a code found in both stays where the branch
  // has it.
  const codes = new Set([...methods.map(({ code }) => code), ...breakdown.keys()])
  // Taking the code out and adding it again moves it to the end, even if the branch lists it.
  if (codes.delete('unknown')) codes.add('unknown')
  return [...codes].flatMap((code) => {
    const paid = breakdown.get(code)
    return paid ? [{ code, ...paid }] : []
  })
}
