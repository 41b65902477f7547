import { useMutation, useQuery } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewStock } from '../shared/useRenewStock'

export const WAREHOUSE = '/dashboard/warehouse'

async function fetchProduct(id: string, organizationId: string) {
  const { data, error } = await backendClient
    .from('inventory_products')
    .select(['*', { inventory_categories: ['id', 'name', 'color'] }])
    .eq('id', id)
    .eq('organization_id', organizationId)
    .maybeSingle()
  // an address that holds no id at all leads to no product either
  if (error && error.code !== '22P02') throw error
  return data
}

export type ProductDetail = NonNullable<Awaited<ReturnType<typeof fetchProduct>>>

/** A stock product of the chosen company, or null. */
export function useStockProduct(id: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['warehouse-product-detail', id, organizationId],
    queryFn: () => fetchProduct(id, organizationId!),
    enabled: Boolean(organizationId),
  })
}

/** How many dishes take the product from the stock; asked only before it is deleted. */
export const countDishesTaking = (id: string): Promise<number> =>
  fetchData(backendClient.call('count_dishes_taking', { p_product_id: id }))

/** Takes a product off the lists; its movements, prices and orders keep it. */
export function useDeactivateProduct(id: string) {
  const { t } = useLanguage()
  const renew = useRenewStock()
  const navigate = useNavigate()
  return useMutation({
    mutationFn: () => fetchData(backendClient.from('inventory_products').update({ is_active: false }).eq('id', id)),
    onSuccess: async () => {
      notify.success(t('warehouse.productDeleted'))
      await navigate(WAREHOUSE)
      await renew()
    },
    onError: (error) => notify.error(`${t('common.error')}: ${failureText(error)}`),
  })
}
