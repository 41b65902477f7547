/*
 * Ties the member list and the single profile to their addresses, loading each screen only when it
 * is opened.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

const wrapper = moduleRoute('loyalty')

export default [
  { path: '/dashboard/loyalty/customers', screen: () => import('./LoyaltyCustomers'), wrapper },
  { path: '/dashboard/loyalty/customers/:id', screen: () => import('./profile/LoyaltyCustomerProfile'), wrapper },
] satisfies RoomRoutes
