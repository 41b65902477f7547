/*
 * Offers the three writes to the table of calendars, all run through `attempt`. It waits for the
 * write, reports the outcome to the user and marks the affected queries as stale. Callers get a
 * boolean and no exception, so they need only decide whether to close or stay.
 */
import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { TaskCalendar } from '../records/useTaskCalendars'

type Entry = Pick<TaskCalendar, 'name' | 'description' | 'color'>

/** Makes, changes and deletes calendars; each says how it went and answers whether it is done. */
export function useTaskCalendarMutations() {
  const { t } = useLanguage()
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const table = () => backendClient.from('task_calendars')

  // Catches a rejected write and answers false, before any query is invalidated. After a success
  // the keys are matched by their beginning, so 'tasks-calendar' reaches the cached months of all
  // branches and filters.
  const attempt = async (success: TextKey, work: PromiseLike<{ id: string }>): Promise<boolean> => {
    try {
      await work
    } catch (error) {
      console.error(error)
      notify.error(`${t('tasks.error')}: ${failureText(error)}`)
      return false
    }
    notify.success(t(success))
    // tasks are drawn in their calendar's colour
    for (const key of ['task-calendars', 'tasks-calendar', 'task']) void client.invalidateQueries({ queryKey: [key] })
    // The refetches are not awaited, so a dialog can close before the new rows are there.
    return true
  }
  return {
    createCalendar: (entry: Entry & { branch_id: string }) =>
      attempt(
        'taskCalendars.created',
        fetchData(
          table()
            .insert({ ...entry, organization_id: organizationId! })
            .select(['id'])
            .single(),
        ),
      ),
    updateCalendar: (id: string, changes: Partial<Entry & Pick<TaskCalendar, 'is_active'>>) =>
      attempt('taskCalendars.updated', fetchData(table().update(changes).eq('id', id).select(['id']).single())),
    deleteCalendar: (id: string) =>
      attempt('taskCalendars.deleted', fetchData(table().delete().eq('id', id).select(['id']).single())),
  }
}
