/*
 * Collects what is needed to rank the colleagues for one offered shift, and serves it as a query.
 * The employees of the shift's branch come first, because their ids narrow the three reads that
 * follow; those run side by side, and `rankCandidates` joins the results in memory. Next to the
 * ranked list, `hasPositions` tells whether the shift's holder has a position at all, without
 * which everybody counts as matching.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { dayAfter } from '@/core/dates'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { rankCandidates } from './candidates'

/** One entry of the schedule, as its calendars and forms have it. */
export type OfferedShift = Pick<
  Row<'schedules'>,
  'id' | 'user_id' | 'branch_id' | 'organization_id' | 'date' | 'start_time' | 'end_time'
> & { profiles: { full_name: string | null } | null }

async function loadCandidates(shift: OfferedShift) {
  const { branch_id, organization_id, date, user_id } = shift
  const employees = await fetchRows(backendClient.call('get_branch_employees_secure', { p_branch_id: branch_id }))
  const colleagues = employees
    .filter((employee) => employee.user_id !== user_id)
    .map(({ user_id: id, full_name }) => ({ id, full_name }))
  const ids = colleagues.map(({ id }) => id)
  // Nobody else works in the branch, so the three reads are spared.
  if (!ids.length) return { candidates: [], hasPositions: false }
  // Entries are read from the day before to the day after, since 22:00-06:00 on the eve collides
  // with a shift at 05:00. They are limited by organisation, not by branch or type, so work in
  // another branch and absences count too. Their order decides which conflict the note names: the
  // earliest. Positions include the holder's, to compare with, and are sorted by id so that pages
  // neither overlap nor leave gaps.
  const [entries, preferences, positions] = await Promise.all([
    fetchRows(
      backendClient
        .from('schedules')
        .select(['user_id', 'date', 'start_time', 'end_time'])
        .eq('organization_id', organization_id)
        .in('user_id', ids)
        .gte('date', dayAfter(date, -1))
        .lte('date', dayAfter(date))
        .order('date')
        .order('start_time'),
    ),
    fetchRows(
      backendClient
        .from('employee_schedule_preferences')
        .select()
        .eq('organization_id', organization_id)
        .in('user_id', ids),
    ),
    fetchAllPages((from, to) =>
      backendClient
        .from('employee_positions')
        .select(['user_id', 'position_id'])
        .eq('organization_id', organization_id)
        .in('user_id', [user_id, ...ids])
        .order('id')
        .range(from, to),
    ),
  ])
  const words = {
    busy: translate('replacementRequest.busy'),
    allDay: translate('replacementRequest.allDay'),
    available: translate('replacementRequest.available'),
    unavailable: translate('replacementRequest.unavailableThen'),
    undeclared: translate('replacementRequest.undeclared'),
  }
  return {
    candidates: rankCandidates(shift, colleagues, { entries, preferences, positions }, words),
    hasPositions: positions.some((held) => held.user_id === user_id),
  }
}

/** Who could take this shift over. */
export const useCandidates = (shift: OfferedShift) =>
  useQuery({
    queryKey: ['replacement-candidates', shift.organization_id, shift.id],
    queryFn: () => loadCandidates(shift),
    // somebody may have got a shift since
    gcTime: 0,
  })
