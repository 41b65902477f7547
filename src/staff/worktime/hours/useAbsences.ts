/*
 * Reads a branch's absences one page at a time through React Query and deletes single days of
 * them. The cache key holds the organization, branch, page, person and months, while a deletion
 * invalidates by the first key element alone, so cached pages go stale whatever filters they were
 * loaded with.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { daysOf, type HoursOf, WORK_HOURS_PAGE_SIZE } from './useTimesheets'

async function loadPage(organizationId: string, { branchId, userId, ...months }: HoursOf, page: number) {
  const { first, last } = daysOf(months)
  const rows = await fetchRows(
    backendClient.call('get_organization_leave_entries_paginated', {
      p_organization_id: organizationId,
      p_branch_id: branchId,
      p_limit: WORK_HOURS_PAGE_SIZE,
      p_offset: (page - 1) * WORK_HOURS_PAGE_SIZE,
      p_user_id: userId,
      p_date_from: first,
      p_date_to: last,
    }),
  )
  // The total is read from the first row, so a page without rows reports 0.
  return { total: rows[0]?.total_count ?? 0, rows }
}

/** One day of absence. */
export type Absence = Awaited<ReturnType<typeof loadPage>>['rows'][number]

/** A page of the absences in a branch, newest first. */
export function useAbsences(shown: HoursOf, page: number) {
  const organizationId = useOrganization().currentOrganization?.id
  const { branchId, userId, monthFrom, monthTo } = shown
  return useQuery({
    queryKey: ['leave-entries-paginated', organizationId, branchId, page, userId, monthFrom, monthTo],
    // The `!` holds because `enabled` keeps the query from starting before an organization is
    // known.
    queryFn: () => loadPage(organizationId!, shown, page),
    enabled: Boolean(organizationId && branchId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
}

/** Takes one day of an absence away; throws what went wrong. */
export function useDeleteAbsence() {
  const client = useQueryClient()
  return async (id: string) => {
    await fetchData(backendClient.from('schedules').delete().eq('id', id).select(['id']).single())
    // Reached only when the deletion did not throw; the caller's promise then waits for the active
    // queries under both keys to refetch.
    await Promise.all(
      ['leave-entries-paginated', 'schedules'].map((key) => client.invalidateQueries({ queryKey: [key] })),
    )
  }
}
