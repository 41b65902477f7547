/*
 * Collects the open reprint requests of one branch and keeps them current while `open` is true. A
 * query reads the rows and turns them into a map keyed by order, and a channel on the same table
 * marks that query stale at each change, so the rows are read again rather than patched in place.
 * Query and channel share one condition and start and stop together.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

const read = (branchId: string) =>
  backendClient
    .from('reprint_requests')
    .select(['id', 'order_id', 'status', 'requested_by'])
    .eq('branch_id', branchId)
    .in('status', ['pending', 'approved'])
    .order('created_at')

type ReprintRequest = NonNullable<Awaited<ReturnType<typeof read>>['data']>[number]

/**
 * One shared empty map, so callers get the same object on each render until data arrives.
 */
const none: ReadonlyMap<string, ReprintRequest> = new Map()

/** Open requests for copies of the branch's receipts, by order; they are followed while the history is open. */
export function useReprintRequests(branchId: string, open: boolean): ReadonlyMap<string, ReprintRequest> {
  const queryClient = useQueryClient()
  const isFollowed = open && Boolean(branchId)
  const { data = none } = useQuery({
    queryKey: ['reprint-requests', branchId],
    queryFn: async () => {
      const requests = await fetchRows(read(branchId))
      // If an order has two open requests, the later one in `created_at` order replaces the
      // earlier.
      return new Map(requests.map((request) => [request.order_id, request]))
    },
    enabled: isFollowed,
  })
  useEffect(() => {
    if (!isFollowed) return
    const channel = backendClient
      .channel(`reprint-requests-${branchId}`)
      .onRows(
        { table: 'reprint_requests', filter: { branch_id: branchId } },
        () => void queryClient.invalidateQueries({ queryKey: ['reprint-requests', branchId] }),
      )
      .subscribe()
    // Runs on closing, on a change of branch and on unmount, so no channel outlives its branch.
    return () => channel.close()
  }, [isFollowed, branchId, queryClient])
  return data
}
