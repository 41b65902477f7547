/*
 * Registers the address of the leave form for the `work_hours` module and loads its screen on
 * demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/work-hours/leave-form',
    screen: () => import('./LeaveForm'),
    wrapper: moduleRoute('work_hours'),
  },
] satisfies RoomRoutes
