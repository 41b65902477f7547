import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

async function fetchUsualSource(seller: string, buyer: string): Promise<string | null> {
  const [known] = await fetchRows(
    backendClient
      .from('organization_partnerships')
      .select(['requester_org_id', 'default_source_branch_id', 'target_source_branch_id'])
      .eq('status', 'accepted')
      .in('requester_org_id', [seller, buyer])
      .in('target_org_id', [seller, buyer])
      .limit(1),
  )
  if (!known) return null
  return known.requester_org_id === seller ? known.default_source_branch_id : known.target_source_branch_id
}

/** The branch from which the seller's goods for this buyer usually leave. */
export const useUsualSource = (seller: string, buyer: string, isWanted: boolean) =>
  useQuery({
    queryKey: ['partnership-for-order', seller, buyer],
    queryFn: () => fetchUsualSource(seller, buyer),
    enabled: isWanted,
  })
