/*
 * Maps the partners' addresses to their screens, each imported only when its function is called.
 */
import type { RoomRoutes } from '@/core/routes'

export default [
  { path: '/partner/login', screen: () => import('./entry/PartnerLogin') },
  { path: '/partner/register', screen: () => import('./entry/PartnerRegister') },
  { path: '/partner/dashboard', screen: () => import('./dashboard/PartnerDashboard') },
] satisfies RoomRoutes
