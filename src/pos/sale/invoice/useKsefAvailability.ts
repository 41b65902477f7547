import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** Whether the organisation can hand invoices to KSeF. */
export function useKsefAvailability(organizationId: string | null | undefined): {
  hasKsef: boolean
  isLoading: boolean
} {
  const credentials = useQuery({
    queryKey: ['ksef-available', organizationId],
    queryFn: () =>
      fetchData(
        backendClient.from('ksef_credentials').count().eq('organization_id', organizationId!).eq('is_active', true),
      ),
    enabled: Boolean(organizationId),
    staleTime: 60_000,
  })
  return { hasKsef: (credentials.data ?? 0) > 0, isLoading: credentials.isLoading }
}
