import { Navigate } from 'react-router'
import { usePosTerminal } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { RefusedState } from '@/core/ui'
import { useNavigation } from './navigation'

/** Leads on from /dashboard while no room offers a page there: to the first entry that the user has. */
export function FirstPage() {
  const { loading } = usePermissions()
  const { isTerminal, isTerminalLoading } = usePosTerminal()
  const [group] = useNavigation()
  // a shared till is on its way to the POS
  if (loading || isTerminalLoading || isTerminal) return null
  return group ? <Navigate to={group.items[0]!.href} replace /> : <RefusedState />
}
