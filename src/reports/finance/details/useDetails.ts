/*
 * Reads the entries behind a branch's expenses or salaries through TanStack Query. Both hooks turn
 * the months into dates with `daysOf`, put the organisation and each argument into the query key,
 * and stay disabled while an id is missing, so the dialogs can call them before anything is
 * opened.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { lastDayOf } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/**
 * Both ends are included, written as year and month such as 2027-03.
 */
export interface Months {
  from: string
  to: string
}

/**
 * 2027-02 to 2027-03 starts on 2027-02-01 and ends on the day `lastDayOf` gives for March.
 */
export const daysOf = ({ from, to }: Months) => ({ from: `${from}-01`, to: lastDayOf(to) })

/** The expenses behind a category's total; none are read without a category. */
export function useExpenseDetails(branchId: string | undefined, category: string | undefined, months: Months) {
  const organizationId = useOrganization().currentOrganization?.id
  const { from, to } = daysOf(months)
  return useQuery({
    queryKey: ['report-expenses-detail', organizationId, branchId, category, from, to],
    // The `!` marks hold because `enabled` keeps this from running until all three ids are there.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_branch_expense_details', {
          p_org_id: organizationId!,
          p_branch_id: branchId!,
          p_category_id: category!,
          p_date_start: from,
          p_date_end: to,
        }),
      ),
    enabled: Boolean(organizationId && branchId && category),
  })
}

/** Who earned how much in a branch. */
export function useSalaryDetails(branchId: string | undefined, months: Months) {
  const organizationId = useOrganization().currentOrganization?.id
  const { from, to } = daysOf(months)
  // Branch and dates are part of the key, so another branch or period gets its own cache entry.
  return useQuery({
    queryKey: ['report-salary-detail', organizationId, branchId, from, to],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_branch_salary_details', {
          p_org_id: organizationId!,
          p_branch_id: branchId!,
          p_date_start: from,
          p_date_end: to,
        }),
      ),
    enabled: Boolean(organizationId && branchId),
  })
}
