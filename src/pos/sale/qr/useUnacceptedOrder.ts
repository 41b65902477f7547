import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { createStore, useStore } from '@/core/store'
import { useSale } from '../cart/state'

const READ_EVERY_MS = 5000

const unaccepted = createStore({ isOnBill: false })

/** Whether the kitchen has not heard of what stands on the bill already. */
export const useIsUnaccepted = () => useStore(unaccepted, ({ isOnBill }) => isOnBill)

/** Looks whether the bill holds a guest's order that nobody has accepted; that may happen elsewhere, too. */
export function useUnacceptedOrder(): boolean {
  const orderId = useSale((state) => state.existingOrderId)
  const { data: waits = false } = useQuery({
    queryKey: ['pos-order-unaccepted', orderId],
    queryFn: async () => {
      const order = await fetchData(
        backendClient.from('pos_orders').select(['source', 'status', 'kitchen_status']).eq('id', orderId!).single(),
      )
      return order.source === 'qr_menu' && order.status === 'open' && order.kitchen_status === null
    },
    enabled: orderId !== null,
    staleTime: 0,
    refetchInterval: ({ state }) => state.data === true && READ_EVERY_MS,
  })
  useEffect(() => unaccepted.set({ isOnBill: waits }), [waits])
  return waits
}
