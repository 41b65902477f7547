/*
 * Pins down how expenses are compared with revenue and how revenue is counted when reports and
 * tills overlap.
 */
import { expect, it } from 'vitest'
import { expenseWarning, formatRevenueShare, resultOf, revenueBySource } from './summary'

// 104 and 105 lie on either side of the 1.05 limit, where a percentage turns into a multiple and
// the warning starts. 12.4 loses its decimal because it is not below 9.95.
it.each([
  [45.67, 100, '45,7%', undefined],
  [104, 100, '104,0%', undefined],
  [105, 100, '×1,1', { kind: 'above', times: '1,1' }],
  [1240, 100, '×12', { kind: 'above', times: '12' }],
  [60, 0, '—', { kind: 'none', expenses: '60,00 zł' }],
  [60, -5, '—', { kind: 'negative', revenue: '−5,00 zł' }],
  [0, 0, '—', undefined],
])('expenses of %d against a revenue of %d', (expenses, revenue, share, warning) => {
  expect(formatRevenueShare(expenses, revenue)).toBe(share)
  if (warning) expect(expenseWarning(expenses, revenue)).toMatchObject(warning)
  else expect(expenseWarning(expenses, revenue)).toBeNull()
})

/**
 * 900 of the 1000 in reports were also sold at the till.
 */
const figures = {
  dailyReportsRevenue: 1000,
  reportedPosRevenue: 900,
  invoicesRevenue: 50,
  posRevenue: 1100,
  salaries: 300,
  expensesTotal: 200,
}

// With all sources on, 100 + 50 + 1100 = 1250; without the till the report counts in full, 1000 +
// 50 = 1050.
it.each([
  [{ dr: true, inv: true, pos: true }, 100, 1250],
  [{ dr: true, inv: true, pos: false }, 1000, 1050],
  [{ dr: false, inv: false, pos: true }, 100, 1100],
  [{ dr: false, inv: false, pos: false }, 1000, 0],
])('counts what is both in a report and at the till once: %o', (sources, reports, revenue) => {
  expect(revenueBySource(figures, sources).dr).toBe(reports)
  // Costs don't depend on the sources, so with none ticked the profit is −500.
  expect(resultOf(figures, sources)).toMatchObject({ revenue, costs: 500, profit: revenue - 500 })
})
