/*
 * Looks a company up by NIP in two steps, the organisation's own contractors first and the
 * register's function only when they have no such row. `isKnown` tells the caller which of them
 * answered.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

export interface CompanyData {
  company_name?: string | null
  address?: string | null
  postal_code?: string | null
  city?: string | null
  regon?: string | null
}

/** The company with this NIP: as the organisation knows it, otherwise as the public register does. */
export async function lookUpCompany(
  organizationId: string,
  nip: string,
): Promise<{ company: CompanyData; isKnown: boolean } | { company: null; why: string | undefined }> {
  // The oldest row wins where several share the NIP. It is compared as given, without tidying
  // spaces or dashes.
  const contractor = await fetchData(
    backendClient
      .from('contractors')
      .select(['company_name', 'address', 'postal_code', 'city', 'regon'])
      .eq('organization_id', organizationId)
      .eq('nip', nip)
      .order('created_at')
      .limit(1)
      .maybeSingle(),
  )
  if (contractor) return { company: contractor, isKnown: true }
  const answer = await fetchData(backendClient.invoke('gus-lookup', { body: { action: 'fetch_data', nip } }))
  // `why` may be undefined, so callers need words of their own.
  return answer?.success ? { company: answer, isKnown: false } : { company: null, why: answer?.error }
}
