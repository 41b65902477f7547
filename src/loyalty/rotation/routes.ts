/*
 * Opens the rotation screen at its address, importing it on demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/loyalty/rotation', screen: () => import('./LoyaltyRotation'), wrapper: moduleRoute('loyalty') },
] satisfies RoomRoutes
