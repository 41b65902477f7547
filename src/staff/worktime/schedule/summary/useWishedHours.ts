import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

const none: ReadonlyMap<string, number> = new Map()

async function loadWishes(organizationId: string): Promise<ReadonlyMap<string, number>> {
  const rows = await fetchRows(
    backendClient
      .from('employee_schedule_preferences')
      .select(['user_id', 'desired_monthly_hours'])
      .eq('organization_id', organizationId),
  )
  return new Map(rows.map(({ user_id, desired_monthly_hours }) => [user_id, desired_monthly_hours ?? 0]))
}

/** How many hours a month everybody would like to work. */
export function useWishedHours() {
  const organizationId = useOrganization().currentOrganization?.id
  const { data = none } = useQuery({
    queryKey: ['employee_schedule_preferences', organizationId],
    queryFn: () => loadWishes(organizationId!),
    enabled: Boolean(organizationId),
  })
  return data
}
