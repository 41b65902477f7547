/*
 * Keeps the branch's delivery orders up to date and sounds a chime while some wait for an answer.
 * The data lives in the query cache under a key with the branch id. `useDeliveryDashboard` fills
 * it on a timer and after row changes, and `useDeliveryCount` reads the same entry without
 * fetching, so the former has to be mounted for the count to stay current.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization, usePosContext } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import { deliveryOrderTables, type PendingDeliveryOrder } from '@/delivery'
import { playDeliveryChime } from '../formats/deliveryChime'

const READ_EVERY_MS = 30_000
const FRESH_MS = 10_000
const CHIME_EVERY_MS = 15_000
const MOST_CHIMES = 5

/** Accepted, by itself or by somebody, and on no bill yet. */
export type OrderToRingUp = Pick<PendingDeliveryOrder, 'id' | 'source' | 'created_at'>

interface Dashboard {
  accepted_count?: number
  pending_orders?: PendingDeliveryOrder[]
  accepted_orders?: OrderToRingUp[]
}

/**
 * Adds the result type of this call to the client's schema, so that `backendClient.call` is typed
 * by the function's name.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    get_delivery_dashboard: Dashboard
  }
}

/**
 * Constants rather than a new `[]` in the hook: without data, each render returns the same array,
 * and effects or memos that depend on it do not run again.
 */
const none: PendingDeliveryOrder[] = []
const nothingToRingUp: OrderToRingUp[] = []

/** Chimes when orders begin to wait, and some times more while they do. */
function useChime(waiting: number): void {
  // The effect depends on this boolean, not on the number. Going from 1 to 3 orders does not start
  // the series again; falling to 0 and rising does.
  const isWaiting = waiting > 0
  useEffect(() => {
    if (!isWaiting) return
    playDeliveryChime()
    // The first chime counts as one, so with a limit of 5 they sound at 0, 15, 30, 45 and 60
    // seconds. The tick at 75 seconds stops the timer.
    let played = 1
    const timer = setInterval(() => {
      if (played++ < MOST_CHIMES) playDeliveryChime()
      else clearInterval(timer)
    }, CHIME_EVERY_MS)
    return () => clearInterval(timer)
  }, [isWaiting])
}

const dashboardOf = (branchId: string) => ({
  queryKey: ['delivery-dashboard', branchId],
  queryFn: () => fetchData(backendClient.call('get_delivery_dashboard', { p_branch_id: branchId })),
})

const countOf = (data: Dashboard | undefined) => (data?.accepted_count ?? 0) + (data?.pending_orders?.length ?? 0)

/** How many orders want something, as the dashboard has read it. */
export function useDeliveryCount(): number {
  const { selectedBranch } = usePosContext()
  // `enabled: false` keeps this observer from fetching by itself, yet it still renders again when
  // the cached entry changes.
  return countOf(useQuery({ ...dashboardOf(selectedBranch), enabled: false }).data)
}

/** What delivery platforms want of this branch: orders to answer and orders to ring up. */
export function useDeliveryDashboard() {
  const queryClient = useQueryClient()
  const { currentOrganization } = useOrganization()
  const { selectedBranch: branchId } = usePosContext()
  const hasOrganization = currentOrganization !== null
  const { data, refetch, isRefetching } = useQuery({
    ...dashboardOf(branchId),
    enabled: Boolean(branchId),
    refetchInterval: READ_EVERY_MS,
    staleTime: FRESH_MS,
  })

  // Held in a ref, the client is no dependency of the effect, so the channel is reopened only for
  // another branch or organisation state.
  const client = useRef(queryClient)
  useEffect(() => {
    if (!branchId || !hasOrganization) return
    const channel = backendClient.channel(`delivery-all-${branchId}`)
    // Invalidating marks the entry stale at once, so a changed row leads to a new read even within
    // the 10 seconds of `staleTime`.
    const readAgain = () => void client.current.invalidateQueries({ queryKey: ['delivery-dashboard', branchId] })
    for (const table of deliveryOrderTables) channel.onRows({ table, filter: { branch_id: branchId } }, readAgain)
    channel.subscribe()
    return () => channel.close()
  }, [branchId, hasOrganization])

  const pendingOrders = data?.pending_orders ?? none
  useChime(pendingOrders.length)
  return {
    acceptedCount: data?.accepted_count ?? 0,
    pendingOrders,
    acceptedOrders: data?.accepted_orders ?? nothingToRingUp,
    totalBadgeCount: countOf(data),
    refetch,
    isRefreshing: isRefetching,
  }
}
