/*
 * Talks to the backend for the copying of products: it loads what can be chosen, asks for a
 * preview and runs the copy. The preview has to come first, since the copy takes its branches and
 * products from it, together with the assignments.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchAllPages, fetchData } from '@/core/queries'
import { useRenewStock } from '../../shared/useRenewStock'
import { type Assignments, type CopyPreview, toCopy } from './assignments'

/** "Łosoś" comes before "Mąka", not after all others. */
const byName = new Intl.Collator('pl')

export function useProductsToCopy(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['warehouse-products-for-copy', organizationId, branchId],
    queryFn: async () => {
      // Pages are cut by row position, so they need a fixed order; without one a product could
      // come twice or be missed. The organisation is known here, as the query is disabled without
      // it.
      const products = await fetchAllPages((from, to) =>
        backendClient
          .from('inventory_products')
          .select(['id', 'name', 'category_id', 'unit', 'current_quantity'])
          .eq('organization_id', organizationId!)
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('id')
          .range(from, to),
      )
      // Sorting by name has to wait until all pages are in.
      return products.toSorted((one, other) => byName.compare(one.name, other.name))
    },
    enabled: Boolean(organizationId && branchId),
  })
}

/**
 * A null answer becomes an empty list, and its shape is not checked at run time. Failures are
 * thrown to the caller.
 */
export const previewCopy = async (branchId: string, targets: string[], products: string[]): Promise<CopyPreview[]> =>
  ((await fetchData(
    backendClient.call('preview_inventory_copy_categories', {
      p_source_branch_id: branchId,
      p_target_branch_ids: targets,
      p_product_ids: products,
    }),
  )) ?? []) as unknown as CopyPreview[]

export interface CopyOutcome {
  targetId: string
  copied: number
  skipped: number
  /** why nothing was copied there */
  error?: string
}

/** Copies into all branches at once; one that fails does not hold up the others. */
export function useCopyProducts(branchId: string) {
  const cache = useQueryClient()
  const renew = useRenewStock()
  return async (preview: readonly CopyPreview[], assignments: Assignments): Promise<CopyOutcome[]> => {
    // The outcomes keep the order of the preview, whichever call ends first.
    const outcomes = await Promise.all(
      preview.map(async (target): Promise<CopyOutcome> => {
        const targetId = target.branch_id
        const chosen = toCopy(target, assignments)
        // Only collisions are left out of chosen, so an empty list means that the branch has all
        // of them already: 4 of 4 count as skipped, and no call is made.
        if (chosen.length === 0) return { targetId, copied: 0, skipped: target.products.length }
        try {
          const done = (await fetchData(
            backendClient.call('copy_inventory_products_between_branches', {
              p_source_branch_id: branchId,
              p_target_branch_id: targetId,
              p_assignments: chosen,
            }),
          )) as { copied?: number; skipped?: number } | null
          return { targetId, copied: done?.copied ?? 0, skipped: done?.skipped ?? 0 }
        } catch (error) {
          // Caught for each branch, because Promise.all would reject at the first failure and the
          // other outcomes would be lost. The dash stands in for an empty text, since the notice
          // recognises a failure by a truthy error.
          return { targetId, copied: 0, skipped: 0, error: failureText(error) || '—' }
        }
      }),
    )
    // Not awaited, so the notice need not wait for the refetch. Categories are renewed as well,
    // because a copy can create new ones.
    void renew()
    void cache.invalidateQueries({ queryKey: ['warehouse-categories'] })
    return outcomes
  }
}
