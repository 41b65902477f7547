/*
 * Registers the referral link's address; the dynamic import loads the screen only when it is
 * needed.
 */
import type { RoomRoutes } from '@/core/routes'

export default [{ path: '/r/:code', screen: () => import('./ReferralRedirect') }] satisfies RoomRoutes
