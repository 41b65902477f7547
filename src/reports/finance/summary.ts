import { round2 } from '@/core/money'
import { formatMoney, formatNumber, formatWhole } from '@/core/ui'
import { formatPercent } from '../shared/percent'

/** Which revenue counts: close-of-day reports, sales invoices, sales at the till. */
export interface FinanceSourceSettings {
  dr: boolean
  inv: boolean
  pos: boolean
}

export interface Category {
  key: string
  name: string
  total: number
}

export interface BranchFinanceSummary {
  branchId: string
  branchName: string
  dailyReportsRevenue: number
  /** how much of it the tills have sold: counted once where both sources count */
  reportedPosRevenue: number
  invoicesRevenue: number
  posRevenue: number
  salaries: number
  expensesByCategory: Category[]
  expensesTotal: number
}

type Figures = Pick<
  BranchFinanceSummary,
  'dailyReportsRevenue' | 'reportedPosRevenue' | 'invoicesRevenue' | 'posRevenue' | 'salaries' | 'expensesTotal'
>

const sumOf = (amounts: readonly number[]) => round2(amounts.reduce((sum, amount) => sum + amount, 0))

/** What each source brings. Where the tills count, a close-of-day report adds only what they have not sold. */
export const revenueBySource = (
  { dailyReportsRevenue, reportedPosRevenue, invoicesRevenue, posRevenue }: Figures,
  { pos }: FinanceSourceSettings,
): Record<keyof FinanceSourceSettings, number> => ({
  dr: pos ? round2(dailyReportsRevenue - reportedPosRevenue) : dailyReportsRevenue,
  inv: invoicesRevenue,
  pos: posRevenue,
})

/** Revenue, costs and what is left of it, by the sources that count. */
export function resultOf(figures: Figures, sources: FinanceSourceSettings) {
  const amounts = revenueBySource(figures, sources)
  const revenue = sumOf([sources.dr && amounts.dr, sources.inv && amounts.inv, sources.pos && amounts.pos].map(Number))
  const { salaries, expensesTotal } = figures
  const costs = round2(salaries + expensesTotal)
  return { revenue, costs, profit: round2(revenue - costs), salaries, expensesTotal }
}

const keys = [
  'dailyReportsRevenue',
  'reportedPosRevenue',
  'invoicesRevenue',
  'posRevenue',
  'salaries',
  'expensesTotal',
] as const

export const totalOf = (summaries: readonly Figures[]): Figures =>
  Object.fromEntries(keys.map((key) => [key, sumOf(summaries.map((summary) => summary[key]))])) as unknown as Figures

const SHOWN_AS_MULTIPLE = 1.05

/** "2,5" and "12" */
const formatMultiplier = (ratio: number): string =>
  ratio < 9.95 ? formatNumber(Math.round(ratio * 10) / 10) : formatWhole(Math.round(ratio))

/** "45,7%", "×2,5", or "—" without any revenue. */
export function formatRevenueShare(amount: number, revenue: number): string {
  if (revenue <= 0) return '—'
  const ratio = amount / revenue
  return ratio < SHOWN_AS_MULTIPLE ? formatPercent(ratio * 100) : `×${formatMultiplier(ratio)}`
}

/** Why expenses above the revenue should be looked at; nothing where they are not. */
export function expenseWarning(expenses: number, revenue: number) {
  if (expenses <= 0 || expenses < SHOWN_AS_MULTIPLE * revenue) return null
  if (revenue > 0) return { kind: 'above', times: formatMultiplier(expenses / revenue) } as const
  const amounts = { expenses: formatMoney(expenses), revenue: formatMoney(revenue) }
  return { kind: revenue < 0 ? 'negative' : 'none', ...amounts } as const
}
