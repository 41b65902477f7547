import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { askingAgain, askSoon } from '../branchChannel/askingAgain'
import { useOrderChanges } from '../branchChannel/useOrderChanges'

/** The numbers of the branch's orders, and when they were read; they stay while the backend cannot be reached. */
export function useBoardOrders(branchId: string | null) {
  const { data, refetch } = useQuery({
    queryKey: ['customer-display-orders', branchId],
    queryFn: async () => ({
      orders: await fetchData(
        askSoon((signal) =>
          backendClient.call('get_customer_display_orders', { p_branch_id: branchId }).signal(signal),
        ),
      ),
      readAt: Date.now(),
    }),
    enabled: branchId !== null,
    ...askingAgain,
  })
  useOrderChanges('customer-display', branchId, () => void refetch())
  return data
}
