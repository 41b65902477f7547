import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { monthOf } from '../schedule/period'

export const WORK_HOURS_PAGE_SIZE = 20

export type HoursOf = {
  /** Null while there is no branch. */
  branchId: string | null
  /** Null for everybody whom the user may see. */
  userId: string | null
  /** Months as "2026-06", both included. */
  monthFrom: string
  monthTo: string
}

/** The first day and the last one of a range of months. */
export const daysOf = ({ monthFrom, monthTo }: Pick<HoursOf, 'monthFrom' | 'monthTo'>) => ({
  first: `${monthFrom}-01`,
  last: monthOf(`${monthTo}-01`).last,
})

async function loadPage(organizationId: string, { branchId, userId, ...months }: HoursOf, page: number) {
  const { first, last } = daysOf(months)
  const rows = await fetchRows(
    backendClient.call('get_organization_timesheets_paginated', {
      p_organization_id: organizationId,
      p_branch_id: branchId,
      p_limit: WORK_HOURS_PAGE_SIZE,
      p_offset: (page - 1) * WORK_HOURS_PAGE_SIZE,
      p_user_id: userId,
      p_date_from: `${first}T00:00:00Z`,
      p_date_to: `${last}T23:59:59Z`,
    }),
  )
  return { total: rows[0]?.total_count ?? 0, rows }
}

/** One stretch of work as the lists show it; `payOf` says what it earns. */
export type Timesheet = Awaited<ReturnType<typeof loadPage>>['rows'][number]

/** A page of the time worked in a branch, newest first. */
export function useTimesheets(shown: HoursOf, page: number) {
  const organizationId = useOrganization().currentOrganization?.id
  const { branchId, userId, monthFrom, monthTo } = shown
  return useQuery({
    queryKey: ['timesheets-paginated', organizationId, branchId, page, userId, monthFrom, monthTo],
    queryFn: () => loadPage(organizationId!, shown, page),
    enabled: Boolean(organizationId && branchId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
}
