/*
 * Builds one summary per branch out of monthly reads. The months are fetched in turn and their
 * rows gathered by branch; then each branch's amounts and expense categories are added up and
 * rounded. Rows of branches that were not asked for are dropped, and so are branches that are not
 * active and have no figures.
 */
import { backendClient } from '@/core/client/backendClient'
import { lastDayOf, monthAfter } from '@/core/dates'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'
import type { BranchFinanceSummary } from './summary'

/**
 * Merges the shape of this column into the schema's types; it adds no check at run time.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'get_branch_revenue_summary.expenses_by_category': Record<string, { name: string | null; total: number }>
  }
}

const readMonth = (organizationId: string, month: string) =>
  fetchRows(
    backendClient.call('get_branch_revenue_summary', {
      p_org_id: organizationId,
      p_month_start: `${month}-01`,
      p_month_end: lastDayOf(month),
    }),
  )
type Found = Awaited<ReturnType<typeof readMonth>>[number]

/** A summary of the branches that are asked for, in the backend's order, of whole months. Closed ones stand in it while they had any. */
export async function loadBranchFinanceSummary(
  organizationId: string,
  branches: readonly { id: string; name: string; status: string }[],
  from: string,
  to: string,
  nameless: string,
): Promise<BranchFinanceSummary[]> {
  // A map keeps the order in which keys were first added, so the result follows the rows of the
  // earliest month in which a branch appears. If `from` is after `to`, nothing is read and the
  // result is empty.
  const found = new Map<string, Found[]>()
  // one by one: on the embedded database all tills wait meanwhile
  for (let month = from; month <= to; month = monthAfter(month, 1)) {
    for (const row of await readMonth(organizationId, month))
      found.set(row.branch_id, [...(found.get(row.branch_id) ?? []), row])
  }
  return [...found].flatMap(([branchId, parts]) => {
    const branch = branches.find(({ id }) => id === branchId)
    if (!branch) return []
    // Rounds once, after all months are added.
    const sum = (amount: (part: Found) => number) => round2(parts.reduce((total, part) => total + amount(part), 0))
    const categories = new Map<string, { name: string; total: number }>()
    for (const { expenses_by_category } of parts)
      for (const [key, { name, total }] of Object.entries(expenses_by_category)) {
        // A category's earlier months, or 0 at its first: 10.10 and then 5.25 make 15.35.
        const before = categories.get(key)?.total ?? 0
        // The name comes from the latest month read, with `nameless` in place of a null or empty
        // one.
        categories.set(key, { name: name || nameless, total: round2(before + total) })
      }
    // Largest total first.
    const expensesByCategory = [...categories]
      .map(([key, category]) => ({ key, ...category }))
      .sort((one, other) => other.total - one.total)
    const summary = {
      branchId,
      branchName: branch.name,
      dailyReportsRevenue: sum((part) => part.daily_reports_revenue),
      reportedPosRevenue: sum((part) => part.reported_pos_revenue),
      invoicesRevenue: sum((part) => part.invoices_revenue),
      posRevenue: sum((part) => part.pos_revenue),
      salaries: sum((part) => part.salaries),
      expensesByCategory,
      expensesTotal: round2(expensesByCategory.reduce((total, category) => total + category.total, 0)),
    }
    const { dailyReportsRevenue, invoicesRevenue, posRevenue, salaries } = summary
    // Categories are counted, not summed, so expenses that cancel out to 0 still keep a closed
    // branch.
    const isEmpty = ![dailyReportsRevenue, invoicesRevenue, posRevenue, salaries, categories.size].some(Boolean)
    // `flatMap` drops an empty array and takes a bare object as one item. An active branch stays
    // even with zeros only.
    return branch.status !== 'active' && isEmpty ? [] : summary
  })
}
