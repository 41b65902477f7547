import { useMemo } from 'react'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '../usePermissions'
import { posRights } from './posRights'

/** What the signed-in user may do on the POS of the current organisation. */
export function usePosPermissions() {
  const { isAdministrator } = useOrganization()
  const { permissions, loading } = usePermissions()
  return useMemo(() => {
    const record = permissions.find(({ module_name }) => module_name === 'pos')
    return { ...posRights(isAdministrator, record), loading }
  }, [isAdministrator, permissions, loading])
}
