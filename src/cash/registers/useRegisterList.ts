/*
 * Reads the list of registers page by page and keeps the filters and the page that shape the
 * request. What the user may see of the branches goes into the request too, so nothing is read
 * before the organisation and the branches are known.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export const pageSize = 20

interface Filters {
  search: string
  branch: string
  status: 'active' | 'inactive' | 'all'
}

/** The registers of the user's branches, one page at a time. */
export function useRegisterList() {
  const organizationId = useOrganization().currentOrganization?.id
  const { accessibleBranches, assignedBranches, canAccessAllBranches, loading } = useUserBranches({
    moduleName: 'cash_registers',
  })
  const [page, openPage] = useState(1)
  const [filters, choose] = useState<Filters>({ search: '', branch: 'all', status: 'active' })
  // Null sets no bounds; otherwise only the assigned branches are asked for.
  const own = canAccessAllBranches ? null : assignedBranches.map(({ id }) => id)

  const found = useQuery({
    queryKey: ['cash-registers-paginated', organizationId, page, filters, own],
    // A chosen branch goes alone as p_branch_id; with 'all' the own branches go as p_branch_ids.
    // Page 3 starts at offset 40.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_organization_cash_registers_paginated', {
          p_organization_id: organizationId!,
          p_limit: pageSize,
          p_offset: (page - 1) * pageSize,
          p_branch_id: filters.branch === 'all' ? null : filters.branch,
          p_branch_ids: filters.branch === 'all' ? own : null,
          p_is_active: filters.status === 'all' ? null : filters.status === 'active',
          p_search_query: filters.search || null,
        }),
      ),
    enabled: Boolean(organizationId) && !loading,
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
  // the last row of the last page is gone
  if (page > 1 && found.data?.length === 0 && !found.isPlaceholderData) openPage(page - 1)
  // isNarrowed compares with the filters' first values above, so the two must change together.
  return {
    found,
    branches: accessibleBranches,
    page,
    openPage,
    filters,
    isNarrowed: filters.search !== '' || filters.branch !== 'all' || filters.status !== 'active',
    // Starts again at page 1, since the new choice may have fewer pages.
    setFilters: (change: Partial<Filters>) => {
      choose((last) => ({ ...last, ...change }))
      openPage(1)
    },
  }
}
