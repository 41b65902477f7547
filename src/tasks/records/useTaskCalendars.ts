/*
 * Loads the organization's task calendars sorted by display_order and keeps them fresh for five
 * minutes. Nothing is filtered by is_active, so callers that want only active calendars must do
 * that themselves.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export type TaskCalendar = Row<'task_calendars'>

/** The calendars of all branches in their order, also those that are switched off. */
export function useTaskCalendars() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['task-calendars', organizationId],
    // The `!` relies on `enabled`, which holds the query back until an organization is known.
    queryFn: () =>
      fetchRows(
        backendClient.from('task_calendars').select().eq('organization_id', organizationId!).order('display_order'),
      ),
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
}
