/*
 * Registers the coupon list behind the loyalty wrapper; adding happens in its drawer, without a
 * path.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/loyalty/coupons', screen: () => import('./LoyaltyCoupons'), wrapper: moduleRoute('loyalty') },
] satisfies RoomRoutes
