/*
 * Ties the work hours page and its form to screens loaded on demand, both under one module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/work-hours', screen: () => import('./WorkHours'), wrapper: moduleRoute('work_hours') },
  {
    path: '/dashboard/work-hours/form',
    screen: () => import('./form/WorkHoursForm'),
    wrapper: moduleRoute('work_hours'),
  },
] satisfies RoomRoutes
