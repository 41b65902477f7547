/*
 * Registers the list of deals and its form, both imported on demand. The form serves two paths,
 * and the fixed "new" outranks ":id" in matching, so it isn't taken for an id.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

const wrapper = moduleRoute('loyalty')

export default [
  { path: '/dashboard/loyalty/deals', screen: () => import('./list/LoyaltyDeals'), wrapper },
  { path: '/dashboard/loyalty/deals/new', screen: () => import('./form/LoyaltyDealForm'), wrapper },
  { path: '/dashboard/loyalty/deals/:id', screen: () => import('./form/LoyaltyDealForm'), wrapper },
] satisfies RoomRoutes
