/*
 * Adds the route of the permission templates, whose screen is loaded on demand.
 */
import type { RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/admin/permission-templates', screen: () => import('./templates/PermissionTemplates') },
] satisfies RoomRoutes
