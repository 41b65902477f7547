/*
 * Registers the widget of products to buy, for users who have it switched on and also have access
 * to the inventory module.
 */
import { ShoppingCart } from 'lucide-react'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { widget } from '../../widget'
import { LowStockWidget } from './LowStockWidget'

export default widget({
  id: 'inventoryAlerts',
  place: 7,
  Icon: ShoppingCart,
  area: 'waits',
  isPermitted: ({ showInventoryAlerts, hasModuleAccess }) => showInventoryAlerts && hasModuleAccess('inventory'),
  // Both groups come in one list, and the view parts them by is_out.
  read: (p_organization_id) => fetchRows(backendClient.call('get_products_to_buy', { p_organization_id })),
  everyMs: 5 * 60_000,
  isEmpty: (products) => products.length === 0,
  View: LowStockWidget,
})
