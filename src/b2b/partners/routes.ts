/*
 * Binds the partner page to its path; its code loads on demand.
 */
import type { RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/warehouse/b2b/partner/:partnerId', screen: () => import('./WarehouseB2BPartner') },
] satisfies RoomRoutes
