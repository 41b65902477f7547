/*
 * Ties the path of the reports to their page, which is imported on demand.
 */
import type { RoomRoutes } from '@/core/routes'

export default [{ path: '/dashboard/reports', screen: () => import('./Reports') }] satisfies RoomRoutes
