/*
 * Reads the active categories of the branches named in the rows and hands them over grouped by
 * branch, as moveSplit and fillCategories need them.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { groupBy } from '@/core/groupBy'
import { fetchRows } from '@/core/queries'
import type { BranchSplit, CategoriesByBranch } from './splits'

/**
 * One shared object, so renders without data get the same reference.
 */
const none: CategoriesByBranch = {}

export function useSplitCategories(splits: readonly BranchSplit[], isWanted: boolean): CategoriesByBranch {
  // Rows without a branch drop out through the empty array, and repeated branches are asked for
  // once.
  const branches = [...new Set(splits.flatMap(({ branch_id }) => branch_id ?? []))]
  const { data } = useQuery({
    queryKey: ['split-categories-by-branch', branches.join(',')],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('expense_categories')
          .select(['id', 'name', 'branch_id'])
          .in('branch_id', branches)
          .eq('is_active', true)
          .order('name'),
      ),
    enabled: isWanted && branches.length > 0,
    staleTime: 5 * 60_000,
    select: byBranch,
    // the rows whose branches are known stay as they are while another one is read
    placeholderData: (before) => before,
  })
  return data ?? none
}

/**
 * Defined outside the hook, so its reference stays stable between renders.
 */
const byBranch = (categories: { id: string; name: string; branch_id: string }[]): CategoriesByBranch =>
  Object.fromEntries(groupBy(categories, ({ branch_id }) => branch_id))
