import type { RoomRoutes } from '@/core/routes'
import { TRADE } from '../shared/pages'

export default [
  { path: `${TRADE}/order/new`, screen: () => import('./newOrder/NewTradeOrder') },
  { path: `${TRADE}/order/:orderId`, screen: () => import('./WarehouseB2BOrder') },
] satisfies RoomRoutes
