import type { RoomRoutes } from '@/core/routes'
import { TRADE } from '../shared/pages'

export default [{ path: TRADE, screen: () => import('./WarehouseB2B') }] satisfies RoomRoutes
