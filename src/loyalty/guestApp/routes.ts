/*
 * Registers the configuration page in the pos module, loaded when it is opened.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/pos/white-label-app',
    screen: () => import('./WhiteLabelAppConfig'),
    wrapper: moduleRoute('pos'),
  },
] satisfies RoomRoutes
