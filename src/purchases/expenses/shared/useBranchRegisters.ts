import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

interface PayingRegister {
  id: string
  /** null for whoever does not count there */
  current_balance: number | null
}

/** Whether there is less cash in it than it is to pay. */
export const holdsLessThan = (sum: number, register: PayingRegister | undefined) =>
  sum > 0 && typeof register?.current_balance === 'number' && register.current_balance < sum

export const useBranchRegisters = (branch: string | null) =>
  useQuery({
    queryKey: ['cash-registers', branch],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('cash_registers')
          .select(['id', 'name', 'current_balance'])
          .eq('branch_id', branch!)
          .eq('is_active', true)
          .order('name'),
      ),
    enabled: Boolean(branch),
    staleTime: 30_000,
  })
