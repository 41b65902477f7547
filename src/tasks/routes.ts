import { moduleRoute, type RoomRoutes } from '@/core/routes'

const wrapper = moduleRoute('tasks')
// one screen, so that the list stays as it is while tasks are opened
const tasks = () => import('./TasksPage')
const form = () => import('./form/TaskForm')

export default [
  { path: '/dashboard/tasks', screen: tasks, wrapper },
  { path: '/dashboard/tasks/:id', screen: tasks, wrapper },
  { path: '/dashboard/tasks/new', screen: form, wrapper },
  { path: '/dashboard/tasks/:id/edit', screen: form, wrapper },
] satisfies RoomRoutes
