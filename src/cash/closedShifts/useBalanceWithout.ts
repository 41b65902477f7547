import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** What the register of a shift shows once that is deleted; null where somebody has counted it since. */
export const useBalanceWithout = (shiftId: string | null) =>
  useQuery({
    queryKey: ['balance-without-shift', shiftId],
    queryFn: () => fetchData(backendClient.call('get_balance_without_shift', { p_shift_id: shiftId! })),
    enabled: shiftId !== null,
    staleTime: 0,
  })
