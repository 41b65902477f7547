/*
 * Connects the product form to the backend: it reads the variant count and the kitchen stations,
 * and saves products and quick categories. The reads are cached queries that wait until their ids
 * are known. Both writes refresh the catalogue's cached data before they hand an id back, so
 * callers go on after that refresh.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { notify } from '@/core/ui'
import { tellFailure, useCatalogueRefresh } from '../../records/changes'
import type { SavedProduct } from '../../records/savedProduct'

/** How many variants a product has, whatever their state. */
export function useVariantCount(productId: string | undefined): number {
  const { data } = useQuery({
    queryKey: ['pos-product-variant-count', productId],
    // The `!` holds because `enabled` keeps the query from running without an id.
    queryFn: () => fetchData(backendClient.from('pos_product_variants').count().eq('pos_product_id', productId!)),
    enabled: Boolean(productId),
  })
  // 0 stands for no variants, but also for a new product, a count still loading and one that
  // failed.
  return data ?? 0
}

/** The kitchen's stations; `isEnabled` is undefined while the branch's setting is not known. */
export function useKitchenStations(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const { data: isEnabled } = useQuery({
    queryKey: ['pos-branch-settings-for-product', branchId, organizationId],
    // A branch without a settings row counts as having stations switched off. The result is then
    // false, not undefined, which callers read as "not known yet".
    queryFn: async () => {
      const row = await fetchData(
        backendClient
          .from('pos_branch_settings')
          .select(['kitchen_stations_enabled'])
          .eq('branch_id', branchId)
          .eq('organization_id', organizationId!)
          .maybeSingle(),
      )
      return row?.kitchen_stations_enabled ?? false
    },
    enabled: Boolean(organizationId && branchId),
  })
  // Depends on the setting above: stations are requested only once it is known to be true. Until
  // they arrive the list is empty, and the form shows no station field.
  const { data: stations = [] } = useQuery({
    queryKey: ['kitchen-stations', branchId, 'active'],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('kitchen_stations')
          .select(['id', 'name', 'color'])
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('display_order')
          .order('name'),
      ),
    enabled: isEnabled === true,
  })
  return { isEnabled, stations }
}

/** Gives the saved product's id, or null when that failed and was told. */
export function useSaveProduct() {
  const refresh = useCatalogueRefresh()
  // Callers have to check for null, as a failed save does not throw.
  return async (product: SavedProduct): Promise<string | null> => {
    let id
    try {
      // Only the save itself is inside the `try`, so a problem in the later refresh is not
      // reported as a failed save.
      id = await fetchData(backendClient.call('save_pos_product', { p_product: product }))
    } catch (error) {
      tellFailure(error)
      return null
    }
    // An id in what was sent marks an update; a new product is sent without one.
    notify.success(product.id ? 'Produkt zaktualizowany' : 'Produkt dodany')
    // Awaited, so the caller gets the id, and closes its dialog, only when the refresh is done.
    await refresh(['pos-products-config'], ['pos-hierarchy-product', product.id])
    return id
  }
}

/** Adds a category by its name alone and gives its id. */
export function useQuickCategory(branchId: string, onAdded: (id: string) => void) {
  const organizationId = useOrganization().currentOrganization?.id
  const refresh = useCatalogueRefresh()
  return useMutation({
    mutationFn: async (name: string) => {
      // Null means that nothing was sent; `onSuccess` checks for it and then neither refreshes nor
      // reports.
      if (!organizationId || !branchId) return null
      const category = { organization_id: organizationId, branch_id: branchId, name }
      return fetchData(
        backendClient.from('pos_product_categories').insert(category).select(['id', 'name', 'color']).single(),
      )
    },
    // The mutation stays pending until this has finished, so the add button remains busy during
    // the refresh. `onAdded` comes after it, so the id is chosen once the category lists have been
    // refreshed.
    onSuccess: async (category) => {
      if (!category) return
      await refresh(['pos-categories'], ['pos-categories-all'])
      onAdded(category.id)
      notify.success('Kategoria dodana')
    },
    // Hands over a text of its own for a name that is already taken.
    onError: (error) => tellFailure(error, 'Kategoria o tej nazwie już istnieje'),
  })
}
