/*
 * Loads the active stock categories of the current organisation for use as choices. Names that
 * occur more than once get their branch added, so that the choices can be told apart.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/** The stock's categories in their order; each branch has its own. */
export function useOwnCategories() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['inventory-categories-for-discounts', organizationId],
    // The id can be asserted here because enabled holds the query back until there is one.
    queryFn: async () => {
      const categories = await fetchRows(
        backendClient
          .from('inventory_categories')
          .select(['id', 'name', 'color', { branches: ['name'] }])
          .eq('organization_id', organizationId!)
          .eq('is_active', true)
          .order('sort_order')
          .order('name'),
      )
      // The category counts itself, hence more than 1. "Vegetables" in two branches becomes
      // "Vegetables, North" and "Vegetables, Outlet"; a name that occurs once stays bare.
      const hasTwin = ({ name }: { name: string }) => categories.filter((other) => other.name === name).length > 1
      return categories.map(({ id, color, name, branches: branch }) => ({
        id,
        color,
        name: hasTwin({ name }) && branch ? `${name}, ${branch.name}` : name,
      }))
    },
    enabled: Boolean(organizationId),
  })
}
