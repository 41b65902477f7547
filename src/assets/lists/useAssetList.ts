/*
 * Keeps a list's filters and page number in state and reads the matching page through a query. The
 * caller supplies the starting filters and the read, while useReach narrows it to what the user
 * may see and says when it can start. A changed filter changes the query key, which starts the
 * next read while the former rows stay in view.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import type { Answer } from '@/core/client/connection'
import { fetchRows } from '@/core/queries'
import { type Reach, useReach } from './useReach'

export const PAGE_SIZE = 20

export interface Filters {
  /** null for all */
  branch: string | null
  search: string
}

/** A page of a module's records, by the filters over it. */
export function useAssetList<Own extends Filters, Row>({
  module,
  name,
  start,
  read,
}: {
  module: 'equipment' | 'vehicles'
  name: string
  start: () => Own
  read: (
    filters: Own,
    asked: Reach['asked'] & { p_limit: number; p_offset: number; p_search_query: string | null },
    onlyOf: string | null,
  ) => PromiseLike<Answer<Row[] | null>>
}) {
  const { isKnown, isNowhere, key, branches, asked, onlyOf } = useReach(module)
  const [filters, setFilters] = useState<Own & { page: number }>(() => ({ ...start(), page: 1 }))
  const { page, search } = filters
  // The key holds the organization, user, branches and all filters with the page, so cached rows
  // are not mixed up between them.
  const found = useQuery({
    queryKey: [name, ...key, filters],
    // A user without a branch gets an empty list and no call is made. Otherwise page 1 starts at
    // offset 0 and page 3 at (3 - 1) * 20 = 40.
    queryFn: async (): Promise<Row[]> =>
      isNowhere
        ? []
        : fetchRows(
            read(
              filters,
              { ...asked, p_limit: PAGE_SIZE, p_offset: (page - 1) * PAGE_SIZE, p_search_query: search || null },
              onlyOf,
            ),
          ),
    enabled: isKnown,
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
  // page: 1 stands before the changes, so a new filter returns to the first page while change({
  // page: 3 }) keeps its 3.
  const change = (changes: Partial<Own & { page: number }>) => setFilters((now) => ({ ...now, page: 1, ...changes }))
  // the last row of the last page is gone
  if (page > 1 && found.data?.length === 0 && !found.isPlaceholderData)
    setFilters((now) => ({ ...now, page: now.page - 1 }))
  return { found, filters, change, branches }
}
