import { type QueryClient, queryOptions, useQuery } from '@tanstack/react-query'
import { loadEmployee } from './employee'

const employeeQuery = (employeeId: string, organizationId: string) =>
  queryOptions({
    queryKey: ['employee', employeeId, organizationId],
    queryFn: () => loadEmployee(employeeId, organizationId),
    // identity numbers stay no longer than the page that shows them
    gcTime: 0,
  })

export const useEmployee = (employeeId: string, organizationId: string | undefined) =>
  useQuery({ ...employeeQuery(employeeId, organizationId ?? ''), enabled: Boolean(organizationId) })

/** The employee as he is now. */
export const newestEmployee = (client: QueryClient, employeeId: string, organizationId: string) =>
  client.fetchQuery({ ...employeeQuery(employeeId, organizationId), staleTime: 1000 })
