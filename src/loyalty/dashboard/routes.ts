/*
 * Maps the loyalty dashboard's path to its screen, imported on demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/loyalty', screen: () => import('./LoyaltyDashboard'), wrapper: moduleRoute('loyalty') },
] satisfies RoomRoutes
