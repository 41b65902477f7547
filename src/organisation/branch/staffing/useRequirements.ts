/*
 * Holds the staffing needs of one branch for the template or a chosen month, together with the
 * user's unsaved edit. Stored rows are turned into shifts for the table, and edited shifts back
 * into rows for counting changes and saving. Until something is edited the shifts come straight
 * from the query; from then on the edit hides what the query brings. Saving checks the rows,
 * merges them into a fresh reading, stores the result and only then lets go of the edit.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { requirementsInForce } from '@/core/requirementsInForce'
import { translate } from '@/core/texts'
import { confirm } from '@/core/ui'
import { confirmOverlaps } from './confirmOverlaps'
import { findOverlaps } from './overlaps'
import { countChanges, mergeChanges, type Requirement, type Shift, toRequirements, toShifts } from './requirements'

/**
 * Adds the type of this call's rows to the client's schema by declaration merging.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'set_branch_staffing_requirements.p_rows': (Requirement & { is_24h: boolean })[]
  }
}

/** What holds in every month; other keys are months such as "2026-06". */
export const TEMPLATE = 'permanent'
/**
 * The limit for a single row: 50 passes, 51 is refused.
 */
const mostPeople = 50

async function readRequirements(branchId: string, organizationId: string, month: string): Promise<Requirement[]> {
  const rows = await fetchRows(
    backendClient
      .from('branch_staffing_requirements')
      .select([
        'day_of_week',
        'position_id',
        'substitute_position_ids',
        'start_time',
        'end_time',
        'required_staff_count',
      ])
      .eq('branch_id', branchId)
      .eq('organization_id', organizationId)
      .eq('month_year', month)
      .order('position_id')
      .order('start_time'),
  )
  // Cuts a time such as "10:00:00" to "10:00". Rows are matched by their times as text, so both
  // sides need the same form.
  const stored = rows.map((row) => ({
    ...row,
    start_time: row.start_time.slice(0, 5),
    end_time: row.end_time.slice(0, 5),
  }))
  // There and back again adds up equal rows and drops those without people. The merge keeps one
  // row per day and shift, so duplicates would otherwise be lost there.
  return toRequirements(toShifts(stored))
}

/** Throws when the rows cannot be stored, or when the user does not mean them so. */
async function check(rows: Requirement[]): Promise<void> {
  if (rows.some(({ required_staff_count }) => required_staff_count > mostPeople))
    throw new Error(translate('staffing.tooMany'))
  const overlaps = findOverlaps(rows)
  if (overlaps.length && !(await confirmOverlaps(overlaps))) throw new Error(translate('staffing.cancelled'))
}

/** What a branch needs, in every month or in one, and what was changed in it since it was read. */
export function useRequirements(branchId: string, organizationId: string) {
  const queryClient = useQueryClient()
  const [month, setMonth] = useState(TEMPLATE)
  // null while nothing is edited. before keeps the rows as they stood at the first change, the
  // base for counting and merging.
  const [edit, setEdit] = useState<{ before: Requirement[]; shifts: Shift[] } | null>(null)

  const keyOf = (of: string) => ['branch-staffing-requirements', branchId, of]
  const read = (of: string) => readRequirements(branchId, organizationId, of)
  const stored = useQuery({ queryKey: keyOf(month), queryFn: () => read(month) })
  // Read only beside a month; for the template itself the query above already has this key.
  const template = useQuery({ queryKey: keyOf(TEMPLATE), queryFn: () => read(TEMPLATE), enabled: month !== TEMPLATE })

  const shifts = edit?.shifts ?? toShifts(stored.data ?? [])
  const rows = toRequirements(shifts)
  const changes = edit ? countChanges(edit.before, rows) : 0
  // For a month, requirementsInForce puts the month's own rows first, so cutting off as many as
  // there are leaves the template's share.
  const isMonth = month !== TEMPLATE
  return {
    month,
    stored,
    shifts,
    changes,
    /** What the template adds to the month's own needs. */
    fromTemplate: isMonth ? toShifts(requirementsInForce(rows, template.data ?? []).slice(rows.length)) : [],
    // Later changes keep the first before; taking the current data each time would hide what a
    // colleague saved in between.
    change: (next: Shift[]) => setEdit({ before: edit?.before ?? stored.data ?? [], shifts: next }),
    discard: () => setEdit(null),
    choose: async (next: string): Promise<void> => {
      const title = translate('staffing.unsaved')
      if (changes && !(await confirm({ title, action: translate('staffing.dropChanges') }))) return
      // The edit belongs to the month it was made in, so it must not outlive the switch.
      setEdit(null)
      setMonth(next)
    },
    save: async (): Promise<void> => {
      // An edit that was taken back by hand leaves nothing to store and is just dropped.
      if (!edit || !changes) return setEdit(null)
      await check(rows)
      // Read again right before storing, so that rows saved by others since the edit began are
      // kept.
      const wanted = mergeChanges(edit.before, rows, await read(month))
      await fetchData(
        backendClient.call('set_branch_staffing_requirements', {
          p_org: organizationId,
          p_branch: branchId,
          p_month_year: month,
          p_rows: wanted.map((row) => ({ ...row, is_24h: false })),
        }),
      )
      // Awaited before the edit is dropped, or the table would briefly fall back to the old rows.
      await queryClient.invalidateQueries({ queryKey: keyOf(month) })
      setEdit(null)
    },
  }
}
