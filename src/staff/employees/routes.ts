import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/employees/:employeeId',
    screen: () => import('./profile/EmployeeProfile'),
    wrapper: moduleRoute('employees'),
  },
] satisfies RoomRoutes
