import { useUserBranches } from '@/core/organisation'
import { useActionPermissions } from '@/core/permissions'

/** Where the user may book a purchase invoice: in the branches whose invoices are his, and wherever he may add expenses. */
export function useBookingBranches() {
  const { canPerformAction } = useActionPermissions()
  const own = useUserBranches({ moduleName: 'invoices_ksef', includeInactive: false })
  const ofExpenses = useUserBranches({ moduleName: 'expenses', includeInactive: false })
  const open = new Set(
    [...own.accessibleBranches, ...(canPerformAction('expenses', 'create') ? ofExpenses.accessibleBranches : [])].map(
      ({ id }) => id,
    ),
  )
  return own.allBranches.filter(({ id }) => open.has(id))
}
