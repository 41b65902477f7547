/*
 * Loads one page of the reports and holds the state that selects it. The user's choice is first
 * cut to the permitted days, then sent together with the restrictions on author and branches. The
 * same values make up the query key, so a change in one of them loads another list. narrow and
 * setPage are the ways to change the selection.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter, getPolishToday } from '@/core/dates'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { earliestDay, usePermissions } from '@/core/permissions'
import { fetchRows } from '@/core/queries'

export const REPORTS_PAGE_SIZE = 20

/**
 * Counts back from today's date in Poland, whatever time zone the device is in.
 */
const daysAgo = (days: number) => dayAfter(getPolishToday(), -days)

/**
 * null means that the field does not narrow the list.
 */
export interface ReportFilters {
  branch: string | null
  station: string | null
  status: 'draft' | 'submitted' | null
  from: string | null
  to: string | null
}

async function fetchReports(
  organization: string,
  page: number,
  filters: ReportFilters,
  ownOnly: string | null,
  branches: string[] | null,
) {
  // Pages count from 1 and the offset from 0: page 3 skips 40 rows.
  const rows = await fetchRows(
    backendClient.call('get_organization_daily_reports_paginated', {
      p_organization_id: organization,
      p_limit: REPORTS_PAGE_SIZE,
      p_offset: (page - 1) * REPORTS_PAGE_SIZE,
      p_branch_id: filters.branch,
      p_station_id: filters.station,
      p_date_from: filters.from,
      p_date_to: filters.to,
      p_created_by: ownOnly,
      p_branch_ids: branches,
      p_status: filters.status,
    }),
  )
  // The total comes from the first row, so a page without rows reports 0.
  return {
    reports: rows.map(({ report_id, ...report }) => ({ id: report_id, ...report })),
    total: rows[0]?.total_count ?? 0,
  }
}
export type DailyReportListItem = Awaited<ReturnType<typeof fetchReports>>['reports'][number]

/** A page of the reports that the user may see, and what narrows them. */
export function useDailyReports() {
  const organization = useOrganization().currentOrganization?.id
  const userId = useAuth().user?.id
  const { loading, getDateRangeLimit, isRestrictedToOwnRecords } = usePermissions()
  const scope = useUserBranches({ moduleName: 'daily_reports' })
  const limit = getDateRangeLimit('daily_reports')
  const earliest = earliestDay(limit)

  const [page, setPage] = useState(1)
  // The list opens with the last 30 days up to today. These days are computed once, when the
  // screen is mounted.
  const [chosen, setChosen] = useState<ReportFilters>({
    branch: null,
    station: null,
    status: null,
    from: daysAgo(30),
    to: daysAgo(0),
  })
  // Days written as year-month-day sort correctly as text. With 2026-03-01 as the earliest, an
  // open start or 2026-02-10 becomes 2026-03-01, while later days stay.
  const filters = { ...chosen, from: earliest && (!chosen.from || chosen.from < earliest) ? earliest : chosen.from }
  const ownOnly = isRestrictedToOwnRecords('daily_reports') ? (userId ?? null) : null
  // A chosen branch already narrows the list, so the assigned ones are sent only while none is
  // chosen.
  const branches =
    scope.canAccessAllBranches || filters.branch || scope.assignedBranches.length === 0
      ? null
      : scope.assignedBranches.map(({ id }) => id)
  const list = useQuery({
    queryKey: [
      'daily-reports-paginated',
      organization,
      page,
      filters.branch,
      filters.station,
      filters.status,
      filters.from,
      filters.to,
      ownOnly,
      branches?.join(','),
      limit,
      limit === 0,
    ],
    // With a limit of 0 an empty page is returned without asking the server. The assertion on
    // organization holds because enabled waits for it.
    queryFn: () =>
      limit === 0 ? { reports: [], total: 0 } : fetchReports(organization!, page, filters, ownOnly, branches),
    enabled: organization !== undefined && !loading && !scope.loading,
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
  return {
    list,
    page,
    setPage,
    limit,
    earliest,
    filters,
    // Goes back to page 1, since a narrower list may not reach the current page. It builds on
    // filters, so a start day that was raised to the limit is kept.
    narrow: (change: Partial<ReportFilters>) => {
      setChosen({ ...filters, ...change })
      setPage(1)
    },
    branches: scope.accessibleBranches,
  }
}
