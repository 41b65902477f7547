import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { isOffered } from '@/core/routes/rooms'

/**
 * Whether cashiers of the branch could open a shift. They need a register for it, and would be kept from selling where there
 * is none and no page to make one.
 */
export function useCanHaveShifts(branchId: string): boolean {
  const canAddRegisters = isOffered('/dashboard/cash-registers')
  const { data = [] } = useQuery({
    queryKey: ['cash-registers', branchId, 'for-shifts'],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('cash_registers')
          .select(['id'])
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .eq('available_for_pos', true)
          .limit(1),
      ),
    enabled: Boolean(branchId) && !canAddRegisters,
  })
  return canAddRegisters || data.length > 0
}
