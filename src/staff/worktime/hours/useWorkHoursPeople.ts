/*
 * Builds the list of people to choose from for a range of months by merging two sources: the
 * branch's present employees, and whoever the backend reports as having worked there in those
 * months. Someone found in both appears once, as present.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useBranchEmployees } from '../schedule/useBranchEmployees'
import { daysOf, type HoursOf } from './useTimesheets'

/**
 * Polish order puts "Ł" between "L" and "M"; plain string comparison would put it after "Z".
 */
const names = new Intl.Collator('pl')

/** Who works in a branch, and who did in these months but left; by name. */
export function useWorkHoursPeople({ branchId, monthFrom, monthTo }: Omit<HoursOf, 'userId'>, enabled: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  const { data: employees } = useBranchEmployees(enabled ? branchId : null)
  const { data: worked = [] } = useQuery({
    queryKey: ['worked-in-branch', organizationId, branchId, monthFrom, monthTo],
    queryFn: () => {
      const { first, last } = daysOf({ monthFrom, monthTo })
      return fetchRows(
        backendClient.call('get_branch_timesheet_people', {
          p_organization_id: organizationId!,
          p_branch_id: branchId,
          p_date_from: first,
          p_date_to: last,
        }),
      )
    },
    enabled: Boolean(enabled && organizationId && branchId),
  })
  // Without the employees there is nothing to compare with, and everybody in `worked` would be
  // marked as having left. A missing `worked` only shortens the list.
  if (!employees) return undefined
  const present = new Set(employees.map(({ id }) => id))
  return [
    ...employees.map(({ id, name }) => ({ id, name, hasLeft: false })),
    ...worked
      .filter(({ user_id }) => !present.has(user_id))
      .map(({ user_id, full_name }) => ({ id: user_id, name: full_name, hasLeft: true })),
  ].toSorted((one, other) => names.compare(one.name ?? '', other.name ?? ''))
}
