/*
 * Loads the registers of one branch with their balances and gives them out twice: as raw rows,
 * which are undefined until loaded, and as options for a select, which are then an empty list.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { formatMoney } from '@/core/ui'

/** The registers of a branch that cash can be moved to. */
export function useBranchRegisters(branchId: string | undefined) {
  const organizationId = useOrganization().currentOrganization?.id
  const query = useQuery({
    queryKey: ['cash-registers', branchId, 'for-transfers'],
    // Both assertions hold because enabled keeps the query from running on its own before the two
    // ids are known.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_cash_registers_for_dashboard', {
          p_organization_id: organizationId!,
          p_branch_ids: [branchId!],
        }),
      ),
    enabled: Boolean(organizationId && branchId),
    // what is in them changes with every movement
    staleTime: 0,
  })
  return {
    registers: query.data,
    // Called without an id it leaves nothing out, since no register has an undefined id.
    optionsWithout: (registerId?: string) =>
      (query.data ?? [])
        .filter(({ id }) => id !== registerId)
        .map(({ id, name, current_balance }) => ({ value: id, label: `${name} (${formatMoney(current_balance)})` })),
  }
}
