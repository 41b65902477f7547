import { moduleRoute, type RoomRoutes } from '@/core/routes'

const inventory = moduleRoute('inventory')

export default [
  { path: '/dashboard/warehouse', screen: () => import('./stock/Warehouse'), wrapper: inventory },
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
] satisfies RoomRoutes
