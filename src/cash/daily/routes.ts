/*
 * Maps the paths of the daily reports to screens that are loaded on demand, each behind a
 * permission check; creating and editing share one form.
 */
import { moduleRoute, permissionRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/daily-reports',
    screen: () => import('./list/DailyReports'),
    wrapper: moduleRoute('daily_reports'),
  },
  {
    path: '/dashboard/daily-reports/new',
    screen: () => import('./form/DailyReportForm'),
    wrapper: permissionRoute('daily_reports', 'create'),
  },
  {
    path: '/dashboard/daily-reports/:id/edit',
    screen: () => import('./form/DailyReportForm'),
    wrapper: moduleRoute('daily_reports'),
  },
] satisfies RoomRoutes
