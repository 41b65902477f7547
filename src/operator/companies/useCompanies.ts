/*
 * Reads one page of the company list for a search, treats it as fresh for a minute and keeps the
 * previous rows on show while the next ones load.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { fetchRows } from '@/core/queries'

export const COMPANIES_PAGE_SIZE = 50

export type ListedCompany = Procedures['get_companies']['rows']['row']

/**
 * Pages count from 1, so page 3 skips 100 rows. An empty search is sent as null.
 */
export const useCompanies = (search: string, page: number) =>
  useQuery({
    queryKey: ['all-organizations', search, page],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_companies', {
          p_search: search || null,
          p_limit: COMPANIES_PAGE_SIZE,
          p_offset: (page - 1) * COMPANIES_PAGE_SIZE,
        }),
      ),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
