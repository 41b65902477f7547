/*
 * Ties the addresses of the employee screens to the components that show them, each loaded by its
 * own dynamic import and wrapped for the `employees` module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/employees', screen: () => import('./list/Employees'), wrapper: moduleRoute('employees') },
  {
    path: '/dashboard/employees/former',
    screen: () => import('./former/FormerEmployees'),
    wrapper: moduleRoute('employees'),
  },
  {
    path: '/dashboard/employees/former/:employeeId',
    screen: () => import('./former/FormerEmployee'),
    wrapper: moduleRoute('employees'),
  },
  {
    path: '/dashboard/employees/:employeeId',
    screen: () => import('./profile/EmployeeProfile'),
    wrapper: moduleRoute('employees'),
  },
  {
    path: '/dashboard/employees/:employeeId/contract/new',
    screen: () => import('./contracts/EmployeeContractForm'),
    wrapper: moduleRoute('employees'),
  },
  {
    path: '/dashboard/employees/:employeeId/contract/:contractId/edit',
    // The same form as for a new contract; only this path carries a `contractId`, so that
    // parameter tells the two uses apart.
    screen: () => import('./contracts/EmployeeContractForm'),
    wrapper: moduleRoute('employees'),
  },
] satisfies RoomRoutes
