/*
 * Puts a question before the resetting and deleting of a list, and starts the change only after a
 * yes. The mutation then shows its own notice and refreshes the lists.
 */
import { useLanguage } from '@/core/texts'
import { confirm } from '@/core/ui'
import { useChecklistMutations } from './useChecklistMutations'

/** What takes a list's ticks and photos away for good asks first. */
export function useListActions() {
  const { t } = useLanguage()
  const { deleteInstance, resetInstance } = useChecklistMutations()
  return {
    reset: async (id: string) => {
      const question = {
        title: t('checklists.resetTitle'),
        text: t('checklists.resetText'),
        action: t('checklists.reset'),
      }
      // The returned promise ends when the change is started, not when it is done.
      if (await confirm(question)) resetInstance.mutate(id)
    },
    remove: async (id: string) => {
      const question = {
        title: t('checklists.deleteTitle'),
        text: t('checklists.deleteText'),
        action: t('checklists.delete'),
      }
      if (await confirm(question)) deleteInstance.mutate(id)
    },
  }
}
