/*
 * Checks how sales and costs are joined per branch, how the day is totalled, where the food cost
 * tones change and how a leap day is compared.
 */
import { expect, it } from 'vitest'
import { branchDays, foodCostTone, totalsOf } from './branchDays'
import { comparedDays } from './comparedDays'

it('shows branches that sold something, with what is left where the stock knows the costs', () => {
  const sold = (branch_id: string, total_amount: number, order_count: number) => ({
    branch_id,
    day: '2026-06-12',
    total_amount,
    order_count,
  })
  const branches = ['Lipowa', 'Wodna', 'Rynek'].map((name) => ({ id: name, name }))
  // The sales come in another order than the branches, and Rynek has a bill but no takings, so it
  // must drop out.
  const days = branchDays(
    branches,
    [sold('Wodna', 100, 4), sold('Lipowa', 300, 5), sold('Rynek', 0, 1)],
    [{ branch_id: 'Lipowa', cost: 108, revenue: 240 }],
  )
  // For Lipowa: 300 / 5 = 60, 240 - 108 = 132, 108 / 240 = 45%, 240 / 300 = 80%, 300 - 240 = 60.
  expect(days).toMatchObject([
    { branchName: 'Lipowa', avgTicket: 60, knownProfit: 132, foodCost: 45, knownShare: 80, revenueWithoutCost: 60 },
    { branchName: 'Wodna', avgTicket: 25, totalCostBrutto: 0, foodCost: 0, revenueWithoutCost: 100 },
  ])
  expect(totalsOf(days)).toEqual({ totalSales: 400, orderCount: 9, avgTicket: 400 / 9 })
  // Both limits still belong to the milder tone.
  expect([35, 35.01, 45, 45.01].map(foodCostTone)).toEqual([undefined, 'wait', 'wait', 'wrong'])
})

it.each([
  ['2028-02-29', ['2027-02-28', '2026-02-28']],
  ['2027-01-02', ['2026-01-02', '2025-01-02']],
])('holds %s against %o', (day, days) => expect(comparedDays(day)).toEqual(days))
