/*
 * Ties the list and the profile of contractors to their paths, with dynamic imports that load a
 * screen only when it is called for; both go through the wrapper for the contractors module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/contractors',
    screen: () => import('./list/Contractors'),
    wrapper: moduleRoute('contractors'),
  },
  {
    path: '/dashboard/contractors/:id',
    screen: () => import('./profile/ContractorProfile'),
    wrapper: moduleRoute('contractors'),
  },
] satisfies RoomRoutes
