/*
 * Registers the page for a new order, loading its module on demand.
 */
import type { RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/warehouse/b2b/new-order', screen: () => import('./WarehouseB2BNewOrder') },
] satisfies RoomRoutes
