import { useState } from 'react'
import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useGoogleReviewsCredentials } from '../connection/useGoogleReviewsCredentials'

/** Whose reviews the page shows: the branch chosen, else the one connected last. */
export function useConnectionInUse() {
  const found = useGoogleReviewsCredentials()
  const { getGoogleReviewsBranchScope, loading } = usePermissions()
  const { accessibleBranches, loading: isPlaceLoading } = useUserBranches({ moduleName: 'google_reviews' })
  const [chosen, choose] = useState<string | null>(null)
  const seesAll = getGoogleReviewsBranchScope() === 'all'
  const reached = new Set(accessibleBranches.map(({ id }) => id))
  const offered = (found.data ?? []).filter(
    ({ connection_status, branch_id }) => connection_status === 'active' && (seesAll || reached.has(branch_id)),
  )
  const inUse = chosen ?? offered[0]?.id ?? ''
  return {
    /** Those that the user may choose from. */
    offered,
    /** Empty when there is none. */
    inUse,
    choose,
    isKnown: !loading && !isPlaceLoading && found.data !== undefined,
    /** Without a connection, who sees all branches reads what all of them have; others read nothing. */
    hasReviews: Boolean(inUse) || seesAll,
  }
}
export type ConnectionInUse = ReturnType<typeof useConnectionInUse>
