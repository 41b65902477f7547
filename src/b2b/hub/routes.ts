/*
 * Ties the B2B warehouse path to its screen, imported on demand.
 */
import type { RoomRoutes } from '@/core/routes'

export default [{ path: '/dashboard/warehouse/b2b', screen: () => import('./WarehouseB2B') }] satisfies RoomRoutes
