/*
 * Ties addresses to screens that are loaded on demand. Those under /dashboard are wrapped for the
 * "pos" module or redirect, while the two customer displays have no wrapper.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

/**
 * The tables page serves both of its addresses, with and without a plan's id.
 */
export default [
  { path: '/dashboard/pos/kitchen', screen: () => import('./kitchen/KitchenDisplay'), wrapper: moduleRoute('pos') },
  { path: '/dashboard/kitchen', redirect: '/dashboard/pos/kitchen' },
  { path: '/dashboard/pos/tables', screen: () => import('./POSTablesPage'), wrapper: moduleRoute('pos') },
  { path: '/dashboard/pos/tables/:planId', screen: () => import('./POSTablesPage'), wrapper: moduleRoute('pos') },
  { path: '/pos-customer-display', screen: () => import('./secondScreen/POSCustomerFacingDisplay') },
  { path: '/customer-display', screen: () => import('./guestBoard/CustomerDisplay') },
] satisfies RoomRoutes
