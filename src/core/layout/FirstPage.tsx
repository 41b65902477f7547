import { Navigate } from 'react-router'
import { useOrganization, usePosTerminal } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { isOffered } from '@/core/routes/rooms'
import { RefusedState } from '@/core/ui'
import { TIME_CLOCK, useNavigation } from './navigation'

/** Leads on from /dashboard while no room offers a page there: to the first entry that the user has, or to the time clock. */
export function FirstPage() {
  const { loading } = usePermissions()
  const { isTerminal, isTerminalLoading } = usePosTerminal()
  const [group] = useNavigation()
  const { currentOrganization } = useOrganization()
  // a shared till is on its way to the POS
  if (loading || isTerminalLoading || isTerminal) return null
  const first = group?.items[0]!.href ?? (currentOrganization && isOffered(TIME_CLOCK) ? TIME_CLOCK : null)
  return first ? <Navigate to={first} replace /> : <RefusedState />
}
