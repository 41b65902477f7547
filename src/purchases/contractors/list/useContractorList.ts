/*
 * Keeps the page and the search text of the contractor list and fetches the rows that belong to
 * them. A change of either makes a new query key, and the former rows stay in view until the new
 * ones arrive.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'

export const PAGE_SIZE = 20

export type ListedContractor = Procedures['get_organization_contractors_paginated']['rows']['row']

export function useContractorList() {
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  const { getDateRangeLimit, loading } = usePermissions()
  const limit = getDateRangeLimit('contractors')
  const [page, openPage] = useState(1)
  const [search, setSearch] = useState('')
  // The query waits for the permissions, since they supply the date limit. The limit and the user
  // are part of the key, so rows fetched under other rights aren't reused. Page 3 asks from offset
  // 40.
  const found = useQuery({
    queryKey: ['contractors-paginated', organizationId, page, search, limit, userId],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_organization_contractors_paginated', {
          p_organization_id: organizationId!,
          p_limit: PAGE_SIZE,
          p_offset: (page - 1) * PAGE_SIZE,
          p_search_query: search || null,
          p_date_range_limit: limit,
        }),
      ),
    enabled: Boolean(organizationId) && !loading,
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
  // the last row of the last page is gone
  if (page > 1 && found.data?.length === 0 && !found.isPlaceholderData) openPage(page - 1)
  return {
    found,
    page,
    openPage,
    search,
    // A new search starts at page 1, because it may have fewer pages than the one before.
    setSearch: (text: string) => {
      setSearch(text)
      openPage(1)
    },
  }
}
