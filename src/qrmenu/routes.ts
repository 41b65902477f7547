/*
 * Ties the menu's settings screen to its address, loading it on demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/pos/qr-menu', screen: () => import('./settings/QRMenuConfig'), wrapper: moduleRoute('pos') },
] satisfies RoomRoutes
