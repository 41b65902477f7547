import { groupBy } from '@/core/groupBy'
import { round2 } from '@/core/money'
import { hoursFrom, paidBy, payOf } from '../hoursOf'

export type PaidEntry = Parameters<typeof payOf>[0] & {
  user_id: string
  user_name: string | null
  clock_in: string
  payment_method: string | null
}

/** What work comes to; hours to two places, money to the grosz. */
export type Earnings = {
  total_hours: number
  base_earnings: number
  bonus_total: number
  total_earnings: number
  /** With bonuses, of the hours that are paid by the hour; 0 without any. */
  average_hourly_rate: number
  payment_methods: { cash: number; transfer: number; other: number }
}
/** `month` is "2026-06". */
export type MonthlyEarnings = Earnings & { month: string }
export type EmployeeEarnings = Earnings & {
  user_id: string
  user_name: string | null
  monthly_summaries: MonthlyEarnings[]
}

/** Every entry is rounded on its own, as lists show it and registers pay it. Minutes are summed before they are rounded. */
export function sumOf(entries: readonly PaidEntry[]): Earnings {
  const sums = { minutes: 0, base: 0, bonus: 0, cash: 0, transfer: 0, other: 0 }
  const hourly = { minutes: 0, total: 0 }
  for (const entry of entries) {
    const { base, bonus, total } = payOf(entry)
    sums.minutes += entry.worked_minutes ?? 0
    sums.base += base
    sums.bonus += bonus
    sums[paidBy(entry.payment_method) ?? 'other'] += total
    if (entry.hourly_rate !== null) {
      hourly.minutes += entry.worked_minutes ?? 0
      hourly.total += total
    }
  }
  return {
    total_hours: hoursFrom(sums.minutes),
    base_earnings: round2(sums.base),
    bonus_total: round2(sums.bonus),
    total_earnings: round2(sums.base + sums.bonus),
    average_hourly_rate: hourly.minutes && round2((hourly.total * 60) / hourly.minutes),
    payment_methods: { cash: round2(sums.cash), transfer: round2(sums.transfer), other: round2(sums.other) },
  }
}

const counts = ({ total_hours, total_earnings }: Earnings) => total_hours > 0 || total_earnings !== 0

function byMonth(entries: readonly PaidEntry[]): MonthlyEarnings[] {
  const months = groupBy(entries, ({ clock_in }) => clock_in.slice(0, 7))
  return [...months]
    .map(([month, own]) => ({ month, ...sumOf(own) }))
    .filter(counts)
    .toSorted((one, other) => (one.month < other.month ? -1 : 1))
}

const names = new Intl.Collator('pl')

/** What everybody has earned, by name. Who has neither hours nor a bonus yet is left out. */
export const earningsByEmployee = (entries: readonly PaidEntry[]): EmployeeEarnings[] =>
  [...groupBy(entries, ({ user_id }) => user_id)]
    .map(([user_id, own]) => ({
      user_id,
      user_name: own[0]!.user_name,
      monthly_summaries: byMonth(own),
      ...sumOf(own),
    }))
    .filter(counts)
    .toSorted((one, other) => names.compare(one.user_name ?? '', other.user_name ?? ''))

/** All employees together, month by month; nothing as long as nobody has worked in more than one. */
export const monthlyBreakdown = (entries: readonly PaidEntry[], employees: readonly EmployeeEarnings[]) =>
  employees.some(({ monthly_summaries }) => monthly_summaries.length > 1) ? byMonth(entries) : []
