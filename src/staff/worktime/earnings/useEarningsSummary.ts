/*
 * Loads the entries of a branch for a range of months and condenses them in the browser into
 * employees, months and a total. All three come from the same rows, so they cannot disagree about
 * what was loaded.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { daysOf, type HoursOf } from '../hours/useTimesheets'
import { earningsByEmployee, monthlyBreakdown, sumOf } from './earnings'

async function loadEarningsSummary(organizationId: string, { branchId, userId, ...months }: HoursOf) {
  const { first, last } = daysOf(months)
  const entries = await fetchRows(
    backendClient.call('get_earnings_summary', {
      p_organization_id: organizationId,
      p_date_from: first,
      p_date_to: last,
      p_user_id: userId,
      p_allowed_user_ids: null,
      p_branch_id: branchId,
    }),
  )
  // Comes first, because monthlyBreakdown looks into the employees' own months to decide whether a
  // breakdown is worth showing.
  const employees = earningsByEmployee(entries)
  return { employees, months: monthlyBreakdown(entries, employees), total: sumOf(entries) }
}

/** What the work in a branch has earned; read anew each time it is opened, for people are paid by it. */
export function useEarningsSummary(shown: HoursOf) {
  const organizationId = useOrganization().currentOrganization?.id
  const { branchId, userId, monthFrom, monthTo } = shown
  // While another selection loads, the previous figures stay; once nobody uses a result, it is
  // dropped from the cache at once.
  return useQuery({
    queryKey: ['earnings-summary', organizationId, branchId, userId, monthFrom, monthTo],
    queryFn: () => loadEarningsSummary(organizationId!, shown),
    enabled: Boolean(organizationId && branchId),
    placeholderData: keepPreviousData,
    gcTime: 0,
  })
}
