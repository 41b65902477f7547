import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** Those to whom the company can hand something, each with his branches. */
export function useEmployees(organizationId: string) {
  const { data = [] } = useQuery({
    queryKey: ['employees-by-branch', organizationId],
    queryFn: () =>
      fetchRows(backendClient.call('get_organization_employees_secure', { p_organization_id: organizationId })),
    staleTime: 60_000,
  })
  return data
}

/** Whoever belongs to no branch, such as an owner, may have things of each. */
export const worksIn =
  (branchId: string | null) =>
  ({ branches }: { branches: unknown }) => {
    const own = branches as { id: string }[]
    return branchId !== null && (own.length === 0 || own.some(({ id }) => id === branchId))
  }
