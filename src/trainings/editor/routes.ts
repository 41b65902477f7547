/*
 * Registers the page of one training, loaded by a dynamic import.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/trainings/:id', screen: () => import('./TrainingDetails'), wrapper: moduleRoute('trainings') },
] satisfies RoomRoutes
