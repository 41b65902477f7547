/*
 * Reads one employee's timesheets and planned shifts side by side and marks each shift by whether
 * a timesheet was begun on its date. The query lies under allMissingKey, so explaining an entry
 * makes it stale too.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter, getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { allMissingKey } from './missing'

async function loadEmployeeWeek(organizationId: string, userId: string) {
  // If today is the 15th, this is the 8th; for the shifts both ends are included.
  const from = dayAfter(getPolishToday(), -7)
  const [timesheets, schedules] = await Promise.all([
    fetchRows(
      backendClient
        .from('timesheets')
        .select(['id', 'clock_in', 'clock_out', { branches: ['name'] }])
        .eq('organization_id', organizationId)
        .eq('user_id', userId)
        .gte('clock_in', from)
        .order('clock_in', 'desc'),
    ),
    fetchRows(
      backendClient
        .from('schedules')
        .select(['id', 'branch_id', 'date', 'start_time', 'end_time', 'linked_schedule_id', { branches: ['name'] }])
        .eq('organization_id', organizationId)
        .eq('user_id', userId)
        .gte('date', from)
        .lte('date', getPolishToday())
        .order('date', 'desc')
        .order('start_time'),
    ),
  ])
  // Only the date part of clock_in is kept, so one timesheet marks all the shifts of that date.
  const worked = new Set(timesheets.map(({ clock_in }) => clock_in.slice(0, 10)))
  // Of linked shifts only those from 07:00 on stay: a half that starts at 22:00 is kept, the one
  // at 00:00 is dropped.
  return {
    timesheets,
    // the first half of a night shift stands for both
    shifts: schedules
      .filter(({ linked_schedule_id, start_time }) => !linked_schedule_id || (start_time ?? '') >= '07:00')
      .map((shift) => ({ ...shift, hasTimesheet: worked.has(shift.date) })),
  }
}

/** What somebody was to work in the last seven days, and what he entered. */
export function useEmployeeWeek(userId: string) {
  // An organisation must be chosen before this hook runs, as null would throw here.
  const organizationId = useOrganization().currentOrganization!.id
  return useQuery({
    queryKey: [allMissingKey, 'week', organizationId, userId],
    queryFn: () => loadEmployeeWeek(organizationId, userId),
  })
}
