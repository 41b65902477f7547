/*
 * Reads one person's work entries for a date within the current organisation, earliest first, in
 * the shape that the hooks for candidates and requests take.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import type { OfferedShift } from './useCandidates'

/** When somebody works on a day, in any branch. */
export function useShiftsOfDay(userId: string | null, date: string) {
  const organizationId = useOrganization().currentOrganization?.id
  // `enabled` holds the query back until both ids are known, which is what the `!` marks in the
  // filters rely on; a manual `refetch` would get round that. The key begins with `schedules`, so
  // invalidating that prefix renews this list too.
  return useQuery({
    queryKey: ['schedules', 'of-day', organizationId, userId, date],
    queryFn: (): Promise<OfferedShift[]> =>
      fetchRows(
        backendClient
          .from('schedules')
          .select([
            'id',
            'user_id',
            'branch_id',
            'organization_id',
            'date',
            'start_time',
            'end_time',
            { profiles: ['full_name'] },
          ])
          .eq('organization_id', organizationId!)
          .eq('user_id', userId!)
          .eq('date', date)
          .eq('schedule_type', 'work')
          .order('start_time'),
      ),
    enabled: Boolean(organizationId && userId),
  })
}
