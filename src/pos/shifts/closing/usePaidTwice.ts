import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** Sales for which a till without a network took money, while the guest had paid at another one. */
const readPaidTwice = async (shiftId: string) => {
  const orders = await fetchRows(
    backendClient
      .from('pos_orders')
      .select(['id', 'order_number', 'total_amount', 'deposit_total', 'deviations'])
      .eq('shift_id', shiftId)
      .eq('is_voided', false)
      .not((order) => order.is('deviations', null)),
  )
  return orders.flatMap(({ deviations, ...order }) => {
    const told = deviations as unknown as { what: string; name?: string }[]
    const earlier = told.find(({ what }) => what === 'order')?.name
    return earlier ? { ...order, earlier } : []
  })
}

export const usePaidTwice = (shiftId: string) =>
  useQuery({ queryKey: ['shift-paid-twice', shiftId], queryFn: () => readPaidTwice(shiftId) })
