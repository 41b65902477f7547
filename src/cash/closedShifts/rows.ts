import { getPolishToday } from '@/core/dates'
import type { LiveStats } from './figures'

export interface ClosedShiftRow {
  id: string
  user_id: string
  user_name: string
  branch_name?: string
  /** the day that the shift belongs to */
  shift_date: string
  opened_at: string
  closed_at: string | null
  orders_count: number | null
  total_sales: number | null
  total_cash_sales: number | null
  cash_orders_count: number | null
  total_card_sales: number | null
  card_orders_count: number | null
  total_delivery_sales: number | null
  delivery_orders_count: number | null
  cash_difference: number | null
  card_difference: number | null
  delivery_difference: number | null
  expected_cash: number | null
  closing_cash: number | null
  voided_count: number | null
  voided_amount: number | null
  /** when something in its figures was corrected after they had been verified */
  corrected_at?: string | null
  attachments?: Record<string, string> | null
}

export interface ActiveShiftRow {
  id: string
  user_id: string
  user_name: string
  branch_name?: string
  cash_register_name?: string | null
  opened_at: string
  opening_cash: number
  stats?: LiveStats | null
}

/** The live figures of one's own shift, as the till keeps them. */
export type OwnStats = Record<'ordersCount' | 'totalSales' | 'cashSales' | 'cardSales' | 'deliverySales', number>

export type ShiftRow = ({ isOpen: true } & ActiveShiftRow) | ({ isOpen: false } & ClosedShiftRow)

const toLiveStats = (own: OwnStats): LiveStats => ({
  orders_count: own.ordersCount,
  total_sales: own.totalSales,
  cash_sales: own.cashSales,
  card_sales: own.cardSales,
  delivery_sales: own.deliverySales,
})

/** The open shifts; whoever sees no others still sees the own one. */
export function openRows(
  active: readonly ActiveShiftRow[],
  own: (Pick<ActiveShiftRow, 'id' | 'opened_at' | 'user_id' | 'user_name'> & { opening_cash?: number }) | null,
  ownStats: OwnStats | null,
): ActiveShiftRow[] {
  if (!own || !ownStats) return [...active]
  const stats = toLiveStats(ownStats)
  if (active.length === 0) return [{ ...own, opening_cash: own.opening_cash ?? 0, stats }]
  return active.map((row) => (row.id === own.id ? { ...row, stats } : row))
}

const byBranch = (one: ClosedShiftRow | ActiveShiftRow, other: ClosedShiftRow | ActiveShiftRow) =>
  (one.branch_name ?? '').localeCompare(other.branch_name ?? '', 'pl') || (one.opened_at < other.opened_at ? 1 : -1)

/** Newest day first; open shifts are today's, whenever they began. One that has just been closed may still be among them. */
export function inOrder(
  closed: readonly ClosedShiftRow[],
  open: readonly ActiveShiftRow[],
  today = getPolishToday(),
): (ShiftRow & { day: string })[] {
  const ended = new Set(closed.map(({ id }) => id))
  const rows = [
    ...open
      .filter(({ id }) => !ended.has(id))
      .toSorted(byBranch)
      .map((row) => ({ ...row, isOpen: true as const, day: today })),
    ...closed.toSorted(byBranch).map((row) => ({ ...row, isOpen: false as const, day: row.shift_date })),
  ]
  return rows.toSorted((one, other) => other.day.localeCompare(one.day))
}
