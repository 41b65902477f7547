/*
 * Ties the warehouse and shopping list addresses to screens loaded by dynamic import, with each
 * screen inside the wrapper of its module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

const inventory = moduleRoute('inventory')

export default [
  { path: '/dashboard/inventory', redirect: '/dashboard/warehouse' },
  { path: '/dashboard/warehouse', screen: () => import('./stock/Warehouse'), wrapper: inventory },
  {
    path: '/dashboard/warehouse/:productId',
    // This pattern also fits /dashboard/warehouse/inventory-count, which has its own entry below,
    // so the literal path has to win over the parameter.
    screen: () => import('./product/WarehouseProductDetail'),
    wrapper: inventory,
  },
  {
    path: '/dashboard/warehouse/inventory-count',
    screen: () => import('./counts/list/WarehouseInventoryCount'),
    wrapper: inventory,
  },
  {
    path: '/dashboard/warehouse/inventory-count/:countId',
    screen: () => import('./counts/count/WarehouseInventoryCountDetail'),
    wrapper: inventory,
  },
  {
    path: '/dashboard/shopping-lists',
    screen: () => import('./shopping/ShoppingLists'),
    wrapper: moduleRoute('shopping_lists'),
  },
] satisfies RoomRoutes
