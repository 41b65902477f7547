import type { RoomRoutes } from '@/core/routes'

// the screen has its guards itself: on a shared till the choice of the cashier comes first
export default [
  { path: '/dashboard/pos/terminal', screen: () => import('./POS') },
  // until the POS has a page of its own
  { path: '/dashboard/pos', redirect: '/dashboard/pos/terminal' },
] satisfies RoomRoutes
