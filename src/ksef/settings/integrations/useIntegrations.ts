import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** Every company's access to KSeF. Of its secrets it is only known whether they are stored. */
export const useIntegrations = (organizationId: string | undefined, isWanted = true) =>
  useQuery({
    queryKey: ['ksef-credentials', organizationId, 'all'],
    queryFn: () =>
      fetchRows(
        backendClient.from('ksef_credentials').select().eq('organization_id', organizationId!).order('created_at'),
      ),
    enabled: Boolean(organizationId) && isWanted,
  })
export type Integration = NonNullable<ReturnType<typeof useIntegrations>['data']>[number]

/** All branches, with the integration under which each of them issues its invoices. */
export const useAssignedBranches = (organizationId: string | undefined) =>
  useQuery({
    queryKey: ['ksef-assign-branches', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('branches')
          .select(['id', 'name', 'status', 'ksef_credential_id', 'company_nip'])
          .eq('organization_id', organizationId!)
          .order('name'),
      ),
    enabled: Boolean(organizationId),
  })
export type AssignedBranch = NonNullable<ReturnType<typeof useAssignedBranches>['data']>[number]
