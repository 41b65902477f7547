/*
 * Keeps the list of a branch's unsettled order notices and lets one be marked as settled. Rows are
 * read together with their order, filtered in readNotices and cached under a key that holds the
 * branch. A timer and a live channel both lead to a new read of that key. Settling writes
 * settled_at, which takes the row out of the next read.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

const READ_EVERY_MS = 30_000

export const isOwed = ({ kind }: { kind: string }): boolean => kind === 'paid_twice' || kind === 'owed_online'

/**
 * Gives the oldest notices first; flatMap drops a row by returning an empty array, and a row
 * without its order goes the same way.
 */
const readNotices = async (branchId: string) => {
  const notices = await fetchRows(
    backendClient
      .from('pos_order_notices')
      .select([
        'id',
        'kind',
        'amount',
        'payment',
        { pos_orders: ['order_number', 'source', 'external_display_id', 'is_voided'] },
      ])
      .eq('branch_id', branchId)
      .is('settled_at', null)
      .order('created_at')
      .limit(20),
  )
  // a sale that was voided by now needs nothing more, but for money that a guest is to get back
  return notices.flatMap(({ pos_orders: order, ...notice }) =>
    order && (isOwed(notice) || !order.is_voided) ? { ...notice, order } : [],
  )
}

type OrderNotice = Awaited<ReturnType<typeof readNotices>>[number]

/** What has happened to sales since they were made, and nobody at the till has dealt with yet. */
export function useOrderNotices(branchId: string) {
  const queryClient = useQueryClient()
  const { data = [], refetch } = useQuery({
    queryKey: ['pos-order-notices', branchId],
    queryFn: () => readNotices(branchId),
    enabled: Boolean(branchId),
    refetchInterval: READ_EVERY_MS,
  })
  // The cleanup closes the channel of the former branch before that of the next one is opened, and
  // on unmount.
  useEffect(() => {
    if (!branchId) return
    const readAgain = () => void queryClient.invalidateQueries({ queryKey: ['pos-order-notices', branchId] })
    const channel = backendClient
      .channel(`order-notices-${branchId}`)
      .onRows({ table: 'pos_order_notices', filter: { branch_id: branchId } }, readAgain)
      .subscribe()
    return () => channel.close()
  }, [branchId, queryClient])

  // A failed write is shown and not thrown, and the list is read again either way, so it follows
  // what the database holds.
  async function settle({ id }: OrderNotice): Promise<void> {
    const { error } = await backendClient
      .from('pos_order_notices')
      .update({ settled_at: new Date().toISOString() })
      .eq('id', id)
    if (error) notify.error(translate('orderNotices.stays', { reason: failureText(error) }))
    await refetch()
  }
  return { notices: data, settle }
}
