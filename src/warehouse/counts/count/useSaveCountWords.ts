/*
 * Writes the changed name or notes to the row of a count and turns a failure into a form error
 * instead of throwing it.
 */
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewCounts } from '../useDeleteCount'

export interface CountWords {
  name: string | null
  notes: string | null
}

/** Saves what a count is called; what comes back is wrong with the entries. */
export function useSaveCountWords(countId: string) {
  const { t } = useLanguage()
  const renew = useRenewCounts()
  // Undefined means saved. After a failure neither the notice nor the renewal runs, so the form
  // can show the error.
  return async (changes: Partial<CountWords>): Promise<{ form: string } | undefined> => {
    try {
      await fetchData(backendClient.from('inventory_counts').update(changes).eq('id', countId))
    } catch (error) {
      return { form: failureText(error) }
    }
    notify.success(t('stocktaking.countUpdated'))
    await renew()
  }
}
