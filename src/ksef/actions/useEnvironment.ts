import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

const PORTALS = { test: 'https://ap-test.ksef.mf.gov.pl', prod: 'https://ap.ksef.mf.gov.pl' }

/** The taxpayer's own pages of KSeF, where his invoices are listed. */
export const portalOf = (environment: keyof typeof PORTALS = 'prod') => `${PORTALS[environment]}/web/invoice-list`

/** The system where an invoice's code leads: there it stays, whatever its branch does later. */
export function systemOf(code: string | null): keyof typeof PORTALS | undefined {
  const [known, isTest] = /^https:\/\/qr(-test)?\./.exec(code ?? '') ?? []
  return known ? (isTest ? 'test' : 'prod') : undefined
}

/** Whether a branch's invoices go to the real KSeF or to the test one; undefined when they go to none. */
export function useEnvironment(branch: string | null) {
  const { data } = useQuery({
    queryKey: ['ksef-credentials', 'of-branch', branch],
    queryFn: () =>
      fetchData(
        backendClient
          .from('branches')
          .select([{ 'integration:ksef_credential_id': ['ksef_environment'] }])
          .eq('id', branch!)
          .maybeSingle(),
      ),
    enabled: Boolean(branch),
    staleTime: 5 * 60_000,
  })
  return data?.integration?.ksef_environment
}
