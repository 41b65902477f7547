import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { usePosContext } from '@/core/organisation'
import { fetchData } from '@/core/queries'

const READ_EVERY_MS = 60_000

/** Whether no platform can send orders to the branch; false as long as nobody knows. */
export function useIsUnlinked(): boolean {
  const { selectedBranch: branchId } = usePosContext()
  const { data } = useQuery({
    queryKey: ['delivery-linked', branchId],
    queryFn: () => fetchData(backendClient.call('is_delivery_linked', { p_branch_id: branchId })),
    enabled: Boolean(branchId),
    refetchInterval: READ_EVERY_MS,
  })
  return data === false
}
