/*
 * Ties the dashboard address to the notices page, loaded on demand.
 */
import type { RoomRoutes } from '@/core/routes'

export default [{ path: '/dashboard/whatsapp', screen: () => import('./WhatsAppNotifications') }] satisfies RoomRoutes
