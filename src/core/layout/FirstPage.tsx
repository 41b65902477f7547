import { Navigate } from 'react-router'
import { useOrganization, usePosTerminal } from '@/core/organisation'
import { ShutOut } from '@/core/organisation/ShutOut'
import { usePermissions } from '@/core/permissions'
import { RefusedState } from '@/core/ui'
import { TIME_CLOCK, useNavigation } from './navigation'

/** Leads on whoever has no dashboard: to the first entry that he has, or to the time clock. */
export function FirstPage() {
  const { loading } = usePermissions()
  const { isTerminal, isTerminalLoading } = usePosTerminal()
  const entries = useNavigation().flatMap(({ items }) => items)
  const { currentOrganization, isShutOut } = useOrganization()
  // a shared till is on its way to the POS
  if (loading || isTerminalLoading || isTerminal) return null
  const entry = entries.find(({ href }) => href !== '/dashboard')
  const first = entry?.href ?? (currentOrganization ? TIME_CLOCK : null)
  if (first) return <Navigate to={first} replace />
  return isShutOut ? <ShutOut /> : <RefusedState />
}
