import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { usePermissions } from '@/core/permissions'
import { fetchAllPages, fetchData, fetchRows } from '@/core/queries'
import type { Days } from '@/core/ui'

export const TRANSACTIONS_PAGE_SIZE = 20

/** A register with its branch. Its balance is the one after its latest movement: the backend keeps it so. */
export const useRegister = (id: string) =>
  useQuery({
    queryKey: ['cash-register', id],
    queryFn: () =>
      fetchData(
        backendClient
          .from('cash_registers')
          .select(['*', { branches: ['name'] }])
          .eq('id', id)
          .single(),
      ),
    select: (register) => ({ ...register, current_balance: register.current_balance! }),
    // somebody else may be at the register
    refetchInterval: 60_000,
  })

/** Its movements as far as the user's rights reach, one page at a time. */
export function useMovements(id: string) {
  const { getDateRangeLimit, isRestrictedToOwnRecords, loading } = usePermissions()
  const limit = getDateRangeLimit('cash_registers')
  const isOwnOnly = isRestrictedToOwnRecords('cash_registers')
  const [page, openPage] = useState(1)
  const [filters, choose] = useState<{ search: string; days: Days | null }>({ search: '', days: null })
  const read = (p_limit: number, p_offset: number, search = filters.search) =>
    backendClient.call('get_cash_register_transactions_paginated', {
      p_cash_register_id: id,
      p_limit,
      p_offset,
      p_date_from: filters.days?.from ?? null,
      p_date_to: filters.days?.to ?? null,
      p_date_range_limit: limit,
      p_search_query: search || null,
      p_scope_own_records: isOwnOnly,
    })
  const found = useQuery({
    queryKey: ['cash-transactions', id, page, filters, limit, isOwnOnly],
    queryFn: () => fetchRows(read(TRANSACTIONS_PAGE_SIZE, (page - 1) * TRANSACTIONS_PAGE_SIZE)),
    enabled: !loading && limit !== 0,
    placeholderData: keepPreviousData,
    refetchInterval: 60_000,
  })
  // the last row of the last page is gone
  if (page > 1 && found.data?.length === 0 && !found.isPlaceholderData) openPage(page - 1)
  return {
    found,
    /** For a report: all movements of the chosen days, and the balance at their end. */
    readReported: async () => {
      const movements = await fetchAllPages((from, to) => read(to - from + 1, from))
      // the register's balance is not the one after the last own movement
      const isLatest = isOwnOnly && !filters.days
      if (!filters.search)
        return { movements, balance: isLatest ? undefined : movements[0]?.balance_after, ownOnly: isOwnOnly }
      // the last one may not be among those that were looked for
      const [last] = await fetchRows(read(1, 0, ''))
      const leftOut = (last?.total_count ?? movements.length) - movements.length
      return {
        movements,
        balance: isLatest ? undefined : last?.balance_after,
        search: { words: filters.search, leftOut },
        ownOnly: isOwnOnly,
      }
    },
    limit,
    page,
    openPage,
    filters,
    isOwnOnly,
    isNarrowed: Boolean(filters.search || filters.days),
    setFilters: (change: Partial<typeof filters>) => {
      choose((last) => ({ ...last, ...change }))
      openPage(1)
    },
  }
}
