/*
 * Chooses, from top to bottom on each render, between a spinner, a redirect and the children. The
 * session comes first, then the two-factor code, then the organisation and the obstacle that
 * useEntryCheck reports. Beside the render, useVerificationWatch can set hasLapsed at a later
 * time, and that sends an already open screen to the verification page.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Navigate, useLocation } from 'react-router'
import type { User } from '@/core/client/session'
import { useOrganization } from '@/core/organisation/context'
import { useNativeUpdate } from '@/core/updates'
import { useAuth } from '../../AuthProvider'
import { FullPageSpinner } from '../FullPageSpinner'
import { readTwoFactorFlag } from '../code/twoFactorFlag'
import { isExempt } from '../isExempt'
import { useDeviceSession } from '../device/useDeviceSession'
import { InactiveHere } from './InactiveHere'
import { useEntryCheck } from './useEntryCheck'
import { useVerificationWatch } from './useVerificationWatch'

/**
 * During a sign-out no code is owed, so the guard does not jump to the code page in the last
 * moments of a session.
 */
const owesTwoFactor = ({ id, email }: User) =>
  sessionStorage.getItem('signout_in_progress') !== 'true' && !isExempt(email) && !readTwoFactorFlag(id).verified

/** Shows its screens to whoever has passed every step of the sign-in, and leads all others to the step they owe. */
export function ProtectedRoute({ children }: { children: ReactNode }) {
  const { user, loading } = useAuth()
  const { currentOrganization, loading: organizationLoading } = useOrganization()
  const { deviceToken, deviceTokenReady, registerDeviceSession } = useDeviceSession()
  // looked up anew on every change of the page
  const location = useLocation()
  const [hasLapsed, setHasLapsed] = useState(false)

  const owesCode = user !== null && owesTwoFactor(user)
  // Without a user id the check asks nothing and answers 'unknown', so it rests while the code is
  // owed. A null token holds it back until the device token is ready.
  const obstacle = useEntryCheck(
    owesCode ? undefined : user?.id,
    deviceTokenReady ? deviceToken : null,
    currentOrganization?.id,
  )
  useVerificationWatch(user?.id, deviceToken, () => setHasLapsed(true))

  const userId = user?.id
  // Once filled, this stops further registrations for as long as the component is mounted, even
  // when registerDeviceSession changes its identity.
  const registered = useRef<string>(null)
  useEffect(() => {
    if (!userId || !deviceTokenReady || registered.current) return
    registered.current = userId
    void registerDeviceSession()
  }, [userId, deviceTokenReady, registerDeviceSession])

  const { check: checkShell } = useNativeUpdate()
  useEffect(() => {
    if (userId) void checkShell()
  }, [userId, checkShell])

  useEffect(() => {
    if (owesCode) console.log('[ProtectedRoute] 2FA verification required but not passed for this user')
  }, [owesCode])

  if (loading) return <FullPageSpinner />
  if (!user) return <Navigate to="/auth" replace />
  if (owesCode) return <Navigate to="/2fa-verification" replace state={{ from: location }} />
  if (organizationLoading || (currentOrganization && obstacle === 'unknown')) return <FullPageSpinner />
  if (hasLapsed || (currentOrganization && obstacle === 'verification'))
    return <Navigate to="/login-verification" replace state={{ from: location }} />
  if (currentOrganization && obstacle === 'inactive') return <InactiveHere />
  return children
}
