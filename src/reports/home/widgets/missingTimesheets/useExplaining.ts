/*
 * Holds the two writes behind the mark on an entry: inserting a row into
 * schedule_timesheet_dismissals sets it, deleting that row takes it back. Both tell their outcome
 * in a notice and then, failed or not, have the lists read again.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { allMissingKey } from './missing'

/** Marks a missing entry as explained, or takes the mark back. */
export function useExplaining() {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const organizationId = useOrganization().currentOrganization!.id
  // The key is a prefix, so it also covers useEmployeeWeek. The returned promise keeps a mutation
  // pending until the queries in use have been fetched again.
  const settled = () => cache.invalidateQueries({ queryKey: [allMissingKey] })
  const failed = (text: string) => (error: unknown) => notify.error(`${text}: ${failureText(error)}`)

  // A reason of nothing but blanks is stored as null.
  const explain = useMutation({
    mutationFn: ({ scheduleId, reason }: { scheduleId: string; reason: string }) =>
      fetchData(
        backendClient
          .from('schedule_timesheet_dismissals')
          .insert({ schedule_id: scheduleId, organization_id: organizationId, reason: reason.trim() || null }),
      ),
    onSuccess: () => notify.success(t('dashboard.dismissSuccess')),
    onError: failed(t('dashboard.dismissError')),
    onSettled: settled,
  })
  const takeBack = useMutation({
    mutationFn: (scheduleId: string) =>
      fetchData(
        backendClient
          .from('schedule_timesheet_dismissals')
          .delete()
          .eq('schedule_id', scheduleId)
          .eq('organization_id', organizationId),
      ),
    onSuccess: () => notify.success(t('dashboard.undismissSuccess')),
    onError: failed(t('dashboard.undismissError')),
    onSettled: settled,
  })
  // While explain is pending its id comes first; otherwise it is the id last handed to takeBack,
  // or undefined before its first use.
  return { explain, takeBack, saved: explain.isPending ? explain.variables.scheduleId : takeBack.variables }
}
