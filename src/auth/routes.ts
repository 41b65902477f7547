/*
 * Maps the addresses of sign-in, password reset and both verifications to screens, each imported
 * only when its function is called.
 */
import type { RoomRoutes } from '@/core/routes'

export default [
  { path: '/auth', screen: () => import('./Auth') },
  { path: '/reset-password', screen: () => import('./passwords/ResetPassword') },
  { path: '/2fa-verification', screen: () => import('./verification/code/TwoFactorVerificationPage') },
  { path: '/login-verification', screen: () => import('./verification/login/LoginVerificationPage') },
] satisfies RoomRoutes
