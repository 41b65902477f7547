/*
 * Loads a branch's start data through React Query and hands it out with its charge links, a state
 * and a retry. Two sources fill the same query entry: an effect puts in the device's copy, and the
 * query function asks the backend through fetchWithCache. When that falls back to the copy, a ref
 * remembers it, and the entry is invalidated once the backend counts as reachable again.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo, useRef } from 'react'
import { reportMonitoringMessage } from '@/core/monitoring'
import { chargeLinksOf } from '../records/charges'
import type { SaleSet, SaleStartData } from '../records/startData'
import { fetchStartData } from './fetchStartData'
import { type FallbackReason, fetchWithCache, readCache } from './posOfflineCache'

const FRESH_MS = 5 * 60_000
const LIMIT_MS = 8000

const nothing: SaleStartData = {
  categories: [],
  products: [],
  sets: [],
  discounts: [],
  payment_methods: [],
  terminals: [],
  sup_product_links: [],
  sup_variant_links: [],
  deposit_product_links: [],
  deposit_variant_links: [],
}

/** "failed" only when the device kept nothing either. */
export type StartDataState = 'loading' | 'ready' | 'failed'

export const startDataKey = (branchId: string) => ['pos-sale-init', branchId] as const
const cacheKeyOf = (branchId: string) => `pos-sale-init:${branchId}`

/**
 * Works on copies, since the set belongs to the query cache. A step without a number sorts as 0:
 * 3, null, 1 becomes null, 1, 3.
 */
const withSteps = (set: SaleSet): SaleSet => ({
  ...set,
  steps: (set.steps ?? [])
    .map((step) => ({ ...step, categories: step.categories ?? [], products: step.products ?? [] }))
    .toSorted((one, other) => (one.step_number ?? 0) - (other.step_number ?? 0)),
})

function reportFallback(branchId: string, reason: FallbackReason, failure: unknown): void {
  const message = failure instanceof Error ? failure.message : String(failure)
  reportMonitoringMessage('pos.sale_init_from_cache', {
    level: 'warning',
    tags: { component: 'pos', operation: 'sale_init', cause: reason },
    extra: { branchId, errorMessage: message.slice(0, 300) },
  })
}

/**
 * The branch's start data, empty lists while there are none. What the device kept is there at once and also without a
 * backend; the backend's answer follows.
 */
export function useStartData(
  organizationId: string,
  branchId: string,
  { isBackendReachable, markUnreachable }: { isBackendReachable: boolean; markUnreachable: () => void },
) {
  const queryClient = useQueryClient()
  const isOutdated = useRef(false)

  const query = useQuery({
    queryKey: startDataKey(branchId),
    queryFn: async () => {
      // Reset before each attempt, so only a fallback in the latest one leaves it true.
      isOutdated.current = false
      return fetchWithCache(
        cacheKeyOf(branchId),
        () => fetchStartData(organizationId, branchId),
        LIMIT_MS,
        (reason, failure) => {
          isOutdated.current = true
          // The effect below reruns when isBackendReachable changes, so it has to turn false here
          // before its return can trigger a new fetch.
          markUnreachable()
          reportFallback(branchId, reason, failure)
        },
      )
    },
    enabled: Boolean(organizationId && branchId),
    staleTime: FRESH_MS,
    // without a network the device's copy answers
    networkMode: 'always',
    refetchOnReconnect: true,
  })

  useEffect(() => {
    if (!branchId) return
    const queryKey = startDataKey(branchId)
    void readCache<SaleStartData>(cacheKeyOf(branchId), !navigator.onLine).then((kept) => {
      // A backend answer that came first is not overwritten. The time 0 makes the copy stale at
      // once, so it does not hold back the fetch.
      if (kept && !queryClient.getQueryData(queryKey)) queryClient.setQueryData(queryKey, kept, { updatedAt: 0 })
    })
  }, [queryClient, branchId])

  useEffect(() => {
    if (isBackendReachable && isOutdated.current)
      void queryClient.invalidateQueries({ queryKey: startDataKey(branchId) })
  }, [queryClient, branchId, isBackendReachable])

  const { data: answer } = query
  // Spreading over the empty lists fills in fields that an older copy lacks.
  const data = useMemo<SaleStartData>(
    () => (answer ? { ...nothing, ...answer, sets: (answer.sets ?? []).map(withSteps) } : nothing),
    [answer],
  )
  const charges = useMemo(() => chargeLinksOf(data), [data])
  // Data win over an error: a failed refetch leaves the screen ready.
  const state: StartDataState = answer ? 'ready' : query.isError ? 'failed' : 'loading'
  return { data, charges, state, retry: query.refetch }
}
