/*
 * Connects event addresses with screens loaded on demand; adding and editing share one form, and
 * each route has the wrapper of the tasks module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

const wrapper = moduleRoute('tasks')
const form = () => import('./form/EventForm')

export default [
  { path: '/dashboard/events', screen: () => import('./Events'), wrapper },
  { path: '/dashboard/events/new', screen: form, wrapper },
  { path: '/dashboard/events/:id', screen: () => import('./details/EventDetails'), wrapper },
  { path: '/dashboard/events/:id/edit', screen: form, wrapper },
] satisfies RoomRoutes
