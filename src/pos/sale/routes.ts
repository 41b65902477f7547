import type { RoomRoutes } from '@/core/routes'

// the screen has its guards itself: on a shared till the choice of the cashier comes first
export default [{ path: '/dashboard/pos/terminal', screen: () => import('./POS') }] satisfies RoomRoutes
