import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { startingFromLastKnown } from '@/core/organisation/lastKnown'
import { fetchData } from '@/core/queries'

/** Opens the branch's second screen to whoever holds it; null until it is read. A till keeps it for a start without a network. */
export function useDisplaySecret(branchId: string | null): string | null {
  const { data } = useQuery({
    ...startingFromLastKnown(['display-secret', branchId], () =>
      fetchData(backendClient.call('get_display_secret', { p_branch_id: branchId! })),
    ),
    enabled: Boolean(branchId),
    staleTime: 3600_000,
  })
  return data ?? null
}

/** The address of the second screen. The secret in it takes the place of a sign-in. */
export const displayAddress = (organizationId: string, branchId: string, secret: string | null) =>
  `/pos-customer-display?org=${organizationId}&branch=${branchId}${secret ? `&secret=${secret}` : ''}`
