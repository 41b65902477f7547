import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'
import { type Location, Navigate, useLocation, useNavigate } from 'react-router'
import { useOrganization } from '@/core/organisation/context'
import { notify } from '@/core/ui'
import { useAuth } from '../../AuthProvider'
import { FullPageSpinner } from '../FullPageSpinner'
import { takeDestination } from '../../session/destination'
import { readEntryRules } from '../entryRules'
import { LoginVerificationPanel } from './LoginVerificationPanel'

/** Goes on to where the user wanted to be. */
function useEntry(userId?: string) {
  const navigate = useNavigate()
  const from = (useLocation().state as { from?: Location } | null)?.from
  const queryClient = useQueryClient()
  const { refreshOrganizations } = useOrganization()
  return () => {
    // whatever was read before the last step of the sign-in came back empty
    queryClient.removeQueries({ type: 'inactive' })
    void queryClient.invalidateQueries()
    void refreshOrganizations()
    notify.success('Witaj ponownie!')
    const destination = userId ? takeDestination(userId) : null
    void navigate(destination ?? from?.pathname ?? '/dashboard', { replace: true })
  }
}

export default function LoginVerificationPage() {
  const { user, loading, signOut } = useAuth()
  const { data: rules, isPending } = useQuery({
    queryKey: ['login-verification', user?.id],
    queryFn: () => readEntryRules(user!.id),
    enabled: user !== null,
    // read anew on each visit; without a network that fails at once
    gcTime: 0,
    retry: false,
    networkMode: 'always',
  })
  const enter = useEntry(user?.id)

  // rules that cannot be read let pass: the guard of the next page has its own look
  const isFree = user !== null && !isPending && !rules?.require_device_code_for_login
  const enterFreely = useEffectEvent(enter)
  useEffect(() => {
    if (isFree) enterFreely()
  }, [isFree])

  if (!loading && !user) return <Navigate to="/auth" replace />
  if (!user || !rules?.require_device_code_for_login) return <FullPageSpinner />
  return (
    <LoginVerificationPanel
      userId={user.id}
      organizationId={rules.organization_id}
      onVerificationSuccess={enter}
      onVerificationFailed={() => void signOut()}
    />
  )
}
