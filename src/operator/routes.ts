import type { RoomRoutes } from '@/core/routes'

// one screen, so that the list stays as it is while companies are opened
const admin = () => import('./SaasAdmin')

export default [
  { path: '/dashboard/admin', screen: admin },
  { path: '/dashboard/admin/organization/:id', screen: admin },
  { path: '/dashboard/admin/trash', screen: () => import('./companies/trash/OrganizationTrash') },
  { path: '/dashboard/subscriptions', screen: () => import('./subscription/Subscriptions') },
] satisfies RoomRoutes
