/*
 * Maps the list, the form and the profile of equipment to their paths; each screen is imported
 * only when its function is called.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/equipment', screen: () => import('./list/Equipment'), wrapper: moduleRoute('equipment') },
  {
    path: '/dashboard/equipment/form',
    screen: () => import('./form/EquipmentForm'),
    wrapper: moduleRoute('equipment'),
  },
  {
    path: '/dashboard/equipment/:id',
    screen: () => import('./profile/EquipmentProfile'),
    wrapper: moduleRoute('equipment'),
  },
] satisfies RoomRoutes
