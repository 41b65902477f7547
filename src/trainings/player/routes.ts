import type { RoomRoutes } from '@/core/routes'

// who was given a training by another employer takes it, too: the backend knows whom it lets in
export default [{ path: '/dashboard/trainings/:id/view', screen: () => import('./TrainingView') }] satisfies RoomRoutes
