import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'

/** What the signed-in user may do in the orders between companies. */
export function useTradeRights() {
  const { isAdministrator } = useOrganization()
  const { permissions, loading } = usePermissions()
  const own = permissions.find(({ module_name }) => module_name === 'inventory')
  const canOrder = isAdministrator || (own?.inventory_b2b_can_order ?? false)
  const canReceive = isAdministrator || (own?.inventory_b2b_can_receive ?? false)
  return {
    loading,
    isAdministrator,
    canAccess: isAdministrator || (own?.inventory_can_access_b2b ?? false),
    canSell: isAdministrator || (own?.inventory_b2b_can_sell ?? false),
    canOrder,
    canReceive,
    /** Takes goods in and sees no prices. */
    isReceiveOnly: canReceive && !canOrder,
    /** Otherwise the seller's side holds only what its own branches ordered. */
    seesPartnerOrders: isAdministrator || (own?.inventory_b2b_sell_sees_partner_orders ?? true),
  }
}
