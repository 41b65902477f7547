/*
 * Reads the branches of one partner and caches them under that partner's id.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** The branches of a buyer, in its own order. */
export const usePartnerBranches = (partnerId: string) =>
  useQuery({
    queryKey: ['partner-branches', partnerId],
    // Branches with the same display_order are sorted by name, then by id, so the order stays the
    // same between reads.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('partner_branches')
          .select(['id', 'name', 'status'])
          .eq('organization_id', partnerId)
          .order('display_order')
          .order('name')
          .order('id'),
      ),
    enabled: Boolean(partnerId),
  })
