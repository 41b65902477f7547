/*
 * Checks three helpers behind the plan preview with small tables of cases: which days of a month
 * are left to plan, whether a branch is ever open, and what a plan costs. Today and the minutes
 * worked are passed in as fixed values, so the results do not hang on the clock.
 */
import { expect, it } from 'vitest'
import { daysToPlan, isEverOpen } from './buildGeneratorPreview'
import { costOf } from './estimateCost'

// With past days locked, January keeps the 15th to the 31st, 17 days, and skips 14: today itself
// can still be planned. A month that is over has no first day.
it.each([
  ['2027-01', true, 17, 14, '2027-01-15'],
  ['2027-01', false, 31, 0, '2027-01-01'],
  ['2027-02', true, 28, 0, '2027-02-01'],
  ['2026-12', true, 0, 31, undefined],
])('on 15 January, %s with past days locked (%s) has %i days to plan', (month, isLocked, length, skipped, first) => {
  const { days, skippedPastDays } = daysToPlan(month, isLocked, '2027-01-15')
  expect([days.length, skippedPastDays, days[0]]).toEqual([length, skipped, first])
})

// A weekday without an entry counts as open, so six closed days still leave one to plan for.
it.each([
  ['nobody has entered hours', [], true],
  ['it is closed on six days', Array(6).fill({ is_open: false }), true],
  ['it is closed on all days', Array(7).fill({ is_open: false }), false],
])('where %s, it knows whether the branch has a day to plan for', (_, entered, isOpen) => {
  expect(isEverOpen(entered)).toBe(isOpen)
})

it('counts pay by the hour by the rate in use, and fixed pay apart', () => {
  const rate = (hourly_rate: number, is_active = true) => ({ hourly_rate, is_active })
  const hourly = (user_id: string, ...contract_hourly_rates: ReturnType<typeof rate>[]) => ({
    user_id,
    payment_type: 'hourly' as const,
    salary_amount: null,
    contract_hourly_rates,
  })
  const monthly = { ...hourly('d'), payment_type: 'monthly' as const, salary_amount: 6300 }
  // Each works 90 minutes, 1.5 hours. Of two active rates 31.4 counts for a; b has none active, so
  // 50 is used; c has no rate, adds nothing to the cost and is counted as missing, yet still as
  // paid by the hour.
  const contracts = [
    hourly('a', rate(40), rate(31.4)),
    hourly('b', rate(50, false), rate(20, false)),
    hourly('c'),
    monthly,
  ]
  const minutes = new Map(['a', 'b', 'c', 'd'].map((id) => [id, 90]))
  expect(costOf(contracts, minutes)).toEqual({
    variableCost: 1.5 * 31.4 + 1.5 * 50,
    hourlyCount: 3,
    fixedCost: 6300,
    monthlyCount: 1,
    missingRate: 1,
  })
})
