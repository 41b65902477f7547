/*
 * Gives the dashboard's path its screen, imported only when `screen` is called.
 */
import type { RoomRoutes } from '@/core/routes'

export default [{ path: '/dashboard', screen: () => import('./Dashboard') }] satisfies RoomRoutes
