/*
 * Leads the trainings address to its screen, loaded on demand.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/trainings', screen: () => import('./Trainings'), wrapper: moduleRoute('trainings') },
] satisfies RoomRoutes
