/*
 * Reads one switch of the organisation and offers a test of whether a day is over and locked.
 * While the switch is not loaded, it counts as off and isPastDate says false.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'

async function loadLock(organizationId: string): Promise<boolean> {
  const { data } = await backendClient
    .from('employee_field_config')
    .select(['is_visible'])
    .eq('organization_id', organizationId)
    .eq('field_name', 'block_past_schedule_changes')
    .maybeSingle()
  // No row means that the lock is off.
  return data?.is_visible ?? false
}

/** Whether the organisation leaves the schedule of days that are over as it is. It holds for everybody. */
export function usePastScheduleLock() {
  const organizationId = useOrganization().currentOrganization?.id
  const { data: blockPastSchedule = false } = useQuery({
    queryKey: ['block-past-schedule', organizationId],
    queryFn: () => loadLock(organizationId!),
    enabled: Boolean(organizationId),
    staleTime: 60_000,
  })
  // Days are compared as text, and today itself is not past: with the lock on, "2026-04-09" is
  // past on "2026-04-10".
  return { blockPastSchedule, isPastDate: (day: string) => blockPastSchedule && day < getPolishToday() }
}
