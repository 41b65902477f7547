/*
 * Reads one page of an organisation's branches, and the cities to filter them by. Filters and page
 * number live in the hook's state and are part of the query key, so a change of either leads to
 * another read. What the user may see is applied twice: as a list of ids in the request, and again
 * by `filterBranchesByAccess` on the rows that come back.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { fetchRows } from '@/core/queries'

export type ListedBranch = Row<'branches'>
export const pageSize = 20

interface Filters {
  search: string
  status: 'active' | 'all' | 'inactive'
  city: string
}

/** Only those named, for somebody who may not see all. */
async function readPage(
  organizationId: string,
  { search, status, city }: Filters,
  page: number,
  only: string[] | null,
) {
  // `range` takes both ends inclusive and pages count from 1: page 1 asks for rows 0 to 19, page 2
  // for 20 to 39. The order ends with `id` so that branches equal in the first two columns keep a
  // fixed order and don't slip between pages.
  let branches = backendClient
    .from('branches')
    .select()
    .eq('organization_id', organizationId)
    .order('display_order')
    .order('created_at')
    .order('id')
    .range((page - 1) * pageSize, page * pageSize - 1)
  // Wildcards, backslashes and quotes are dropped from the search, so "50%_a" looks for "50a". If
  // nothing remains, the search doesn't narrow the list.
  const text = search.trim().replace(/[%_\\'"]/g, '')
  if (text) {
    const like = `%${text}%`
    branches = branches.or((row) => row.ilike('name', like).ilike('address_city', like).ilike('phone', like))
  }
  if (status !== 'all') branches = branches.eq('status', status)
  if (city !== 'all') branches = branches.eq('address_city', city)
  // Null means no restriction, whereas an empty array is still applied and matches no branch.
  if (only) branches = branches.in('id', only)
  const { data, count, error } = await branches.count()
  if (error) throw error
  return { branches: data, count }
}

async function readCities(organizationId: string): Promise<string[]> {
  const rows = await fetchRows(
    backendClient
      .from('branches')
      .select(['address_city'])
      .eq('organization_id', organizationId)
      .order('display_order'),
  )
  // A missing or blank city becomes an empty array, which `flatMap` drops. The Set keeps the first
  // occurrence, so cities follow the order of the branches.
  return [...new Set(rows.flatMap(({ address_city }) => address_city || []))]
}

/** The branches that the user may see, as narrowed by his filters, one page at a time. */
export function useBranchList() {
  const organizationId = useOrganization().currentOrganization?.id
  const { filterBranchesByAccess, assignedBranches, canAccessAllBranches, loading } = useUserBranches()
  const seesInactive = usePermissions().canIncludeInactiveBranches('branches')
  const [page, openPage] = useState(1)
  const [chosen, choose] = useState<Filters>({ search: '', status: 'active', city: 'all' })
  // Somebody without the right to inactive branches gets 'active' whatever was chosen, and the
  // query sees only this corrected version.
  const filters = seesInactive ? chosen : { ...chosen, status: 'active' as const }

  const only = canAccessAllBranches ? null : assignedBranches.map(({ id }) => id)
  const found = useQuery({
    queryKey: ['branches', organizationId, filters.search, filters.status, filters.city, page, only],
    queryFn: () => readPage(organizationId!, filters, page, only),
    enabled: Boolean(organizationId) && !loading,
    staleTime: 2 * 60_000,
    placeholderData: keepPreviousData,
  })
  const cities = useQuery({
    queryKey: ['branches-cities', organizationId],
    queryFn: () => readCities(organizationId!),
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
  return {
    found,
    branches: found.data && !loading ? filterBranchesByAccess(found.data.branches) : undefined,
    count: found.data?.count ?? 0,
    page,
    openPage,
    filters,
    // The change is laid over the filters in force. The page goes back to 1, since a narrower
    // result may not reach the page that was open.
    setFilters: (change: Partial<Filters>) => {
      choose({ ...filters, ...change })
      openPage(1)
    },
    cities: cities.data ?? [],
    seesInactive,
    isLimited: !canAccessAllBranches && assignedBranches.length > 0,
  }
}
