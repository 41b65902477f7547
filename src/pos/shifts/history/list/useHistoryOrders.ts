import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import type { HistoryOrder } from '../records'
import { countHistory, readAllOrders, readHistory, readInvoices, readPaymentMethods } from './readOrders'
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
}

const scopeOf = (branchId: string, { start, end }: Filters) => ({ branchId, start, end })

/** The orders that the filters let through, page by page, and how many there are of each kind. */
export function useHistoryOrders({ organizationId, branchId, open }: Place, filters: Filters) {
  const { start, end, status, employee, page } = filters
  const search = filters.search.trim()
  const options = {
    enabled: open && Boolean(organizationId && branchId),
    staleTime: ORDERS_FRESH_MS,
    refetchOnWindowFocus: false,
  }
  const loaded = useQuery({
    ...options,
    queryKey: [...HISTORY_KEY, organizationId, branchId, start, end, page, status, employee, search],
    queryFn: ({ signal }) => readHistory(scopeOf(branchId, filters), { status, employee, search, page }, signal),
  })
  const counted = useQuery({
    ...options,
    queryKey: [...HISTORY_KEY, organizationId, branchId, start, end, 'counts', status, employee],
    queryFn: ({ signal }) => countHistory(scopeOf(branchId, filters), { status, employee }, signal),
    // the counts stay in place while others come
    placeholderData: keepPreviousData,
  })
  const counts = counted.isPlaceholderData && counted.fetchStatus !== 'fetching' ? undefined : counted.data

  const queryClient = useQueryClient()
  useEffect(() => {
    // what is sold while the sheet is closed is in the list when it opens again
    if (open) return () => void queryClient.invalidateQueries({ queryKey: HISTORY_KEY, refetchType: 'none' })
  }, [open, queryClient])

  const total =
    loaded.data?.foundCount ?? (search === '' && !counted.isPlaceholderData ? counted.data?.totalCount : null)
  return { loaded, counts, orders: loaded.data?.orders ?? none, total: total ?? null }
}

/** All orders of the period, whatever page is shown; read while somebody looks at what they come to. */
export function useSummedOrders({ organizationId, branchId, open }: Place, filters: Filters) {
  const { start, end, status, employee } = filters
  return useQuery({
    queryKey: [...HISTORY_KEY, organizationId, branchId, start, end, 'all', status, employee],
    queryFn: ({ signal }) => readAllOrders(scopeOf(branchId, filters), { status, employee }, signal),
    enabled: open && Boolean(organizationId && branchId),
    staleTime: ORDERS_FRESH_MS,
    refetchOnWindowFocus: false,
  })
}

/** The sales invoices of these orders, by order. */
export function useOrderInvoices(orders: readonly HistoryOrder[], open: boolean) {
  const ids = useMemo(() => orders.map(({ id }) => id), [orders])
  return useQuery({
    queryKey: ['invoiced-pos-orders', ids],
    queryFn: () => readInvoices(ids),
    enabled: open && ids.length > 0,
    staleTime: INVOICES_FRESH_MS,
  }).data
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
