import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/**
 * Whether the branch's invoices reach the buyer through KSeF, so that one may stand in place of a receipt. The test system
 * issues nothing, and another company's integration does not send this branch's invoices.
 */
export const reachesBuyers = async (branchId: string): Promise<boolean> =>
  (await fetchData(
    backendClient
      .from('branches')
      .count()
      .eq('id', branchId)
      .having('ksef_credential_id', (integration) => integration.eq('is_active', true).eq('ksef_environment', 'prod')),
  )) > 0

export function useKsefAvailability(branchId: string | null | undefined): { hasKsef: boolean; isLoading: boolean } {
  const { data = false, isLoading } = useQuery({
    queryKey: ['ksef-available', branchId],
    queryFn: () => reachesBuyers(branchId!),
    enabled: Boolean(branchId),
    staleTime: 60_000,
  })
  return { hasKsef: data, isLoading }
}
