/*
 * Builds the function that inserts a product and then renews the stock. Failures of the insert are
 * turned into a refusal for the form.
 */
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { ProductEntries } from '../../shared/product/product'
import { useProductRefusal } from '../../shared/product/useProductRefusal'
import { useRenewStock } from '../../shared/useRenewStock'

/** Adds a product to the stock of a branch, or to the organisation's without one. What comes back is why it was not added. */
export function useSaveWarehouseProduct(branchId: string) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const renew = useRenewStock()
  const refusalOf = useProductRefusal()
  return async (id: string, entries: ProductEntries): Promise<ReturnType<typeof refusalOf> | undefined> => {
    if (!organizationId) return { form: t('warehouse.noOrganization') }
    // An empty branchId is stored as null, which makes it a product without a branch.
    const row = { id, organization_id: organizationId, branch_id: branchId || null, ...entries }
    const table = backendClient.from('inventory_products')
    try {
      // The update passed as second argument carries only the entries, so it leaves organisation
      // and branch alone.
      await addOnce(table.insert(row), () => table.update(entries).eq('id', id), row)
    } catch (error) {
      return refusalOf(error)
    }
    notify.success(t('warehouse.productAdded'))
    // Stands outside the try, so a failing renewal is not reported as a refused product.
    await renew()
  }
}
