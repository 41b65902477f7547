/*
 * Routes for the list and the form, loaded on demand. Adding and editing share one screen; adding
 * is wrapped in the create permission.
 */
import { moduleRoute, permissionRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/expenses', screen: () => import('./list/Expenses'), wrapper: moduleRoute('expenses') },
  {
    path: '/dashboard/expenses/new',
    screen: () => import('./form/ExpenseForm'),
    wrapper: permissionRoute('expenses', 'create'),
  },
  {
    path: '/dashboard/expenses/:id/edit',
    screen: () => import('./form/ExpenseForm'),
    wrapper: moduleRoute('expenses'),
  },
] satisfies RoomRoutes
