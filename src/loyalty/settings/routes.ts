/*
 * Opens the settings screen at its address, importing it on demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/loyalty/settings', screen: () => import('./LoyaltySettings'), wrapper: moduleRoute('loyalty') },
] satisfies RoomRoutes
