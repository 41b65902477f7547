import { useCallback } from 'react'
import { useNavigate } from 'react-router'
import { usePosPermissions } from '@/core/permissions'

/** After a table's bill one goes on among the tables; whoever only sells stays at the till. */
export function useShowTables(): () => void {
  const navigate = useNavigate()
  const { canAccessTables, canManageTables } = usePosPermissions()
  const mayGo = canAccessTables || canManageTables
  return useCallback(() => {
    if (mayGo) void navigate('/dashboard/pos/tables')
  }, [mayGo, navigate])
}
