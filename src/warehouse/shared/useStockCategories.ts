import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import type { Option } from '@/core/ui'

export type StockCategory = Row<'inventory_categories'>

/** The stock categories of a branch in their order; all pages of the warehouse share one entry of the cache. */
export function useStockCategories(branchId: string | null | undefined) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['warehouse-categories', organizationId, branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('inventory_categories')
          .select()
          .eq('organization_id', organizationId!)
          .eq('branch_id', branchId!)
          .order('sort_order')
          .order('name'),
      ),
    enabled: Boolean(organizationId && branchId),
    staleTime: 5 * 60_000,
  })
}

/** For the field of a product; null is no category. There are none until the branch's are known. */
export function useCategoryOptions(branchId: string | null | undefined): Option<string | null>[] {
  const { t } = useLanguage()
  const { data = [], isPending } = useStockCategories(branchId)
  if (branchId && isPending) return []
  return [
    { value: null, label: t('warehouse.noCategoryOption') },
    ...data.map(({ id, name, color }) => ({ value: id, label: name, colour: color })),
  ]
}
