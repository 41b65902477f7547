import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import type { HistoryOrder } from '../records'
import { PAGE_SIZE, readAllOrders, readHistory, readInvoices, readPaymentMethods } from './readOrders'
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

/** The orders that the filters let through, page by page. */
export function useHistoryOrders({ organizationId, branchId, open }: Place, filters: Filters) {
  const { start, end, status, employee, page } = filters
  const search = filters.search.trim()
  const list = useQuery({
    queryKey: [...HISTORY_KEY, organizationId, branchId, start, end, page, status, employee, search],
    queryFn: ({ signal }) => readHistory(scopeOf(branchId, filters), { status, employee, search, page }, signal),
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

  const orders = loaded.data?.orders ?? none
  const total = counts?.foundCount ?? 0
  return { loaded, counts, orders, total, pages: Math.ceil(total / PAGE_SIZE) }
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
