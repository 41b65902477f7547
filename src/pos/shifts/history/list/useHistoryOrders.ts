import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import type { HistoryOrder } from '../records'
import { matchesSearch } from './search'
import { PAGE_SIZE, readHistory, readInvoices, readPaymentMethods } from './readOrders'
import type { Filters } from './useFilters'

const ORDERS_FRESH_MS = 120_000
const INVOICES_FRESH_MS = 30_000

/** Every list of the history, whatever it shows. */
export const HISTORY_KEY = ['pos-orders-history']

const none: HistoryOrder[] = []

interface Place {
  organizationId: string | undefined
  branchId: string
  open: boolean
  /** somebody looks at what all orders come to */
  isSummary: boolean
}

/** The orders that the filters let through, page by page; all at once for a search or a summary. */
export function useHistoryOrders({ organizationId, branchId, open, isSummary }: Place, filters: Filters) {
  const { start, end, status, employee } = filters
  const search = filters.search.trim()
  const isSearch = search !== ''
  const page = isSearch || isSummary ? 'all' : filters.page
  const list = useQuery({
    queryKey: [...HISTORY_KEY, organizationId, branchId, start, end, page, status, employee],
    queryFn: ({ signal }) =>
      readHistory({ organizationId: organizationId!, branchId, start, end }, { status, employee, page }, signal),
    enabled: open && Boolean(organizationId && branchId),
    staleTime: ORDERS_FRESH_MS,
    refetchOnWindowFocus: false,
    // the counts stay in place while another list comes
    placeholderData: keepPreviousData,
  })
  const counts = list.isPlaceholderData && list.fetchStatus !== 'fetching' ? undefined : list.data
  const loaded = list.isPlaceholderData ? { ...list, data: undefined } : list

  const queryClient = useQueryClient()
  useEffect(() => {
    // what is sold while the sheet is closed is in the list when it opens again
    if (open) return () => void queryClient.invalidateQueries({ queryKey: HISTORY_KEY, refetchType: 'none' })
  }, [open, queryClient])

  const orders = loaded.data?.orders
  const ids = useMemo(() => orders?.map(({ id }) => id) ?? [], [orders])
  const invoices = useQuery({
    queryKey: ['invoiced-pos-orders', ids],
    queryFn: () => readInvoices(ids),
    enabled: open && ids.length > 0,
    staleTime: INVOICES_FRESH_MS,
  })

  const found = useMemo(
    () => (search ? orders?.filter((order) => matchesSearch(order, search)) : orders) ?? [],
    [orders, search],
  )
  const total = isSearch ? found.length : (counts?.totalCount ?? 0)
  return {
    loaded,
    counts,
    /** of the loaded ones */
    orders: orders ?? none,
    shown: isSearch ? found.slice(filters.page * PAGE_SIZE, (filters.page + 1) * PAGE_SIZE) : found,
    total,
    pages: Math.ceil(total / PAGE_SIZE),
    invoices: invoices.data,
  }
}

export type HistoryOrders = ReturnType<typeof useHistoryOrders>

const noMethods: Awaited<ReturnType<typeof readPaymentMethods>> = []

/** The branch's ways to pay, in their order. */
export function useBranchPaymentMethods(branchId: string) {
  const { data = noMethods } = useQuery({
    queryKey: ['pos-payment-methods', branchId],
    queryFn: () => readPaymentMethods(branchId),
    enabled: Boolean(branchId),
  })
  return data
}

export type BranchPaymentMethod = (typeof noMethods)[number]
