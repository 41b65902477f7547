/*
 * Reads the active registers of a branch that are available to the POS, and marks those that need
 * a count. Two requests are joined by register id under one query key per branch.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** The registers whose cash a shift of the branch can take over; `current_balance` is what should be in them. */
export function useShiftRegisters(branchId: string, enabled: boolean) {
  const { data, isLoading } = useQuery({
    queryKey: ['cash-registers-for-shift', branchId],
    queryFn: async () => {
      // Both answers are needed: if either request fails the whole query fails, so a register is
      // not shown as counted merely because the second list is lacking.
      const [registers, uncounted] = await Promise.all([
        fetchRows(
          backendClient
            .from('cash_registers')
            .select(['id', 'name', 'current_balance'])
            .eq('branch_id', branchId)
            .eq('is_active', true)
            .eq('available_for_pos', true)
            .order('name'),
        ),
        fetchRows(backendClient.call('get_uncounted_registers', { p_branch_id: branchId })),
      ])
      return registers.map((register) => ({
        ...register,
        current_balance: register.current_balance!,
        isUncounted: uncounted.some(({ cash_register_id }) => cash_register_id === register.id),
      }))
    },
    enabled: enabled && Boolean(branchId),
  })
  // An empty list can also mean that nothing has been read yet, so check `isLoading` first.
  return { registers: data ?? [], isLoading }
}
