import { moduleRoute, type RoomRoutes } from '@/core/routes'

const inventory = moduleRoute('inventory')

export default [
  { path: '/dashboard/warehouse', screen: () => import('./stock/Warehouse'), wrapper: inventory },
] satisfies RoomRoutes
