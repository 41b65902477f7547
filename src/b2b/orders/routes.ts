import type { RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/warehouse/b2b/order/new', screen: () => import('./newOrder/NewTradeOrder') },
  { path: '/dashboard/warehouse/b2b/order/:orderId', screen: () => import('./WarehouseB2BOrder') },
] satisfies RoomRoutes
