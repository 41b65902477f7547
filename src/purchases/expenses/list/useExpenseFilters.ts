/*
 * Reads the list's filters from the address and turns them into the arguments for the backend, cut
 * down to what the user may see. `useExpenseReach` takes the filters of `useExpenseFilters`; its
 * `asked` serves both as arguments and as part of the query keys, while `isKnown` tells when a
 * query may start.
 */
import { useSearchParams } from 'react-router'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { earliestDay, usePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'

type FilterName = 'search' | 'dateFrom' | 'dateTo' | 'status' | 'category' | 'branch' | 'overdue' | 'page'

/** What narrows the list stands in its address alone, so that a link leads to it and it comes back from a form as it was. */
export function useExpenseFilters() {
  const [address, setAddress] = useSearchParams()
  // Missing, empty and "all" mean the same: no filter.
  const chosen = (name: FilterName) => {
    const value = address.get(name)
    return value === 'all' ? null : value || null
  }
  // A page that is no number, zero or negative becomes 1; "3" stays 3.
  const filters = {
    search: chosen('search'),
    dateFrom: chosen('dateFrom'),
    dateTo: chosen('dateTo'),
    status: chosen('status'),
    category: chosen('category'),
    branch: chosen('branch'),
    isOverdue: chosen('overdue') === 'true',
    page: Math.max(1, Number.parseInt(chosen('page') ?? '', 10) || 1),
  }
  return {
    filters,
    /** for the way to a form and back */
    query: address.size ? `?${address}` : '',
    isNarrowed: [...address.keys()].some((name) => name !== 'page'),
    // The page is dropped first, as another filter gives another list; a page among the changes is
    // set again afterwards. An empty value removes its filter. Replacing the entry keeps each
    // change out of the browser's history.
    change: (changes: Partial<Record<FilterName, string | null>>) =>
      setAddress(
        (now) => {
          const then = new URLSearchParams(now)
          then.delete('page')
          for (const [name, value] of Object.entries(changes))
            if (value) then.set(name, value)
            else then.delete(name)
          return then
        },
        { replace: true },
      ),
  }
}
export type ExpenseFilters = ReturnType<typeof useExpenseFilters>['filters']

/** The filters as the backend takes them, within what the user may see; null where that is nothing, or not known yet. */
export function useExpenseReach(filters: ExpenseFilters) {
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  const place = useUserBranches({ moduleName: 'expenses', includeInactive: false })
  const { getDateRangeLimit, isRestrictedToOwnRecords, loading } = usePermissions()
  const limit = getDateRangeLimit('expenses')
  const earliest = earliestDay(limit)
  // Null stands for all branches, an empty list for none. Sorting keeps the query key the same in
  // whatever order the branches arrive.
  const own = place.canAccessAllBranches ? null : place.assignedBranches.map(({ id }) => id).toSorted()
  const { branch, dateFrom } = filters
  // A branch in the address that is not among the user's own yields nothing, instead of falling
  // back to the others.
  const isEmpty = limit === 0 || own?.length === 0 || (own && branch && !own.includes(branch))
  // `organizationId!` below counts on callers waiting for `isKnown`. One chosen branch makes the
  // list of own ones needless. A start day that is missing or before `earliest` gives way to it.
  return {
    limit,
    earliest,
    branches: place.accessibleBranches,
    isKnown: Boolean(organizationId) && !loading && !place.loading,
    asked: isEmpty
      ? null
      : {
          p_organization_id: organizationId!,
          p_branch_id: branch,
          p_branch_ids: branch ? null : own,
          p_category_id: filters.category,
          p_payment_status: filters.status,
          p_date_from: earliest && (!dateFrom || dateFrom < earliest) ? earliest : dateFrom,
          p_date_to: filters.dateTo,
          p_created_by: isRestrictedToOwnRecords('expenses') ? userId! : null,
          p_search_query: filters.search,
          p_show_overdue_only: filters.isOverdue,
        },
  }
}
export type ExpenseReach = ReturnType<typeof useExpenseReach>
