/*
 * Joins the stored permission records of the signed-in user with the rules that interpret them,
 * for the current organisation. It counts as loading until both the organisation and the records
 * are there.
 */
import { useMemo } from 'react'
import { useSignedIn } from '@/core/signedIn'
import { useOrganization } from '../organisation/context'
import { usePermissionRecords } from './records'
import { permissionChecks } from './rules'
import { readVerifiedPlace } from './verifiedPlace'

/** What the signed-in user may do in each module of the current organisation. */
export function usePermissions() {
  const userId = useSignedIn().user?.id
  const { currentOrganization, isAdministrator, loading } = useOrganization()
  const { records, isLoading, refetch } = usePermissionRecords(userId, currentOrganization?.id)
  // `place` is passed as a function because a value read here would be remembered along with the
  // checks.
  const checks = useMemo(
    () => permissionChecks({ isAdministrator, records, place: () => readVerifiedPlace(userId) }),
    [isAdministrator, records, userId],
  )
  return {
    ...checks,
    permissions: records,
    loading: loading || isLoading,
    refreshPermissions: async () => {
      await refetch()
    },
  }
}
