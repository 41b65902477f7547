/*
 * Puts the programme setup page, imported on demand, under its dashboard path.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/loyalty/program',
    screen: () => import('./LoyaltyProgramSetup'),
    wrapper: moduleRoute('loyalty'),
  },
] satisfies RoomRoutes
