/*
 * Reads one contractor for the form, cached under his id, so that components asking for the same
 * one share the answer.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

declare module '@/core/client/schema' {
  interface Shapes {
    'contractors.delivery_addresses': { country?: string; address_l1?: string; address_l2?: string; name?: string }[]
  }
}

export const useContractor = (id: string | null) =>
  useQuery({
    queryKey: ['contractor-on-invoice', id],
    // The id! holds because enabled stops the query while no contractor is chosen.
    queryFn: () =>
      fetchData(
        backendClient
          .from('contractors')
          .select(['company_name', 'nip', 'address', 'postal_code', 'city', 'delivery_addresses'])
          .eq('id', id!)
          .maybeSingle(),
      ),
    enabled: id !== null,
  })
