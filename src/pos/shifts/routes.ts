/*
 * Adds the hub and the cashier report, both loaded on demand and wrapped for the pos module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/pos', screen: () => import('./hub/POSHub'), wrapper: moduleRoute('pos') },
  {
    path: '/dashboard/pos/cashier-report',
    screen: () => import('./report/POSCashierReportPage'),
    wrapper: moduleRoute('pos'),
  },
] satisfies RoomRoutes
