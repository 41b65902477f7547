import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { leaveEmptyPage, pageOf } from './period'

/** The page and the filter of a list that covers the whole company. */
export function useFilteredView<Filter extends string>(first: Filter) {
  const [view, setView] = useState({ filter: first, page: 1 })
  return {
    ...view,
    setFilter: (filter: Filter) => setView({ filter, page: 1 }),
    setPage: (page: number) => setView({ ...view, page }),
  }
}
type FilteredView<Filter extends string> = Omit<ReturnType<typeof useFilteredView<Filter>>, 'setFilter'>

export type PageOfCompany = { p_organization_id: string; p_limit: number; p_offset: number }

/** The page that is shown of such a list; `load` reads it. */
export function useCompanyRecords<Record, Filter extends string>(
  listKey: string,
  { filter, page, setPage }: FilteredView<Filter>,
  load: (page: PageOfCompany, filter: Filter) => Promise<Record[]>,
) {
  const organizationId = useOrganization().currentOrganization?.id
  const records = useQuery({
    queryKey: [listKey, organizationId, filter, page],
    queryFn: () => load({ p_organization_id: organizationId!, ...pageOf(page) }, filter),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
    // an alert comes while the list is open, too
    refetchInterval: 60_000,
    staleTime: 30_000,
  })
  leaveEmptyPage({ page, setPage }, records)
  return records
}
