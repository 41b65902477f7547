import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { nipIn } from '@/core/nip'
import { fetchData } from '@/core/queries'

/**
 * Whether the branch's invoices reach the buyer through KSeF, so that one may stand in place of a receipt. The test system
 * issues nothing, and another company's integration does not send this branch's invoices.
 */
export async function reachesBuyers(branchId: string): Promise<boolean> {
  const branch = await fetchData(
    backendClient
      .from('branches')
      .select(['company_nip', { ksef_credential_id: ['nip', 'is_active', 'ksef_environment'] }])
      .eq('id', branchId)
      .maybeSingle(),
  )
  const integration = branch?.ksef_credential_id
  const seller = nipIn(branch?.company_nip)
  return (
    integration?.is_active === true &&
    integration.ksef_environment === 'prod' &&
    (seller === null || seller === nipIn(integration.nip))
  )
}

export function useKsefAvailability(branchId: string | null | undefined): { hasKsef: boolean; isLoading: boolean } {
  const { data = false, isLoading } = useQuery({
    queryKey: ['ksef-available', branchId],
    queryFn: () => reachesBuyers(branchId!),
    enabled: Boolean(branchId),
    staleTime: 60_000,
  })
  return { hasKsef: data, isLoading }
}
