/*
 * Reads what the KSeF tab needs and writes the chosen categories. Rules, expense counts by branch
 * and active categories are separate cached queries. useApplyCategories serves both the count and
 * the write through one procedure, told apart by the dry run flag, and only the write makes cached
 * expense data stale.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureOf, fetchAllPages, fetchData, fetchRows } from '@/core/queries'
import { notify } from '@/core/ui'
import type { Contractor } from '../contractor'

export const useKsefMappings = (organizationId: string, nip: string, mayRead: boolean) =>
  useQuery({
    queryKey: ['ksef-contractor-mappings', organizationId, 'by-nip', nip],
    // Active rules come first and older ones before newer. The order matters beyond display, as
    // startChoices takes the first rule that fits.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('ksef_contractor_mappings')
          .select(['*', { branches: ['name'], expense_categories: ['name'], ksef_credentials: ['name', 'nip'] }])
          .eq('organization_id', organizationId)
          .eq('contractor_nip', nip)
          .order('is_active', 'desc')
          .order('created_at'),
      ),
    enabled: mayRead,
    staleTime: 60_000,
  })
export type KsefMapping = NonNullable<ReturnType<typeof useKsefMappings>['data']>[number]

export const useBranchCosts = ({ id, organization_id }: Contractor) =>
  useQuery({
    queryKey: ['contractor-expense-category-stats', organization_id, id],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_contractor_expense_category_stats', {
          p_organization_id: organization_id,
          p_contractor_id: id,
        }),
      ),
    staleTime: 60_000,
  })

export const useActiveCategories = (organizationId: string) =>
  useQuery({
    queryKey: ['contractor-ksef-branch-categories', organizationId],
    // Names can repeat across branches, so the id settles ties. Without it rows of equal name
    // could change places between pages and be read twice or missed.
    queryFn: () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('expense_categories')
          .select(['id', 'name', 'branch_id'])
          .eq('organization_id', organizationId)
          .eq('is_active', true)
          .order('name')
          .order('id')
          .range(from, to),
      ),
    staleTime: 5 * 60_000,
  })

export interface Assignment {
  assignments: { branch_id: string; category_id: string }[]
  overwrite: boolean
}

/**
 * The count and the write both answer in this shape, so the question can show the one and the
 * success message the other.
 */
export interface Changes {
  expenses_updated: number
  splits_updated: number
  per_branch: { branch_id: string; branch_name: string; expenses: number; splits: number }[]
}

/** Sets the categories; a dry run only counts. */
export function useApplyCategories({ id, organization_id }: Contractor, isDryRun: boolean) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: async ({ assignments, overwrite }: Assignment) =>
      (await fetchData(
        backendClient.call('contractor_apply_expense_categories', {
          p_organization_id: organization_id,
          p_contractor_id: id,
          p_assignments: assignments,
          p_overwrite: overwrite,
          p_dry_run: isDryRun,
        }),
      )) as unknown as Changes,
    // The test looks at the first part of the key: 'contractor-expenses' and
    // 'contractor-expense-category-stats' match, so the counts in the table are read again too.
    // 'contractor-ksef-branch-categories' does not, and a changed assignment leaves that list as
    // it was.
    onSuccess() {
      // every list of expenses, whatever room it stands in
      if (!isDryRun) void cache.invalidateQueries({ predicate: ({ queryKey }) => /expense/i.test(String(queryKey[0])) })
    },
    onError: (error) => notify.error(failureOf(error)),
  })
}
