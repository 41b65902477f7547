import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import type { HistoryOrder } from '../records'
import { countHistory, readDiscounted, readHistory, readInvoices, readPaymentMethods } from './readOrders'
import { readSums } from '../summaries/readSums'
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

/** What the whole period came to, whatever page is shown; read while somebody looks at it, as are its discounted orders. */
export function useSummaries(
  { organizationId, branchId }: Omit<Place, 'open'>,
  filters: Filters,
  tab: 'orders' | 'discounts' | 'stats' | null,
) {
  const { start, end, status, employee } = filters
  const options = { staleTime: ORDERS_FRESH_MS, refetchOnWindowFocus: false }
  const key = (name: string) => [...HISTORY_KEY, organizationId, branchId, start, end, name, status, employee]
  const isPlaced = Boolean(organizationId && branchId)
  const sums = useQuery({
    ...options,
    queryKey: key('sums'),
    queryFn: ({ signal }) => readSums(scopeOf(branchId, filters), { status, employee }, signal),
    enabled: isPlaced && (tab === 'discounts' || tab === 'stats'),
  })
  const discounted = useQuery({
    ...options,
    queryKey: key('discounted'),
    queryFn: ({ signal }) => readDiscounted(scopeOf(branchId, filters), { status, employee }, signal),
    enabled: isPlaced && tab === 'discounts',
  })
  return { sums, discounted }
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
