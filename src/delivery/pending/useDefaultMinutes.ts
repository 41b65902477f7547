/*
 * Reads a branch's default preparation time from its HubRise connection through a cached query,
 * and answers with a number on every render.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** How long the branch usually takes. */
export function useDefaultMinutes(branchId: string): number {
  const { data } = useQuery({
    queryKey: ['hubrise-default-prep', branchId],
    queryFn: () =>
      fetchData(
        backendClient
          .from('hubrise_connections')
          .select(['default_prep_time_minutes'])
          .eq('branch_id', branchId)
          .maybeSingle(),
      ),
    enabled: Boolean(branchId),
    staleTime: 60_000,
  })
  // Ten also covers loading, a missing row and a stored 0, since || treats 0 as absent.
  return data?.default_prep_time_minutes || 10
}
