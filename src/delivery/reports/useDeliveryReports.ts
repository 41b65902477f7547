/*
 * Feeds the delivery reports from the backend through cached queries. Each hook takes its key,
 * arguments and options from useCommon, so organisation, branch and period are handled alike, then
 * adds its own platform or page. Whatever changes the request also stands in the query key, which
 * is what triggers a new fetch.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { useOrganization, usePosContext } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import type { Day } from '@/core/ui'

export const REPORT_PAGE_SIZE = 50

export interface Period {
  from: Day | null
  to: Day | null
}

/** So many days up to today. */
export function lastDays(days: number): Period {
  const to = getPolishToday()
  const from = new Date(to)
  // Both ends count, hence the + 1: 7 days up to the 16th start on the 10th. Results below 1 roll
  // back into the month before.
  from.setUTCDate(from.getUTCDate() - days + 1)
  return { from: from.toISOString().slice(0, 10), to }
}

/** What all three reports ask for. */
function useCommon({ from, to }: Period) {
  const organizationId = useOrganization().currentOrganization?.id
  const branchId = usePosContext().selectedBranch || null
  // The organizationId! holds only because enabled stops the query until there is an id.
  // keepPreviousData leaves the old rows in place while a new key loads.
  return {
    key: [organizationId, branchId, from, to],
    asked: { p_organization_id: organizationId!, p_branch_id: branchId, p_date_from: from, p_date_to: to },
    options: { enabled: Boolean(organizationId), placeholderData: keepPreviousData },
  }
}

/**
 * The backend gets null for "all", while the query key keeps the word itself.
 */
const chosen = (platform: string) => (platform === 'all' ? null : platform)

export function useTimesSummary(period: Period, platform: string) {
  const { key, asked, options } = useCommon(period)
  return useQuery({
    queryKey: ['delivery-times-summary', ...key, platform],
    queryFn: () =>
      fetchData(backendClient.call('get_delivery_times_summary', { ...asked, p_platform: chosen(platform) })),
    ...options,
  })
}

/** Pages count from 1. */
const pageOf = (page: number) => ({ p_limit: REPORT_PAGE_SIZE, p_offset: (page - 1) * REPORT_PAGE_SIZE })

/**
 * Page 1 starts at offset 0 and page 3 at offset 100.
 */
export function useTimesReport(period: Period, platform: string, page: number) {
  const { key, asked, options } = useCommon(period)
  return useQuery({
    queryKey: ['delivery-times-report', ...key, platform, page],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_delivery_times_report', {
          ...asked,
          ...pageOf(page),
          p_platform: chosen(platform),
          p_accepted_by: null,
        }),
      ),
    ...options,
  })
}

export function usePausesReport(period: Period, page: number) {
  const { key, asked, options } = useCommon(period)
  return useQuery({
    queryKey: ['delivery-pauses-report', ...key, page],
    queryFn: () => fetchRows(backendClient.call('get_delivery_pauses_report', { ...asked, ...pageOf(page) })),
    ...options,
  })
}
