/*
 * Lists the delivery screens by path, each loaded on demand; the old menu path redirects, and only
 * the main screen has a module wrapper.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/pos/delivery', screen: () => import('./page/DeliveryPage'), wrapper: moduleRoute('pos') },
  { path: '/dashboard/pos/delivery-menu', redirect: '/dashboard/pos/delivery' },
  { path: '/oauth/hubrise/callback', screen: () => import('./menu/link/HubriseCallbackPage') },
  { path: '/oauth/delivery/callback', screen: () => import('./connection/direct/LinkedPage') },
] satisfies RoomRoutes
