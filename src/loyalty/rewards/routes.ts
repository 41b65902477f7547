/*
 * Opens the rewards screen at its address, importing it on demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/loyalty/rewards', screen: () => import('./LoyaltyRewards'), wrapper: moduleRoute('loyalty') },
] satisfies RoomRoutes
