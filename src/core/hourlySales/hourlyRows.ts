export interface HourlyRow {
  /** of the day, 0 to 23 */
  hour: number
  hourLabel: string
  amount: number
  /** of the busiest hour's amount */
  percentage: number
}

/** The hours with sales, in their order; the map's keys are "0" to "23". */
export function buildHourlyRows(sums: Readonly<Record<string, number>>): HourlyRow[] {
  const largest = Math.max(0, ...Object.values(sums))
  return Object.entries(sums)
    .map(([hour, amount]) => ({
      hour: Number(hour),
      hourLabel: `${hour.padStart(2, '0')}:00`,
      amount,
      percentage: largest > 0 ? (amount / largest) * 100 : 0,
    }))
    .sort((one, other) => one.hour - other.hour)
}

/** The busiest hour, the earliest of equal ones, and what an hour with sales brings. */
export function hourlyFigures(rows: readonly HourlyRow[]) {
  const peak = rows.reduce<HourlyRow | undefined>(
    (best, row) => (best && best.amount >= row.amount ? best : row),
    undefined,
  )
  const activeHours = rows.filter(({ amount }) => amount > 0).length
  const total = rows.reduce((sum, { amount }) => sum + amount, 0)
  return { peak, activeHours, average: activeHours > 0 ? total / activeHours : 0 }
}
