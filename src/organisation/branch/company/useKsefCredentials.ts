/*
 * Reads an organisation's active KSeF credentials, sorted by name, together with the seller
 * details stored on them, and keeps the answer fresh for five minutes.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

const readCredentials = (organizationId: string) =>
  fetchRows(
    backendClient
      .from('ksef_credentials')
      .select([
        'id',
        'name',
        'nip',
        'is_production',
        'seller_legal_name',
        'seller_address',
        'seller_city',
        'seller_postal_code',
        'seller_bank_account',
        'seller_bank_name',
      ])
      .eq('organization_id', organizationId)
      .eq('is_active', true)
      .order('name'),
  )

export const useKsefCredentials = (organizationId: string | undefined) =>
  useQuery({
    queryKey: ['ksef-credentials-for-branch', organizationId],
    // The assertion holds because enabled keeps the query from running by itself until there is an
    // organisation id.
    queryFn: () => readCredentials(organizationId!),
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
