/*
 * Looks up the branch's single row in hubrise_connections, and asks nothing while branchId is
 * empty.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** The branch's link to the platforms, under which its delivery menu stands. */
export function useMenuConnection(branchId: string) {
  const { data, isLoading } = useQuery({
    queryKey: ['hubrise-menu-connection', branchId],
    queryFn: () =>
      fetchData(
        backendClient
          .from('hubrise_connections')
          .select(['id', 'connection_status'])
          .eq('branch_id', branchId)
          .maybeSingle(),
      ),
    enabled: Boolean(branchId),
  })
  // Null stands for both "not read yet" and "no connection"; isLoading tells them apart.
  return { connection: data ?? null, isLoading }
}
