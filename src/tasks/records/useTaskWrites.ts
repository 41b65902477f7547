import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import type { TaskStatus } from './status'

/** What shows tasks or how far they are; a task that is done is no longer told of as new. */
const shown = [
  'tasks-paginated',
  'tasks-calendar',
  'task',
  'task-branch-statuses',
  'task-responses',
  'unacknowledged-tasks',
]

export function useRenewTasks() {
  const client = useQueryClient()
  return () => Promise.all(shown.map((key) => client.invalidateQueries({ queryKey: [key] })))
}

/** What one does with a whole task; each says how it went. */
export function useTaskWrites() {
  const { t } = useLanguage()
  const renew = useRenewTasks()
  return {
    changeStatus: async (id: string, status: TaskStatus) => {
      try {
        const changes = { status, updated_at: new Date().toISOString() }
        await fetchData(backendClient.from('tasks').update(changes).eq('id', id).select(['id']).single())
        notify.success(t('tasks.statusUpdated'))
      } catch (error) {
        notify.error(`${t('tasks.statusUpdateError')}: ${failureText(error)}`)
      }
      await renew()
    },
    /** Asks first; true when the task is gone, with its answers and photos. */
    deleteTask: async (id: string): Promise<boolean> => {
      const isSure = await confirm({
        title: t('tasks.confirmDeleteTitle'),
        text: t('tasks.confirmDeleteDescription'),
        action: t('tasks.delete'),
        keep: t('tasks.cancel'),
      })
      if (!isSure) return false
      try {
        await fetchData(backendClient.from('tasks').delete().eq('id', id).select(['id']).single())
      } catch (error) {
        notify.error(`${t('tasks.deleteError')}: ${failureText(error)}`)
        return false
      }
      notify.success(t('tasks.taskDeleted'))
      void renew()
      return true
    },
  }
}
