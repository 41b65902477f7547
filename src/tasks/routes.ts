import { moduleRoute, type RoomRoutes } from '@/core/routes'

// one screen, so that the list stays as it is while tasks are opened
const tasks = { screen: () => import('./TasksPage'), wrapper: moduleRoute('tasks') }

export default [
  { path: '/dashboard/tasks', ...tasks },
  { path: '/dashboard/tasks/:id', ...tasks },
] satisfies RoomRoutes
