import { lazy, type ReactNode, Suspense, useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import type { User } from '@/core/client/session'
import { atRest } from '@/core/network'
import { useAuth } from '../AuthProvider'
import { hasPasswordExpired, wasPasswordGood } from './hasPasswordExpired'

// seen once a month: the other days' first page does without its fields
const ExpiredPassword = lazy(() => import('./ExpiredPassword').then((module) => ({ default: module.ExpiredPassword })))

/** Nobody looks at an empty page because the check does not come back. */
const PATIENCE_MS = 3000

const keepsPasswordElsewhere = ({ app_metadata, user_metadata }: User) =>
  (app_metadata.provider ?? user_metadata.provider) === 'google'

/** Stops whoever has an expired password until there is a new one; it can also be changed in the settings. */
export function PasswordExpiryGate({ children }: { children: ReactNode }) {
  const { user } = useAuth()
  const { pathname } = useLocation()
  const isFree = !user || keepsPasswordElsewhere(user) || pathname.includes('/settings')
  const userId = user?.id
  const [gate, setGate] = useState<'checking' | 'open' | 'up'>(() =>
    isFree || wasPasswordGood(user.id) ? 'open' : 'checking',
  )

  useEffect(() => {
    if (isFree || !userId) return
    let isLatest = true
    const late = setTimeout(() => setGate((known) => (known === 'checking' ? 'open' : known)), PATIENCE_MS)
    const check = async () => {
      // who may see the page at once is not kept from its rows either
      if (wasPasswordGood(userId)) await atRest()
      if (!isLatest) return
      const hasExpired = await hasPasswordExpired(userId)
      if (isLatest) setGate(hasExpired ? 'up' : 'open')
    }
    void check()
    return () => {
      isLatest = false
      clearTimeout(late)
    }
  }, [isFree, userId, pathname])

  if (isFree || gate === 'open') return children
  if (gate === 'checking') return null
  return (
    <Suspense>
      <ExpiredPassword onChanged={() => setGate('open')} />
    </Suspense>
  )
}
