/*
 * Finds the loyalty programme of the current organisation and caches it under that organisation's
 * id, so a switch of organisation gets its own entry. It also gives the `branding` column its
 * type.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import type { Branding } from './branding'

declare module '@/core/client/schema' {
  interface Shapes {
    'loyalty_programs.branding': Partial<Branding>
  }
}

export type LoyaltyProgram = Row<'loyalty_programs'>

/** Null while the organisation has none. */
export function useLoyaltyProgram() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['loyalty-program', organizationId],
    // The `!` leans on `enabled`, which stops the query from starting by itself without an id.
    queryFn: () => readProgram(organizationId!),
    enabled: Boolean(organizationId),
    staleTime: 60_000,
  })
}

export const readProgram = (organizationId: string): Promise<LoyaltyProgram | null> =>
  fetchData(backendClient.from('loyalty_programs').select().eq('organization_id', organizationId).maybeSingle())
