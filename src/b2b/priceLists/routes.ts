/*
 * Ties the path of the price lists to their screen, which is imported on demand.
 */
import type { RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/warehouse/b2b/price-lists', screen: () => import('./WarehouseB2BPriceLists') },
] satisfies RoomRoutes
