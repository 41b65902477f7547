import { monthAfter } from '@/core/dates'
import { round2 } from '@/core/money'
import { changeSince } from '../shared/percent'

/** With and without VAT. */
export interface Amounts {
  total_amount: number
  total_amount_net: number
}
export interface BranchSales extends Amounts {
  branch_id: string
  order_count: number
}
export interface MonthSales extends BranchSales {
  month: string
}

interface Place {
  id: string
  name: string
}

const nothing = { total_amount: 0, total_amount_net: 0, order_count: 0 }

const per = ({ total_amount, total_amount_net, order_count }: Omit<BranchSales, 'branch_id'>): Amounts =>
  order_count > 0
    ? { total_amount: total_amount / order_count, total_amount_net: total_amount_net / order_count }
    : nothing

/** Only branches that have ever sold something stand in the trends. */
export function listedBranches(branches: readonly Place[], months: readonly MonthSales[]): Place[] {
  const known = new Set(months.map(({ branch_id }) => branch_id))
  return branches.filter(({ id }) => known.has(id))
}

/**
 * Today beside a month of each branch, and that month against what was sold a year before: in the whole month or, while it goes
 * on, up to the same day. What has not been read is unknown.
 */
export const branchMonths = (
  branches: readonly Place[],
  month: string,
  months: readonly MonthSales[],
  today: readonly BranchSales[] | undefined,
  yearBefore: readonly BranchSales[] | undefined,
) =>
  branches.map(({ id, name }) => {
    const of = (rows: readonly BranchSales[]) => rows.find(({ branch_id }) => branch_id === id) ?? nothing
    const sold = of(months.filter((row) => row.month === month))
    const before = yearBefore && of(yearBefore).total_amount
    const now = today && of(today)
    return {
      branchId: id,
      branchName: name,
      today: now,
      todayAverage: now && per(now),
      month: sold,
      monthAverage: per(sold),
      change: before === undefined ? null : (changeSince(before, sold.total_amount) ?? 0),
    }
  })
export type BranchMonth = ReturnType<typeof branchMonths>[number]

/** A branch's takings by calendar month in this year and the two before; it has none in months to come, nor before it opened. */
export function threeYears(branchId: string, months: readonly MonthSales[], now: string) {
  const year = Number(now.slice(0, 4))
  const own = months.filter(({ branch_id }) => branch_id === branchId)
  const first = own.reduce((earliest, { month }) => (month < earliest ? month : earliest), now)
  return Array.from({ length: 12 }, (_, place) => {
    const inYear = (offset: number) => {
      const month = `${year - offset}-${String(place + 1).padStart(2, '0')}`
      if (month < first || month > now) return null
      return own.find((row) => row.month === month)?.total_amount ?? 0
    }
    return {
      month: `${year}-${String(place + 1).padStart(2, '0')}`,
      thisYear: inYear(0),
      lastYear: inYear(1),
      twoYearsAgo: inYear(2),
    }
  })
}

/** The last twelve months, newest first: what each branch sold, in its order, and all of them together. */
export const lastTwelveMonths = (branches: readonly Place[], months: readonly MonthSales[], now: string) =>
  Array.from({ length: 12 }, (_, place) => {
    const month = monthAfter(now, -place)
    const sold: Amounts[] = branches.map(
      ({ id }) => months.find((row) => row.branch_id === id && row.month === month) ?? nothing,
    )
    const sum = (key: keyof Amounts) => round2(sold.reduce((total, amounts) => total + amounts[key], 0))
    return { month, sold, total: { total_amount: sum('total_amount'), total_amount_net: sum('total_amount_net') } }
  })
