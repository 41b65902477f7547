import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { ListPlace } from '../list/useShoppingList'

const chosenOf = (categoryIds: string[]) => (categoryIds.length > 0 ? categoryIds : null)

/** Copies the chosen categories, or all, and says how many. With the same id it is the same copy, sent again. */
export const copyShoppingList = (copyId: string, source: string, target: string, categoryIds: string[]) =>
  fetchData(
    backendClient.call('copy_shopping_list', {
      p_copy_id: copyId,
      p_source_branch_id: source,
      p_target_branch_id: target,
      p_category_ids: chosenOf(categoryIds),
    }),
  )

export const resetShoppingList = (
  { organizationId, branchId }: ListPlace,
  categoryIds: string[],
  { withNote }: { withNote: boolean },
) =>
  fetchData(
    backendClient.call('reset_shopping_list', {
      p_organization_id: organizationId,
      p_branch_id: branchId,
      p_category_ids: chosenOf(categoryIds),
      p_with_note: withNote,
    }),
  )
