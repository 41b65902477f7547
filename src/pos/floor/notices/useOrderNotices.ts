import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

const READ_EVERY_MS = 30_000

const readNotices = async (branchId: string) => {
  const notices = await fetchRows(
    backendClient
      .from('pos_order_notices')
      .select(['id', 'kind', 'amount', { pos_orders: ['order_number', 'source', 'external_display_id', 'is_voided'] }])
      .eq('branch_id', branchId)
      .is('settled_at', null)
      .order('created_at')
      .limit(20),
  )
  // a sale that was voided by now needs nothing more, but for the money of a guest who paid twice
  return notices.flatMap(({ pos_orders: order, ...notice }) =>
    order && (notice.kind === 'paid_twice' || !order.is_voided) ? { ...notice, order } : [],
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
  useEffect(() => {
    if (!branchId) return
    const readAgain = () => void queryClient.invalidateQueries({ queryKey: ['pos-order-notices', branchId] })
    const channel = backendClient
      .channel(`order-notices-${branchId}`)
      .onRows({ table: 'pos_order_notices', filter: { branch_id: branchId } }, readAgain)
      .subscribe()
    return () => channel.close()
  }, [branchId, queryClient])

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
