/*
 * Fetches one page of the list, offers the categories to filter by, and flips an expense's
 * verified mark. The list is cached by its arguments and page; flipping a mark makes all those
 * cached pages stale through the first part of their key.
 */
import { keepPreviousData, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { ExpenseReach } from './useExpenseFilters'

export const EXPENSES_PAGE_SIZE = 20

export type ListedExpense = Procedures['get_organization_expenses_paginated']['rows']['row']

/**
 * While another page or filter loads, the rows before it stay in view as a placeholder instead of
 * an empty list.
 */
export const useExpenseList = ({ asked, isKnown }: ExpenseReach, page: number) =>
  useQuery({
    queryKey: ['expenses-paginated', asked, page],
    // Page 3 skips 2 × 20 = 40 rows. Where the user may see nothing, the answer is empty without a
    // call.
    queryFn: async (): Promise<ListedExpense[]> =>
      asked
        ? fetchRows(
            backendClient.call('get_organization_expenses_paginated', {
              ...asked,
              p_limit: EXPENSES_PAGE_SIZE,
              p_offset: (page - 1) * EXPENSES_PAGE_SIZE,
            }),
          )
        : [],
    enabled: isKnown,
    placeholderData: keepPreviousData,
  })

/** The categories of a branch; of all of them each name once, which then stands for its namesakes. */
export function useCategoryFilter(branch: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  // Loads the whole organisation's categories once; changing the branch only filters them here, so
  // the branch is not in the key.
  const { data = [] } = useQuery({
    queryKey: ['expense-categories', organizationId, 'all'],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('expense_categories')
          .select(['id', 'name', 'branch_id'])
          .eq('organization_id', organizationId!)
          .order('name')
          .order('id'),
      ),
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
  // Needs the order by name, which puts namesakes side by side: Fuel, Fuel, Rent gives Fuel, Rent.
  // The order by id settles which namesake comes first and is kept.
  return branch
    ? data.filter(({ branch_id }) => branch_id === branch)
    : data.filter(({ name }, place) => name !== data[place - 1]?.name)
}

export function useVerification() {
  const { t } = useLanguage()
  const cache = useQueryClient()
  return useMutation({
    // Writes the opposite of what the given row shows, not of what the backend holds.
    mutationFn: ({ expense_id, is_verified }: ListedExpense) =>
      fetchData(backendClient.from('expenses').update({ is_verified: !is_verified }).eq('id', expense_id)),
    onSuccess: async () => {
      // Awaited, so the message comes after the visible list has been fetched again.
      await cache.invalidateQueries({ queryKey: ['expenses-paginated'] })
      notify.success(t('expenses.verificationUpdated'))
    },
    onError(error) {
      console.error('Error updating verification status:', error)
      notify.error(`${t('expenses.verificationUpdateError')}: ${failureText(error)}`)
    },
  })
}
