import type { RoomRoutes } from '@/core/routes'
import { NEW_TRADE_ORDER } from '../shared/pages'

export default [{ path: NEW_TRADE_ORDER, screen: () => import('./WarehouseB2BNewOrder') }] satisfies RoomRoutes
