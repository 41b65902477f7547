/*
 * Loads the facility issues screen on demand, wrapped for the equipment module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/facility-issues',
    screen: () => import('./FacilityIssues'),
    wrapper: moduleRoute('equipment'),
  },
] satisfies RoomRoutes
