/*
 * Checks that sales rows are added up per branch and sorted, and that the average receipt copes
 * with a branch without orders.
 */
import { expect, test } from 'vitest'
import { averageReceipt, salesLines } from './salesLines'
import type { SalesRow } from './useFranchise'

/**
 * The amounts are typed unknown and the row is cast, so that numbers, numeric strings and null can
 * all be tried.
 */
const row = (branch_id: string, total_sales: unknown, order_count: unknown) =>
  ({ branch_id, branch_name: branch_id, organization_name: 'Piec', total_sales, order_count }) as SalesRow

test('a branch has one line with all that it sold, and the best stands first', () => {
  const lines = salesLines([
    row('small', 5, 0),
    row('large', '100', '2'),
    row('equal', 5, 1),
    row('large', 50.5, 1),
    row('large', null, 0),
  ])
  // For the large branch 100 + 50.5 + 0 gives 150.5 and 2 + 1 + 0 gives 3. The two branches with 5
  // keep the order in which they came in.
  expect(lines.map(({ branch_id, total, orders }) => [branch_id, total, orders])).toEqual([
    ['large', 150.5, 3],
    ['small', 5, 0],
    ['equal', 5, 1],
  ])
  expect(lines.map(averageReceipt)).toEqual([150.5 / 3, 0, 5])
})
