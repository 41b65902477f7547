/*
 * Reads cashiers' shifts through two independent queries: the open ones of all given branches,
 * asked for again each minute, and one filtered page of the settled ones. Settled rows get the
 * employee's name from a second read and their Polish day before they reach the page. Both queries
 * wait for an organization and at least one branch.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { ClosedShiftRow } from '@/cash'
import { backendClient } from '@/core/client/backendClient'
import { momentsOf, toPolishDay } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import type { Days } from '@/core/ui'
import { readOpenShifts } from '@/pos/shifts'

export const PAGE_SIZE = 20
const FRESH_MS = 30_000
const AGAIN_AFTER_MS = 60_000

interface Filter {
  branchIds: readonly string[]
  days: Days
  /** counts from 1 */
  page: number
  /** null for everybody's shifts */
  ownerId: string | null
}

async function readClosedShifts({ branchIds, days, page, ownerId }: Filter) {
  const { start, end } = momentsOf(days.from, days.to)
  const all = backendClient
    .from('pos_cashier_shifts')
    .select(['*'])
    .in('branch_id', branchIds)
    .in('status', ['closed', 'verified'])
    .gte('opened_at', start)
    .lte('opened_at', end)
  // The order by id settles ties between shifts opened at the same moment, so that none moves
  // between pages. Both ends of the range count: page 2 asks for rows 20 to 39.
  const { data, count, error } = await (ownerId ? all.eq('user_id', ownerId) : all)
    .order('opened_at', 'desc')
    .order('id')
    .range((page - 1) * PAGE_SIZE, page * PAGE_SIZE - 1)
    .count()
  if (error) throw error
  const userIds = [...new Set(data.map(({ user_id }) => user_id))]
  // Names are an extra: if they cannot be read, the shifts still appear, each with a dash for its
  // employee.
  const people = userIds.length
    ? await fetchRows(backendClient.from('profiles').select(['id', 'full_name']).in('id', userIds)).catch(() => [])
    : []
  const rows = data.map((shift) => ({
    ...shift,
    attachments: shift.attachments as ClosedShiftRow['attachments'],
    user_name: people.find(({ id }) => id === shift.user_id)?.full_name || '—',
    shift_date: toPolishDay(shift.opened_at),
  }))
  return { rows, total: count }
}

/** The shifts of several branches: those that are open now, and a page of those that were closed. */
export function useReportShifts(filter: Filter, allBranchIds: readonly string[], isReady: boolean) {
  const queryClient = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const open = useQuery({
    queryKey: ['cashiers-report-active-shifts-all', organizationId, allBranchIds.join(',')],
    queryFn: () => readOpenShifts(allBranchIds),
    enabled: Boolean(organizationId) && allBranchIds.length > 0,
    staleTime: FRESH_MS,
    refetchInterval: AGAIN_AFTER_MS,
  })
  // The common beginning of the keys of all pages and filters. Refreshing invalidates by it, so
  // other pages already read become stale as well, while the open shifts are left alone.
  const closedKey = ['cashiers-report-closed-shifts-all', organizationId]
  const closed = useQuery({
    queryKey: [...closedKey, filter],
    queryFn: () => readClosedShifts(filter),
    enabled: isReady && Boolean(organizationId) && filter.branchIds.length > 0,
    staleTime: FRESH_MS,
  })
  return { open, closed, refresh: () => void queryClient.invalidateQueries({ queryKey: closedKey }) }
}
