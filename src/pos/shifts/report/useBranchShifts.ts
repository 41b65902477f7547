/*
 * Gathers a branch's closed and open shifts for the report page. A manager gets the closed shifts
 * of all cashiers from a server function and the open ones from readOpenShifts, read again every
 * minute; a cashier gets only their own closed shifts. Both ways of reading closed shifts end in
 * the same row shape, so the page need not know which one ran. cashiersOf then draws the list of
 * names from the rows already loaded.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import type { ActiveShiftRow, ClosedShiftRow } from '@/cash'
import { backendClient } from '@/core/client/backendClient'
import { momentsOf, toPolishDay } from '@/core/dates'
import { fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import type { ReportScope } from './reportScope'

const CLOSED_KEY = 'closed-shifts-list'
const FRESH_MS = 30_000
const AGAIN_AFTER_MS = 60_000

/** Every cashier's closed shifts, for the branch's manager. */
async function readClosedShifts(branchId: string, from: string, to: string): Promise<ClosedShiftRow[]> {
  const rows = await fetchRows(
    backendClient.call('get_closed_shifts_for_branch', { p_branch_id: branchId, p_date_from: from, p_date_to: to }),
  )
  // The function returns the ids under prefixed names; they are copied to the names that rows read
  // straight from the table have.
  return rows.map((row) => ({
    ...row,
    id: row.shift_id,
    user_id: row.shift_user_id,
    attachments: row.attachments as Record<string, string> | null,
  }))
}

/**
 * All rows belong to one user, so a single profile lookup names them all. It runs beside the
 * shifts query, as neither needs the other's answer.
 */
async function readOwnShifts(branchId: string, userId: string, from: string, to: string): Promise<ClosedShiftRow[]> {
  const { start, end } = momentsOf(from, to)
  const [rows, profile] = await Promise.all([
    fetchRows(
      backendClient
        .from('pos_cashier_shifts')
        .select(['*'])
        .eq('branch_id', branchId)
        .eq('user_id', userId)
        .in('status', ['closed', 'verified'])
        .gte('opened_at', start)
        .lte('opened_at', end)
        .order('opened_at', 'desc'),
    ),
    fetchData(backendClient.from('profiles').select(['first_name', 'last_name']).eq('id', userId).maybeSingle()),
  ])
  // A missing first or last name leaves no stray space, and without either the text for "me" is
  // used below.
  const name = profile ? [profile.first_name, profile.last_name].filter(Boolean).join(' ') : ''
  // The day comes from the opening, so a shift that runs past midnight stays on the day it began.
  return rows.map((row) => ({
    ...row,
    user_name: name || translate('cashierReport.me'),
    shift_date: toPolishDay(row.opened_at),
  }))
}

type OpenShift = ActiveShiftRow & { organization_id: string; branch_id: string }

const nameIn = (rows: readonly { id: string; name: string }[], id: string | null) =>
  rows.find((row) => row.id === id)?.name ?? null

/** What everybody sells right now. */
export async function readOpenShifts(branchIds: readonly string[]): Promise<OpenShift[]> {
  const shifts = await fetchRows(
    backendClient
      .from('pos_cashier_shifts')
      .select(['id', 'user_id', 'branch_id', 'opened_at', 'opening_cash', 'cash_register_id', 'organization_id'])
      .in('branch_id', branchIds)
      .eq('status', 'open')
      .order('opened_at', 'desc'),
  )
  // With no open shift there is nobody to look up, and the queries below would only get empty
  // lists of ids.
  if (shifts.length === 0) return []
  // Shifts without a register drop out and repeated ones are merged: A, null, A becomes just A.
  const registerIds = [...new Set(shifts.flatMap(({ cash_register_id }) => cash_register_id ?? []))]
  const [people, registers, stats] = await Promise.all([
    fetchRows(
      backendClient
        .from('profiles')
        .select(['id', 'full_name'])
        .in('id', [...new Set(shifts.map(({ user_id }) => user_id))]),
    ),
    registerIds.length
      ? fetchRows(backendClient.from('cash_registers').select(['id', 'name']).in('id', registerIds))
      : [],
    Promise.all(
      shifts.map(async ({ id, organization_id }) => {
        const { data } = await backendClient.call('get_shift_live_stats', {
          p_shift_id: id,
          p_organization_id: organization_id,
        })
        return data
      }),
    ),
  ])
  // Promise.all keeps the order of its input, so the stats at a place belong to the shift at the
  // same place. Filtering or sorting shifts in between would mix them up.
  return shifts.map((shift, place) => ({
    ...shift,
    user_name: people.find(({ id }) => id === shift.user_id)?.full_name || translate('cashierReport.unknown'),
    cash_register_name: nameIn(registers, shift.cash_register_id),
    stats: stats[place],
  }))
}

/** The branch's shifts as the page's reader may see them: all for a manager, the own ones for a cashier. */
export function useBranchShifts(
  { branchId, dateFrom, dateTo, isManager }: Omit<ReportScope, 'cashierId'>,
  userId: string | null,
) {
  const queryClient = useQueryClient()
  // a list that has no days to read is not read again
  const refreshClosed = () => queryClient.invalidateQueries({ queryKey: [CLOSED_KEY, branchId] })
  // The role and the user are part of the key because they decide which rows come back; without
  // them a cashier's list could be served from a manager's cache.
  const closed = useQuery({
    queryKey: [CLOSED_KEY, branchId, dateFrom, dateTo, isManager, userId],
    queryFn: () =>
      isManager ? readClosedShifts(branchId, dateFrom!, dateTo!) : readOwnShifts(branchId, userId!, dateFrom!, dateTo!),
    enabled: Boolean(branchId && userId && dateFrom && dateTo),
    staleTime: FRESH_MS,
  })
  const openKey = ['all-active-shifts', branchId]
  // Stays off for a cashier, whose open list is therefore empty.
  const open = useQuery({
    queryKey: openKey,
    queryFn: () => readOpenShifts([branchId]),
    enabled: Boolean(isManager && branchId),
    staleTime: FRESH_MS,
    refetchInterval: AGAIN_AFTER_MS,
  })
  // Loading and failure follow the closed list alone; the open shifts simply appear once they are
  // read.
  return {
    closed: closed.data ?? [],
    open: open.data ?? [],
    isLoading: closed.isLoading,
    /** nothing was read, now or before */
    failed: closed.data ? null : closed.error,
    refreshClosed: () => void refreshClosed(),
    // The closed key given here is only the beginning of the full one, so the lists of all date
    // ranges of this branch become stale together.
    refresh: () => void Promise.all([refreshClosed(), queryClient.invalidateQueries({ queryKey: openKey })]),
  }
}

/** Whose shifts the page shows, by name. */
export function cashiersOf(closed: readonly ClosedShiftRow[], open: readonly ActiveShiftRow[]) {
  // The map keeps one entry per user, and a later name replaces an earlier one. As open shifts
  // come last, their spelling wins over that of the closed ones. Rows without an id or a name are
  // left out.
  const names = new Map(
    [...closed, ...open].flatMap(({ user_id, user_name }) => (user_id && user_name ? [[user_id, user_name]] : [])),
  )
  // Polish collation puts Łukasz between Lena and Maria; plain string order would move him behind
  // Zofia.
  return [...names]
    .map(([value, label]) => ({ value, label }))
    .sort((one, other) => one.label.localeCompare(other.label, 'pl'))
}
