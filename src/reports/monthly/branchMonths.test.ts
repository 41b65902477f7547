/*
 * Checks the reckoning behind the monthly page and how piecesOf splits a month. The cases share
 * the same few sales, so a row added to them can shift several expectations.
 */
import { expect, it } from 'vitest'
import { branchMonths, lastTwelveMonths, listedBranches, threeYears } from './branchMonths'
import { piecesOf } from '../shared/piecesOf'

const sold = (month: string, branch_id: string, total_amount: number) => ({
  month,
  branch_id,
  total_amount,
  total_amount_net: total_amount / 2,
  order_count: 10,
})
const months = [sold('2025-03', 'A', 50), sold('2026-03', 'A', 80), sold('2027-03', 'A', 100), sold('2027-03', 'B', 30)]
/**
 * "new" has no sales and drops out; B stays ahead of A, as the order is that of the places.
 */
const branches = listedBranches(
  ['B', 'A', 'new'].map((id) => ({ id, name: id })),
  months,
)

it('holds a month against what was sold a year before', () => {
  const change = (yearBefore?: ReturnType<typeof sold>[]) =>
    branchMonths(branches, '2027-03', months, undefined, yearBefore).map((row) => [row.branchName, row.change])
  // B has nothing to compare with and gets 0; A went from 80 to 100, and 20 / 80 is 25%.
  expect(change([sold('2026-03', 'A', 80)])).toEqual([
    ['B', 0],
    ['A', 25],
  ])
  expect(change()[1]).toEqual(['A', null])
})

it('draws no month that is to come, nor one before the branch opened', () => {
  const points = threeYears('A', months, '2027-03')
  expect(points.map(({ thisYear }) => thisYear).slice(0, 5)).toEqual([0, 0, 100, null, null])
  // A first sold in 2025-03: the months before it are null, while April, without a row, is 0.
  expect(points.map(({ twoYearsAgo }) => twoYearsAgo).slice(0, 4)).toEqual([null, null, 50, 0])
  const [march, february] = lastTwelveMonths(branches, months, '2027-03')
  // March is A's 100 and B's 30 together.
  expect([march!.total.total_amount, february!.total.total_amount]).toEqual([130, 0])
})

it.each([
  [100, ['2026-02-01 2026-02-28']],
  [16_001, ['2026-02-01 2026-02-10', '2026-02-11 2026-02-20', '2026-02-21 2026-02-28']],
])('reads a month of %d orders in pieces', (orders, pieces) => {
  expect(piecesOf('2026-02-01', '2026-02-28', orders).map(({ from, to }) => `${from} ${to}`)).toEqual(pieces)
})
