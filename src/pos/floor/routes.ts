import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/pos/kitchen', screen: () => import('./kitchen/KitchenDisplay'), wrapper: moduleRoute('pos') },
  { path: '/dashboard/kitchen', redirect: '/dashboard/pos/kitchen' },
] satisfies RoomRoutes
