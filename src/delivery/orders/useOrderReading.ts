import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useState, useSyncExternalStore } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { deliveryOrderTables, type OrderStage } from './orderStates'
import { type DeliveryOrder, readDeliveryOrders } from './readDeliveryOrders'

const DELIVERY_ORDERS_PAGE_SIZE = 100
const MORE_ORDERS = 200
/** Of each platform: more than a restaurant has open on its busiest evening, as those that wait longest would be left out. */
const MOST_OPEN = 300
/** After the last of several changes, and after the first one at the latest; a new order waits for no other change. */
const [SETTLED_MS, LATEST_MS, NEW_MS] = [1500, 3000, 300]
/** Also when nothing is heard, and more often while nothing can be heard. */
const [READ_EVERY_MS, READ_DEAF_EVERY_MS] = [30_000, 5000]

const DAY_MS = 24 * 3600 * 1000
/** Platforms take orders for a few days ahead. What was never ended in so long is no longer under way. */
const OPEN_DAYS = 14

/** Not every platform says that an order was delivered: one that was rung up and due the day before is over. */
const isForgotten = ({ pos_order_id, created_at, estimated_ready_for_pickup_at: readyAt }: DeliveryOrder): boolean =>
  pos_order_id !== null && Date.now() - new Date(readyAt ?? created_at).getTime() > DAY_MS

export interface BranchOfPos {
  organizationId: string
  branchId: string
}

const none: DeliveryOrder[] = []
const open: readonly OrderStage[] = ['pending', 'active']
const past: readonly OrderStage[] = ['history']

/** The newest orders of some stages, of each platform as many; one whose platform is not reached stays as it was. */
function useOrders(
  { organizationId, branchId }: BranchOfPos,
  stages: readonly OrderStage[],
  newest: number,
  readEvery = READ_EVERY_MS,
) {
  const queryClient = useQueryClient()
  const queryKey = ['delivery-orders', organizationId, branchId, stages.join(), newest]
  return useQuery({
    queryKey,
    queryFn: async () => {
      const known = queryClient.getQueryData<DeliveryOrder[]>(queryKey)
      const isOpen = stages === open
      const since = isOpen ? new Date(Date.now() - OPEN_DAYS * DAY_MS).toISOString() : undefined
      const orders = await readDeliveryOrders(branchId, { stages, newest, since }, known)
      return orders
        .filter((order) => !isOpen || !isForgotten(order))
        .toSorted((one, other) => other.created_at.localeCompare(one.created_at))
    },
    enabled: Boolean(organizationId && branchId),
    refetchInterval: readEvery,
    refetchIntervalInBackground: true,
    networkMode: 'always',
    retry: false,
    // older orders come in below those in sight
    placeholderData: stages === past ? keepPreviousData : undefined,
  })
}

/** What waits for an answer or is under way. */
export const useOpenOrders = (branch: BranchOfPos, isDeaf: boolean) =>
  useOrders(branch, open, MOST_OPEN, isDeaf ? READ_DEAF_EVERY_MS : READ_EVERY_MS)

/** Orders that are over, with the way to older ones. Read only where they are shown: a year of them stands behind a branch. */
export function useDeliveryHistory(branch: BranchOfPos) {
  const [limit, setLimit] = useState(DELIVERY_ORDERS_PAGE_SIZE)
  const [shownBranch, setShownBranch] = useState(branch.branchId)
  if (shownBranch !== branch.branchId) {
    setShownBranch(branch.branchId)
    setLimit(DELIVERY_ORDERS_PAGE_SIZE)
  }
  const { data: historyOrders = none, isLoading, isPlaceholderData, error } = useOrders(branch, past, limit)
  const isFull = (belongs: (order: DeliveryOrder) => boolean) => historyOrders.filter(belongs).length >= limit
  const isAggregatorFull = isFull(({ channel }) => channel === 'hubrise')
  return {
    historyOrders,
    isLoading,
    isLoadingMore: isPlaceholderData,
    error,
    /** orders of the aggregator may belong to any platform */
    hasMoreOf: (source: string) =>
      isAggregatorFull || isFull((order) => !order.channel && (source === 'all' || order.source === source)),
    loadMoreHistory: () => setLimit(limit + MORE_ORDERS),
  }
}

const followNetwork = (told: () => void) => {
  for (const event of ['online', 'offline']) window.addEventListener(event, told)
  return () => {
    for (const event of ['online', 'offline']) window.removeEventListener(event, told)
  }
}

/** Reads the branch's orders again whenever one of them changes, at a platform or at the till. Says while it hears nothing. */
export function useOrderChanges({ organizationId, branchId }: BranchOfPos): { isDeaf: boolean } {
  const queryClient = useQueryClient()
  const [isDeaf, setDeaf] = useState(false)
  const isOffline = useSyncExternalStore(followNetwork, () => !navigator.onLine)
  useEffect(() => {
    if (!organizationId || !branchId) return
    let settled: ReturnType<typeof setTimeout> | undefined
    let latest = Infinity
    const read = () => {
      latest = Infinity
      void queryClient.invalidateQueries({ queryKey: ['delivery-orders', organizationId, branchId] })
    }
    const readSoon = ({ event }: { event: string }) => {
      const now = performance.now()
      latest = Math.min(latest, now + (event === 'INSERT' ? NEW_MS : LATEST_MS))
      clearTimeout(settled)
      settled = setTimeout(read, Math.min(SETTLED_MS, latest - now))
    }
    const filter = { branch_id: branchId }
    const channel = backendClient.channel(`delivery-orders-${branchId}`)
    for (const table of deliveryOrderTables) channel.onRows({ table, filter }, readSoon)
    channel
      .onRows({ event: 'UPDATE', table: 'pos_orders', filter }, readSoon)
      .subscribe((status) => setDeaf(status === 'RECONNECTING'))
    return () => {
      clearTimeout(settled)
      channel.close()
    }
  }, [organizationId, branchId, queryClient])
  return { isDeaf: isDeaf || isOffline }
}
