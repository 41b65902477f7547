import { useState } from 'react'
import { usePermissions } from '@/core/permissions'
import { useGoogleReviewsCredentials } from '../connection/useGoogleReviewsCredentials'

/** Whose reviews the page shows: the branch chosen, else the one connected last. */
export function useConnectionInUse() {
  const found = useGoogleReviewsCredentials()
  const { getGoogleReviewsBranchScope, loading } = usePermissions()
  const [chosen, choose] = useState<string | null>(null)
  const offered = (found.data ?? []).filter(({ connection_status }) => connection_status === 'active')
  // one that is linked to no place yet has nothing to show
  const first = offered.find(({ google_location_id }) => google_location_id) ?? offered[0]
  const inUse = (offered.find(({ id }) => id === chosen) ?? first)?.id ?? ''
  return {
    /** Those that the user may choose from. */
    offered,
    /** Empty when there is none. */
    inUse,
    choose,
    isKnown: !loading && found.data !== undefined,
    /** Without a connection, who sees all branches reads what all of them have; others read nothing. */
    hasReviews: Boolean(inUse) || getGoogleReviewsBranchScope() === 'all',
  }
}
