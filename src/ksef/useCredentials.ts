/*
 * Reads the active KSeF credentials of the current organization and shares them through the React
 * Query cache, with the type of one row taken from what the query returns.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/** The companies whose invoices come from KSeF and go there. */
export function useCredentials() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['ksef-credentials', organizationId, 'active'],
    // The `!` on the id relies on `enabled`, which keeps the query from starting while no
    // organization is known.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('ksef_credentials')
          .select(['id', 'name', 'nip', 'ksef_environment', 'auto_sync_enabled', 'auto_send_enabled', 'last_sync_at'])
          .eq('organization_id', organizationId!)
          .eq('is_active', true)
          .order('created_at'),
      ),
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
}
export type ActiveCredential = NonNullable<ReturnType<typeof useCredentials>['data']>[number]
