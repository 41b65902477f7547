/*
 * Fetches the tasks of one month through a backend function and keeps them for a minute per
 * combination of filters. Every filter is part of the query key, so a change of month, branch or
 * calendar is a query of its own, while the former result stays on show as placeholder data.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { lastDayOf } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

type Shown = { branchId: string | null; calendarId: string; includeCompleted: boolean }

/** The tasks that are due in a month, of one branch or calendar or of all. */
export function useCalendarTasks(month: string, { branchId, calendarId, includeCompleted }: Shown) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['tasks-calendar', organizationId, month, branchId, calendarId, includeCompleted],
    // Both ends of the range are days of the same month. The query does not start by itself before
    // there is an organisation, which is what the assertion on its id relies on.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_tasks_for_calendar', {
          p_organization_id: organizationId!,
          p_date_from: `${month}-01`,
          p_date_to: lastDayOf(month),
          p_branch_id: branchId,
          p_include_completed: includeCompleted,
          p_calendar_id: calendarId === 'all' ? null : calendarId,
        }),
      ),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
}
export type CalendarTask = NonNullable<ReturnType<typeof useCalendarTasks>['data']>[number]
