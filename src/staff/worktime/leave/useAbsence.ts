import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { type Entered, notesOf, type Typed } from './absence'

const absence = (id: string) =>
  backendClient
    .from('schedules')
    .select(['id', 'branch_id', 'user_id', 'date', 'schedule_type', 'notes', { profiles: ['full_name'] }])
    .eq('id', id)
    .neq('schedule_type', 'work')

export const loadAbsence = (id: string) => fetchData(absence(id).single())
export type StoredAbsence = Awaited<ReturnType<typeof loadAbsence>>

/** One day of absence, for the form, which begins with it as it is now; null when there is none. */
export const useAbsence = (id: string, enabled: boolean) =>
  useQuery({ queryKey: ['absence', id], queryFn: () => fetchData(absence(id).maybeSingle()), enabled, gcTime: 0 })

/** The shifts that somebody has in other branches from one day to another. */
export function useShiftsElsewhere({ user_id, branch_id, start_date, end_date }: Typed) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['schedules', 'elsewhere', organizationId, user_id, branch_id, start_date, end_date],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('schedules')
          .select(['date', { branches: ['name'] }])
          .eq('organization_id', organizationId!)
          .eq('user_id', user_id!)
          .eq('schedule_type', 'work')
          .neq('branch_id', branch_id!)
          .gte('date', start_date!)
          .lte('date', end_date!)
          .order('date'),
      ),
    enabled: Boolean(organizationId && user_id && branch_id && start_date && end_date),
  })
}

/**
 * Stores an absence, one entry for each of its days; with `id` that entry becomes the first of them. Gives the days on which
 * the employee already has an entry in this branch: then nothing was stored.
 */
export function useSaveAbsence() {
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  return async function saveLeaveEntries(attempt: string, id: string | null, absence: Entered): Promise<string[]> {
    const taken = await fetchRows(
      backendClient.call('save_absence', {
        p_id: id,
        p_attempt: attempt,
        p_organization_id: organizationId!,
        p_branch_id: absence.branch_id,
        p_user_id: absence.user_id,
        p_type: absence.schedule_type,
        p_date_from: absence.start_date,
        p_date_to: absence.end_date,
        p_notes: notesOf(absence),
      }),
    )
    if (!taken.length)
      await Promise.all(
        ['leave-entries-paginated', 'schedules'].map((key) => client.invalidateQueries({ queryKey: [key] })),
      )
    return taken.map((row) => row.taken)
  }
}
