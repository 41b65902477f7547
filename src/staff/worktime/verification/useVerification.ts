import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter, warsawClock } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { daysOf, type HoursOf } from '../hours/useTimesheets'
import { loadEntries } from '../schedule/useScheduleEntries'
import { compareWithSchedule, mergeNightShiftRows, presentOf } from './compare'

type Shown = { branchId: string; userId: string | null; first: string; last: string }

const loadWorked = (organizationId: string, { branchId, userId, first, last }: Shown) =>
  fetchAllPages((from, to) => {
    const entries = backendClient
      .from('timesheets')
      .select(['id', 'user_id', 'clock_in', 'clock_out', 'worked_minutes', { profiles: ['full_name'] }])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId)
      .gte('clock_in', `${first}T00:00:00`)
      .lte('clock_in', `${last}T23:59:59`)
      .order('clock_in')
      .order('id')
      .range(from, to)
    return userId ? entries.eq('user_id', userId) : entries
  })

async function findScheduleTimesheetDiscrepancies(organizationId: string, shown: Shown) {
  const { branchId, userId, first, last } = shown
  // a night belongs to the day on which it begins, and who is late for it comes on the next one
  const wider = { first: dayAfter(first, -1), last: dayAfter(last) }
  const [rows, entries, twice] = await Promise.all([
    loadEntries(organizationId, { branchId, employeeId: userId ?? 'all', from: wider.first, to: wider.last }),
    loadWorked(organizationId, { ...shown, ...wider }),
    fetchRows(
      backendClient.call('get_time_entered_twice', { p_branch_id: branchId, p_from: wider.first, p_to: wider.last }),
    ),
  ])
  const isTwice = new Set(twice.map(({ timesheet_id }) => timesheet_id))
  const worked = entries.map((entry) => ({ ...entry, isTwice: isTwice.has(entry.id) }))
  const shifts = mergeNightShiftRows(rows)
  const now = new Date(warsawClock(Date.now())).toISOString().slice(0, 16)
  return {
    discrepancies: compareWithSchedule(shifts, worked, { first, last, now }),
    // for one person alone, nobody else was read
    present: { schedule: shifts, timesheet: presentOf(entries) },
    days: { first, last },
  }
}

/** Where the schedule of a branch and the time worked there differ, and who was there together. */
export function useVerification({ branchId, userId, ...months }: HoursOf) {
  const organizationId = useOrganization().currentOrganization?.id
  const { first, last } = daysOf(months)
  return useQuery({
    queryKey: ['timesheet-schedule-verify', organizationId, branchId, userId ?? 'all', first, last],
    queryFn: () => findScheduleTimesheetDiscrepancies(organizationId!, { branchId: branchId!, userId, first, last }),
    enabled: Boolean(organizationId && branchId),
    staleTime: 30_000,
    // who comes back from correcting an entry must not find it wrong still
    refetchOnMount: 'always',
  })
}
