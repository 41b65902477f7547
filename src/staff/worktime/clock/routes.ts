/*
 * Ties the time clock's path to its screen, which is loaded on demand.
 */
import type { RoomRoutes } from '@/core/routes'

export default [{ path: '/dashboard/work-hours/nfc', screen: () => import('./NfcClock') }] satisfies RoomRoutes
