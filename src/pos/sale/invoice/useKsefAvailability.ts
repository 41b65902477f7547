import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/**
 * Whether the branch's invoices reach the buyer through KSeF, so that one may stand in place of a receipt. The test system
 * issues nothing, and another company's integration does not send this branch's invoices.
 */
export function useKsefAvailability(branchId: string | null | undefined): { hasKsef: boolean; isLoading: boolean } {
  const connected = useQuery({
    queryKey: ['ksef-available', branchId],
    queryFn: () =>
      fetchData(
        backendClient
          .from('branches')
          .count()
          .eq('id', branchId!)
          .having('ksef_credential_id', (integration) => integration.eq('is_active', true).eq('is_production', true)),
      ),
    enabled: Boolean(branchId),
    staleTime: 60_000,
  })
  return { hasKsef: (connected.data ?? 0) > 0, isLoading: connected.isLoading }
}
