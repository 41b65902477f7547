/*
 * Checks which closed branches stay in the summary, with the backend call replaced by a fixed
 * answer.
 */
import { expect, it, vi } from 'vitest'
import { loadBranchFinanceSummary } from './readSummary'

/**
 * The categories must be empty too, since a category with a total of 0 would already keep a closed
 * branch.
 */
const nothing = {
  daily_reports_revenue: 0,
  reported_pos_revenue: 0,
  invoices_revenue: 0,
  pos_revenue: 0,
  salaries: 0,
  expenses_by_category: {},
}
/**
 * Vitest moves `vi.mock` above the imports, so the function it uses has to be hoisted as well.
 */
const answer = vi.hoisted(() => vi.fn())
vi.mock('@/core/client/backendClient', () => ({ backendClient: { call: answer } }))

it('a month counts what a branch sold before it closed, and leaves out one that was closed all the time', async () => {
  answer.mockResolvedValue({
    data: [
      { ...nothing, branch_id: 'open' },
      { ...nothing, branch_id: 'closed in March', pos_revenue: 1200 },
      { ...nothing, branch_id: 'closed long ago' },
    ],
    error: null,
  })
  const branches = [
    { id: 'open', name: 'Rynek', status: 'active' },
    { id: 'closed in March', name: 'Dworzec', status: 'inactive' },
    { id: 'closed long ago', name: 'Planty', status: 'inactive' },
  ]
  // A single month means one call; over two months the same answer would count twice and give
  // 2400.
  const summary = await loadBranchFinanceSummary('organization', branches, '2027-03', '2027-03', 'none')
  expect(summary.map(({ branchName, posRevenue }) => [branchName, posRevenue])).toEqual([
    ['Rynek', 0],
    ['Dworzec', 1200],
  ])
})
