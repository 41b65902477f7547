/*
 * Reads the monthly hours that the given people wish for into a map by user id. The last map stays
 * on show while another set of people is loading, and before the first answer the map is empty.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'

const none: ReadonlyMap<string, number> = new Map()

/**
 * Somebody without a row is missing from the map.
 */
async function loadWishes(organizationId: string, people: readonly string[]): Promise<ReadonlyMap<string, number>> {
  const rows = await fetchAllPages((from, to) =>
    backendClient
      .from('employee_schedule_preferences')
      .select(['user_id', 'desired_monthly_hours'])
      .eq('organization_id', organizationId)
      .in('user_id', people)
      .order('user_id')
      .range(from, to),
  )
  // No number becomes 0, and monthlyHours turns both 0 and a missing person into null, shown as a
  // dash in the difference.
  return new Map(rows.map(({ user_id, desired_monthly_hours }) => [user_id, desired_monthly_hours ?? 0]))
}

/** How many hours a month these people would like to work. */
export function useWishedHours(people: readonly string[]) {
  const organizationId = useOrganization().currentOrganization?.id
  const { data = none } = useQuery({
    queryKey: ['employee_schedule_preferences', organizationId, people],
    queryFn: () => loadWishes(organizationId!, people),
    enabled: Boolean(organizationId) && people.length > 0,
    placeholderData: keepPreviousData,
  })
  return data
}
