/*
 * Loads the id and name of an organisation's branches, sorted by display_order, and keeps them in
 * a query of their own for each organisation.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

export const loadOrganizationBranches = (organizationId: string) =>
  fetchRows(
    backendClient.from('branches').select(['id', 'name']).eq('organization_id', organizationId).order('display_order'),
  )

/** All branches of the organisation, in their order. */
export const useOrganizationBranches = (organizationId: string) =>
  useQuery({
    queryKey: ['branches-list', organizationId, 'all'],
    // Before the first answer there is no data, and callers get an empty list.
    queryFn: () => loadOrganizationBranches(organizationId),
  }).data ?? []
