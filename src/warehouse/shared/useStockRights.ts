/*
 * Merges the administrator role, the general inventory permissions and the finer inventory flags
 * into one set of yes-or-no rights for the warehouse.
 */
import { useOrganization } from '@/core/organisation'
import { useModulePermissions, usePermissions } from '@/core/permissions'

export function useStockRights() {
  const { isAdministrator } = useOrganization()
  const { permissions } = usePermissions()
  const { loading, canCreate, canEdit, canDelete } = useModulePermissions('inventory')
  // Undefined if there is no inventory entry. The flags for counting, receiving and trading then
  // grant nothing, whereas both price flags count as granted unless they are explicitly false.
  const own = permissions.find(({ module_name }) => module_name === 'inventory')
  // Editing includes counting, and so does being an administrator, whatever the flag says.
  const canCount = isAdministrator || canEdit || (own?.inventory_can_do_inventory_count ?? false)
  const canReceive = canEdit || (own?.inventory_b2b_can_receive ?? false)
  return {
    loading,
    canCreate,
    canEdit,
    canDelete,
    canCount,
    canReceive,
    seesPurchasePrices: isAdministrator || (own?.inventory_can_see_purchase_prices ?? true),
    seesSellPrices: isAdministrator || (own?.inventory_can_see_sell_prices ?? true),
    /** Orders between companies. */
    canTrade:
      isAdministrator ||
      Boolean(
        own?.inventory_can_access_b2b &&
        (own.inventory_b2b_can_order || own.inventory_b2b_can_sell || own.inventory_b2b_can_receive),
      ),
    /** Whoever only counts or takes in deliveries is not shown what the warehouse holds. */
    isCountOnly: !isAdministrator && !canCreate && !canEdit && (canCount || canReceive),
  }
}
