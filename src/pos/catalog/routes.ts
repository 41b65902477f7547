/*
 * Loads the POS settings screen on demand and redirects a second path to it.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/pos/config', screen: () => import('./POSConfig'), wrapper: moduleRoute('pos') },
  { path: '/dashboard/pos-config', redirect: '/dashboard/pos/config' },
] satisfies RoomRoutes
