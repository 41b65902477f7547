/*
 * Maps one dashboard path of the pos module to a lazily imported screen.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/pos/eservice',
    screen: () => import('./settings/POSEServicePage'),
    wrapper: moduleRoute('pos'),
  },
] satisfies RoomRoutes
