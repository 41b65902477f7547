/*
 * Ties the dashboard path to a screen that is imported on demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/haccp', screen: () => import('./page/HaccpPage'), wrapper: moduleRoute('haccp') },
] satisfies RoomRoutes
