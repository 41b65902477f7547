import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'

/** The jobs that the organisation knows, by name. */
export const useOrganizationPositions = (organizationId: string) =>
  useQuery({
    queryKey: ['organization-positions', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('organization_positions')
          .select(['id', 'position_name'])
          .eq('organization_id', organizationId)
          .order('position_name'),
      ),
  })

/** The ids of those that somebody can fill. */
export const useEmployeePositions = (userId: string, organizationId: string) =>
  useQuery({
    queryKey: ['employee-positions', userId, organizationId],
    queryFn: async () => {
      const rows = await fetchRows(
        backendClient
          .from('employee_positions')
          .select(['position_id'])
          .eq('user_id', userId)
          .eq('organization_id', organizationId),
      )
      return rows.map(({ position_id }) => position_id)
    },
  })

/** Makes these the positions that somebody can fill, all or none. */
export const saveEmployeePositions = (userId: string, organizationId: string, positions: readonly string[]) =>
  fetchData(
    backendClient.call('set_employee_positions', { p_org: organizationId, p_user: userId, p_position_ids: positions }),
  )
