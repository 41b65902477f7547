import type { RoomRoutes } from '@/core/routes'

export default [
  { path: '/2fa-verification', screen: () => import('./verification/code/TwoFactorVerificationPage') },
  { path: '/login-verification', screen: () => import('./verification/login/LoginVerificationPage') },
] satisfies RoomRoutes
