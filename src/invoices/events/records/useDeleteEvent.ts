/*
 * Asks the user first and deletes only after a yes; the promise gives false both when the user
 * declines and when deleting fails.
 */
import { useLanguage } from '@/core/texts'
import { confirm } from '@/core/ui'
import { useEventMutations } from './useEventMutations'

export function useDeleteEvent() {
  const { t } = useLanguage()
  const { deleteEvent } = useEventMutations()
  return async (id: string): Promise<boolean> => {
    const isSure = await confirm({
      title: t('events.deleteTitle'),
      text: t('events.deleteText'),
      action: t('events.deleteAction'),
      keep: t('events.cancel'),
    })
    return isSure && deleteEvent(id)
  }
}
