import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewCounts } from '../useDeleteCount'

interface NewCount {
  name: string | null
  notes: string | null
  /** null: every product of the branch */
  categories: string[] | null
}

/** Starts a count with its products; gives its id, or what is wrong. */
export function useCreateInventoryCount(branchId: string) {
  const { t } = useLanguage()
  const renew = useRenewCounts()
  return async ({ name, notes, categories }: NewCount): Promise<{ id?: string; refused?: { form: string } }> => {
    try {
      const id = await fetchData(
        backendClient.call('start_inventory_count', {
          p_branch_id: branchId,
          p_name: name,
          p_notes: notes,
          p_category_ids: categories,
        }),
      )
      notify.success(t('stocktaking.countCreated'))
      return { id }
    } catch (error) {
      const { message } = error as Error
      if (message.includes('NOTHING_TO_COUNT')) return { refused: { form: t('stocktaking.nothingToCount') } }
      const isOther = message.includes('idx_inventory_counts_active_per_branch')
      // it may be this one, whose answer was lost
      if (isOther) void renew()
      return { refused: { form: isOther ? t('stocktaking.branchHasActiveCount') : failureText(error) } }
    }
  }
}
