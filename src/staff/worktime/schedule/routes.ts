/*
 * Loads the schedules screen on demand, inside the wrapper for its module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/schedules', screen: () => import('./Schedules'), wrapper: moduleRoute('schedules') },
] satisfies RoomRoutes
