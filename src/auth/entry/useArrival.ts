import { useEffect } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { backendClient, clearStoredAuthTokens } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { FAILURE_ID } from '../account/signIn'
import { useAuth } from '../AuthProvider'
import { isRecovering, noteRecovery, readRecoveryAddress, recoveryPage } from '../passwords/recovery'
import { takeDestination } from '../session/destination'
import { isVerifiedHere } from '../verification/verifiedSession'

/** A sign-out may have been cut off before this browser had forgotten everything. */
function finishSignOut(): void {
  if (sessionStorage.getItem('signout_in_progress') !== 'true') return
  clearStoredAuthTokens()
  sessionStorage.removeItem('signout_in_progress')
}

/** Where somebody belongs who is signed in already. */
async function pageOf(userId: string): Promise<string> {
  const { data, error } = await backendClient
    .from('profiles')
    .select(['require_device_code_for_login'])
    .eq('id', userId)
    .maybeSingle()
  if (error) console.error('[Auth] Error checking verification requirements:', error)
  return data?.require_device_code_for_login && !isVerifiedHere(userId) ? '/login-verification' : '/dashboard'
}

const providers: Record<string, string> = { google: ' przez Google', facebook: ' przez Facebook' }
const failureAt = (provider: string) => `Nie udało się zalogować${providers[provider] ?? ''}`

/** Tells whoever comes to the sign-in page why, and leads on whoever has nothing to do there. */
export function useArrival(): void {
  const userId = useAuth().user?.id
  const { pathname, search, hash } = useLocation()
  const navigate = useNavigate()

  useEffect(finishSignOut, [])

  useEffect(() => {
    const query = new URLSearchParams(search)
    const provider = query.get('failed')
    if (query.get('expired') === '1')
      notify.error('Sesja wygasła — zaloguj się ponownie', { duration: 8000, id: 'session-expired' })
    else if (provider !== null) notify.error(failureAt(provider), { duration: 8000, id: FAILURE_ID })
    else return
    query.delete('expired')
    query.delete('failed')
    void navigate({ pathname, search: query.toString(), hash }, { replace: true })
  }, [pathname, search, hash, navigate])

  useEffect(() => {
    if (readRecoveryAddress({ search, hash }).isRecovery) {
      noteRecovery()
      void navigate(recoveryPage(), { replace: true })
      return
    }
    if (!userId || isRecovering()) return
    // whoever has just signed in here is on the way to the next step
    const isStillHere = () => window.location.pathname === pathname
    void pageOf(userId).then((page) => {
      if (!isStillHere()) return
      void navigate(page === '/dashboard' ? (takeDestination(userId) ?? page) : page, { replace: true })
    })
  }, [userId, pathname, search, hash, navigate])
}
