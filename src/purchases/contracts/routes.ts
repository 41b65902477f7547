/*
 * Ties the contract list and form to their paths behind the wrapper for the contracts module,
 * importing a screen only when its loader is called.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/contracts',
    screen: () => import('./list/Contracts'),
    wrapper: moduleRoute('contracts'),
  },
  {
    path: '/dashboard/contracts/form',
    screen: () => import('./form/ContractForm'),
    wrapper: moduleRoute('contracts'),
  },
] satisfies RoomRoutes
