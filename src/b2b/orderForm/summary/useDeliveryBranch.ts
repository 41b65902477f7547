/*
 * Loads the legal name, street and city of one branch; the caller gets undefined until the answer
 * is there, and null when no row matches.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

export const useDeliveryBranch = (id: string | null) =>
  useQuery({
    queryKey: ['branch-company-data', id],
    // `id!` holds because `enabled` keeps the query from starting while the id is null.
    queryFn: () =>
      fetchData(
        backendClient
          .from('branches')
          .select(['company_legal_name', 'address_street', 'address_city'])
          .eq('id', id!)
          .maybeSingle(),
      ),
    enabled: Boolean(id),
  }).data
