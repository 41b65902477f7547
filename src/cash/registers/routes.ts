/*
 * Ties the list of registers and the page of a single one to their paths, each behind moduleRoute.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/cash-registers',
    screen: () => import('./CashRegisters'),
    wrapper: moduleRoute('cash_registers'),
  },
  {
    path: '/dashboard/cash-registers/:id',
    screen: () => import('./CashRegisterDetails'),
    wrapper: moduleRoute('cash_registers'),
  },
] satisfies RoomRoutes
