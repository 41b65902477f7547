import type { ReactNode } from 'react'
import { Loaded } from '@/core/ui'
import type { useReportBranches } from './useReportBranches'

/** A report of the user's branches; in its place, that there are none or that they could not be read. */
export function WithBranches({
  place: { accessibleBranches, loading, error, refresh },
  empty,
  children,
}: {
  place: Omit<ReturnType<typeof useReportBranches>, 'accessibleBranchIds'>
  empty: ReactNode
  children: ReactNode
}) {
  if (accessibleBranches.length > 0 || loading) return children
  return <Loaded from={{ data: error ? undefined : true, error, refetch: refresh }}>{() => empty}</Loaded>
}
