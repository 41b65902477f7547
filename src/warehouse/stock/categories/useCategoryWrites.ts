/*
 * Holds the writes to the categories of one branch. A write calls the backend, notifies of success
 * and then renews the cached queries; a failure is caught here and does not reach the caller as an
 * exception. Saving differs from the rest in that its refusals go back to the form as messages,
 * not into a notice.
 */
import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewStock } from '../../shared/useRenewStock'
import type { StockCategory } from '../../shared/useStockCategories'

export interface CategoryEntries {
  name: string
  description: string | null
  color: string
}

export interface CategoryCopy {
  categoryIds: string[]
  branchIds: string[]
  withProducts: boolean
}

/**
 * An error object without a code gives undefined, which matches none of the cases below.
 */
const codeOf = (error: unknown) => (error as { code?: string }).code

/** What the category manager writes for a branch. Each says itself what came of it, and whether it was done. */
export function useCategoryWrites(branchId: string) {
  const { t, count } = useLanguage()
  const cache = useQueryClient()
  const renewStock = useRenewStock()
  const organizationId = useOrganization().currentOrganization?.id
  const table = () => backendClient.from('inventory_categories')

  // The categories are awaited, so a caller stays busy until the list is fetched again; the stock
  // is renewed in the background.
  const renew = async () => {
    await cache.invalidateQueries({ queryKey: ['warehouse-categories'] })
    // the list of products stands in their order and bears their names
    void renewStock()
  }
  const told = (error: unknown, inUse?: string) => {
    // 23503 is the Postgres code for a broken foreign key, here a category that other rows still
    // refer to. Only the delete passes a text for it; the other writes show the general message.
    notify.error(codeOf(error) === '23503' && inUse ? inUse : `${t('common.error')}: ${failureText(error)}`)
    return false
  }

  return {
    // Gives undefined once saved, else a message under the place where the form shows it: name for
    // a name already taken, form for everything else.
    saveWarehouseCategory: async (
      entries: CategoryEntries,
      /** of a category that is there already, what differs from it */
      changes: Partial<CategoryEntries> | null,
      { id, last }: { id: string; last: number },
    ): Promise<{ name?: string; form?: string } | undefined> => {
      if (!organizationId) return { form: t('warehouse.noOrganization') }
      // An edit writes just the fields that differ, so the others are not overwritten with what
      // the form loaded earlier.
      const changed = { ...(changes ?? entries), updated_at: new Date().toISOString() }
      // Needed only for an insert. A new category goes to the end: last 4 gives place 5, last −1
      // gives place 0.
      const row = { id, organization_id: organizationId, branch_id: branchId, sort_order: last + 1, ...entries }
      try {
        // Insert and fallback update aim at the same id, which is why the form has to keep its id
        // between attempts.
        if (changes) await fetchData(table().update(changed).eq('id', id))
        else await addOnce(table().insert(row), () => table().update(changed).eq('id', id), row)
      } catch (error) {
        // 23505 is the Postgres code for a broken unique constraint.
        if (codeOf(error) === '23505') return { name: t('warehouse.categoryAlreadyExists') }
        return { form: `${t('common.error')}: ${failureText(error)}` }
      }
      notify.success(t(changes ? 'warehouse.categoryUpdated' : 'warehouse.categoryAdded'))
      await renew()
    },

    deleteCategory: async ({ id }: StockCategory) => {
      try {
        await fetchData(table().delete().eq('id', id))
      } catch (error) {
        return told(error, t('warehouse.categoryDeleteError'))
      }
      notify.success(t('warehouse.categoryDeleted'))
      await renew()
      return true
    },

    reorderWarehouseCategories: async (categories: StockCategory[]) => {
      try {
        // The new order is told by the position of the ids alone, so the whole list is sent and
        // not just the moved row.
        await fetchData(
          backendClient.call('reorder_inventory_categories', { p_category_ids: categories.map(({ id }) => id) }),
        )
        notify.success(t('warehouse.categoryOrderSaved'))
      } catch (error) {
        told(error)
      }
      // Runs after a failure too, so that the list is fetched again and shows the stored order.
      await renew()
    },

    copyCategoriesToBranches: async ({ categoryIds, branchIds, withProducts }: CategoryCopy) => {
      try {
        const [done] = await fetchRows(
          backendClient.call('copy_inventory_categories', {
            p_source_branch_id: branchId,
            p_category_ids: categoryIds,
            p_target_branch_ids: branchIds,
            p_with_products: withProducts,
          }),
        )
        // The counts stand in the first row; if there is no row or a field is missing, they are 0.
        const {
          categories_copied: copied = 0,
          categories_skipped: skipped = 0,
          products_copied: products = 0,
        } = done ?? {}
        // The number of copied categories is told even when it is 0, the other two only when there
        // is something to tell.
        const said = [count(copied, 'warehouse.categoriesCopied')]
        if (skipped) said.push(count(skipped, 'warehouse.categoriesSkipped'))
        if (products) said.push(count(products, 'warehouse.productsCopiedCount'))
        notify.success(said.join('. '), { duration: 5000 })
      } catch (error) {
        return told(error)
      }
      await renew()
      return true
    },
  }
}
