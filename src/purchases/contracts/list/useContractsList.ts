/*
 * Holds the filters of the contract list and fetches the matching page. The query waits for the
 * organisation, the permissions and the user's branches, since these limit what is asked for.
 * While another page or filter loads, the previous rows stay as a placeholder. If a page beyond
 * the first comes back empty, the hook steps one page back during render, but not on placeholder
 * rows, which belong to the earlier query.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import type { ContractKind } from '../kinds'

export const PAGE_SIZE = 20

export type ListedContract = Procedures['get_organization_contracts_paginated']['rows']['row']

interface Filters {
  branchId: string | null
  kind: ContractKind | null
  status: 'active' | 'inactive' | null
  search: string
  page: number
}

export function useContractsList() {
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  const place = useUserBranches({ moduleName: 'contracts', includeInactive: false })
  const { isRestrictedToOwnRecords, loading } = usePermissions()
  const [filters, setFilters] = useState<Filters>({ branchId: null, kind: null, status: 'active', search: '', page: 1 })
  const { branchId, kind, status, search, page } = filters
  // Null means no limit by branch, while an empty array means no branch at all. Sorting keeps the
  // query key the same when the branches arrive in another order.
  const own = place.canAccessAllBranches ? null : place.assignedBranches.map(({ id }) => id).toSorted()
  const isOwnOnly = isRestrictedToOwnRecords('contracts')

  // Contains each value that queryFn uses; one left out would let rows fetched for other filters
  // or another user be served from the cache.
  const found = useQuery({
    queryKey: [
      'contracts-paginated',
      organizationId,
      page,
      branchId,
      kind,
      status,
      search,
      userId,
      own?.join() ?? null,
      isOwnOnly,
    ],
    // A user limited to branches but assigned to none gets an empty list without a request. Pages
    // count from 1, so page 3 asks for offset 40. A chosen branch replaces the list of own
    // branches.
    queryFn: async (): Promise<ListedContract[]> =>
      own?.length === 0
        ? []
        : fetchRows(
            backendClient.call('get_organization_contracts_paginated', {
              p_organization_id: organizationId!,
              p_limit: PAGE_SIZE,
              p_offset: (page - 1) * PAGE_SIZE,
              p_search_query: search || null,
              p_contract_type: kind,
              p_status: status,
              p_branch_id: branchId,
              p_branch_ids: branchId ? null : own,
              p_created_by: isOwnOnly ? userId! : null,
            }),
          ),
    enabled: Boolean(organizationId) && !loading && !place.loading,
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
  // Returns to page 1 unless the change names a page, because the changes are spread last: on page
  // 4, a new search lands on 1, while a change to page 5 gives 5.
  const change = (changes: Partial<Filters>) => setFilters((now) => ({ ...now, page: 1, ...changes }))
  // the last row of the last page is gone
  if (page > 1 && found.data?.length === 0 && !found.isPlaceholderData) change({ page: page - 1 })
  return { found, filters, change, branches: place.accessibleBranches }
}
