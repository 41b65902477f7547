/*
 * Puts the reservations page at its address, loaded on demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/pos/reservations', screen: () => import('./POSReservationsPage'), wrapper: moduleRoute('pos') },
] satisfies RoomRoutes
