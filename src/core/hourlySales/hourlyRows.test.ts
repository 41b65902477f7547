/*
 * Runs sums by hour through both functions and compares the bars, then the peak, the active hours
 * and the average.
 */
import { expect, it } from 'vitest'
import { buildHourlyRows, hourlyFigures } from './hourlyRows'

// In the first case 250 is the largest, so 100 becomes 40 percent and 50 becomes 20.
it.each([
  [{ 13: 50, 9: 100, 12: 250 }, ['09:00 40', '12:00 100', '13:00 20'], ['12:00', 3, 400 / 3]],
  [{ 10: 80, 18: 80 }, ['10:00 100', '18:00 100'], ['10:00', 2, 80]],
  [{ 10: 300, 11: 0 }, ['10:00 100', '11:00 0'], ['10:00', 1, 300]],
  [{ 8: 0, 9: 0 }, ['08:00 0', '09:00 0'], ['08:00', 0, 0]],
  [{}, [], [undefined, 0, 0]],
])('%o', (sums, bars, figures) => {
  const rows = buildHourlyRows(sums)
  expect(rows.map(({ hourLabel, percentage }) => `${hourLabel} ${percentage}`)).toEqual(bars)
  const { peak, activeHours, average } = hourlyFigures(rows)
  expect([peak?.hourLabel, activeHours, average]).toEqual(figures)
})
