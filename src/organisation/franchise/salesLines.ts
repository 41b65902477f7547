/*
 * Turns raw sales rows into one total per branch for display, and derives the average receipt from
 * such a total.
 */
import type { SalesRow } from './useFranchise'

export interface SalesLine {
  branch_id: string
  branch_name: string
  organization_name: string
  total: number
  orders: number
}

/** One line for each branch, the highest sales first. */
export function salesLines(rows: readonly SalesRow[]): SalesLine[] {
  const lines = new Map<string, SalesLine>()
  for (const { branch_id, branch_name, organization_name, total_sales, order_count } of rows) {
    // The names come from the first row of a branch; later rows only add to its sums.
    const line = lines.get(branch_id) ?? { branch_id, branch_name, organization_name, total: 0, orders: 0 }
    // Number turns '100' into 100, without which += would join strings. Null counts as 0.
    line.total += Number(total_sales ?? 0)
    line.orders += Number(order_count ?? 0)
    lines.set(branch_id, line)
  }
  // The sort is stable, so equal totals stay in order of first appearance. It works on a fresh
  // array and leaves the rows alone.
  return [...lines.values()].sort((one, other) => other.total - one.total)
}

/**
 * Without orders the average is 0, not the NaN or Infinity of a division by zero.
 */
export const averageReceipt = ({ total, orders }: Pick<SalesLine, 'total' | 'orders'>): number =>
  orders > 0 ? total / orders : 0
