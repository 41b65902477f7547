/*
 * Sums, groups and labels discounts for the report, without reading or changing anything outside
 * its arguments. The same sum serves employee rows and single bills, as both carry a discount
 * amount.
 */
import { groupBy } from '@/core/groupBy'
import { toPolishDay } from '@/core/dates'
import { round2 } from '@/core/money'
import type { TextKey } from '@/core/texts'
import { formatMoney, formatNumber } from '@/core/ui'
import type { DiscountedOrder, GivenDiscounts } from './useDiscounts'

/**
 * Rounds once, after adding, so that 0.1 + 0.2 gives 0.3 and not a long fraction. An empty list
 * gives 0.
 */
export const sumOf = (given: readonly { discount_amount: number }[]): number =>
  round2(given.reduce((sum, { discount_amount }) => sum + discount_amount, 0))

export const countOf = (given: readonly GivenDiscounts[]): number =>
  given.reduce((sum, { order_count }) => sum + order_count, 0)

/** Branches and within them employees, those with the largest discounts first. */
export const groupByBranch = (given: readonly GivenDiscounts[]) =>
  [...groupBy(given, ({ branch_id }) => branch_id)]
    .map(([branchId, employees]) => ({
      branchId,
      employees: employees.toSorted((one, other) => other.discount_amount - one.discount_amount),
      total: sumOf(employees),
      orders: countOf(employees),
    }))
    .sort((one, other) => other.total - one.total)

/** By days in Poland, in the order of the bills. */
export const groupOrdersByDay = (orders: readonly DiscountedOrder[]) =>
  [...groupBy(orders, ({ created_at }) => toPolishDay(created_at))].map(([date, its]) => ({ date, orders: its }))

/** Why a bill cost less, in the shortest words. */
export function formatDiscountLabel(
  {
    discount_name,
    discount_type,
    discount_value,
  }: Pick<DiscountedOrder, 'discount_name' | 'discount_type' | 'discount_value'>,
  t: (key: TextKey, values?: Record<string, string>) => string,
): string {
  // A name given to the discount wins over its type and value.
  if (discount_name) return discount_name
  // The checks are against null, so a value of 0 still gets its own label. A value of 10 reads as
  // 10% here and as an amount of money in the next case.
  if (discount_value !== null && discount_type === 'percentage') return `${formatNumber(discount_value)}%`
  if (discount_value !== null && discount_type === 'fixed') return formatMoney(discount_value)
  if (discount_value !== null && discount_type === 'final_price')
    return t('discountReport.finalPrice', { amount: formatMoney(discount_value) })
  // Reached when there is no value or the type is none of the three above.
  return t('discountReport.discount')
}
