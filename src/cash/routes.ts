/*
 * Leads the two cash register paths to their screens, which are imported only once their screen
 * function is called.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/cash-registers',
    screen: () => import('./registers/CashRegisters'),
    wrapper: moduleRoute('cash_registers'),
  },
  {
    path: '/dashboard/cash-registers/:id',
    screen: () => import('./registers/CashRegisterDetails'),
    wrapper: moduleRoute('cash_registers'),
  },
] satisfies RoomRoutes
