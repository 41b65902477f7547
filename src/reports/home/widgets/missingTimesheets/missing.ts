import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { fetchAllPages, fetchRows } from '@/core/queries'

export type MissingTimesheetEntry = Procedures['get_missing_timesheets']['rows']['row']

export const allMissingKey = 'missing-timesheets'

const AT_ONCE = 10

/** The latest of those that nobody has explained. */
export const loadMissingTimesheets = (p_organization_id: string) =>
  fetchRows(backendClient.call('get_missing_timesheets', { p_organization_id, p_limit: AT_ONCE }))

/** All of them, also those that are explained. */
export const loadAllMissing = (p_organization_id: string) =>
  fetchAllPages((from, to) =>
    backendClient.call('get_missing_timesheets', {
      p_organization_id,
      p_limit: to - from + 1,
      p_offset: from,
      p_with_explained: true,
    }),
  )
