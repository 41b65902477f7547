/*
 * Puts the QR code page, imported on demand, under its dashboard path.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/loyalty/qr-codes', screen: () => import('./LoyaltyQRCodes'), wrapper: moduleRoute('loyalty') },
] satisfies RoomRoutes
