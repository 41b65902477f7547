/*
 * Deletes a count after asking, and marks cached queries as stale once counts have changed. Both
 * hooks return a function to be called later, and the deletion tells its caller by true or false
 * whether the count is gone.
 */
import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { useRenewStock } from '../shared/useRenewStock'

/**
 * Adds the result types of three procedures to the shared schema; it exists for the type checker
 * only and does nothing at run time.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    finish_inventory_count: { movements_created: number }
    apply_inventory_count: { movements_created: number }
    delete_inventory_count_with_reversal: { was_applied: boolean; movements_reversed: number }
  }
}

/** After a count was started, ended or deleted. */
export function useRenewCounts() {
  const cache = useQueryClient()
  const renewStock = useRenewStock()
  return async () => {
    // Keys match by their leading elements, so `inventory-count` covers such queries for any id,
    // but not `inventory-counts`, which is a different element.
    await Promise.all([
      ...['inventory-counts', 'inventory-count', 'inventory-count-items'].map((key) =>
        cache.invalidateQueries({ queryKey: [key] }),
      ),
      renewStock(),
    ])
  }
}

export function useDeleteCount() {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const renewStock = useRenewStock()
  return async ({ id, name, status }: Pick<Row<'inventory_counts'>, 'id' | 'name' | 'status'>): Promise<boolean> => {
    const isSure = await confirm({
      title: t('stocktaking.deleteCountConfirm', { name: name ?? t('warehouse.inventoryCount') }),
      text: status === 'applied' && t('stocktaking.deleteAppliedCountConfirm'),
      action: t('stocktaking.deleteCount'),
    })
    if (!isSure) return false
    try {
      const { was_applied, movements_reversed } = await fetchData(
        backendClient.call('delete_inventory_count_with_reversal', { p_count_id: id }),
      )
      // The message mentions a reversal only if movements were in fact reversed; an applied count
      // with 0 of them gets the plain one.
      const isReversed = was_applied && movements_reversed > 0
      notify.success(
        isReversed
          ? t('stocktaking.countDeletedWithReversal', { count: movements_reversed })
          : t('stocktaking.countDeleted'),
      )
    } catch (error) {
      notify.error(failureText(error))
      return false
    }
    // Reached only after a successful deletion. The queries of the single count are left alone, so
    // a view still showing it is not made to fetch what no longer exists.
    await Promise.all([cache.invalidateQueries({ queryKey: ['inventory-counts'] }), renewStock()])
    return true
  }
}
