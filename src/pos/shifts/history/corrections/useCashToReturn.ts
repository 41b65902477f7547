import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** The cash that whoever voids an order of a closed shift gives back out of his own drawer, in złoty. */
export const useCashToReturn = (orderId: string) =>
  useQuery({
    queryKey: ['cash-to-return', orderId],
    queryFn: () => fetchData(backendClient.call('get_cash_to_return', { p_order_id: orderId })),
    staleTime: 0,
  })
