import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

export const useBranchRegisters = (branch: string | null) =>
  useQuery({
    queryKey: ['cash-registers', branch],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('cash_registers')
          .select(['id', 'name'])
          .eq('branch_id', branch!)
          .eq('is_active', true)
          .order('name'),
      ),
    enabled: Boolean(branch),
    staleTime: 5 * 60_000,
  })
