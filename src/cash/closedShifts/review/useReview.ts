/*
 * The queries behind the review: a shift's cash operations, a branch's active safes and a shift's
 * edit log. Results count as fresh for ten seconds, and the exported keys let other modules
 * invalidate them after a change.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

const FRESH_MS = 10_000

export const operationsKey = (shiftId: string) => ['shift-cash-ops', shiftId]

export const useOperations = (shiftId: string) =>
  useQuery({
    queryKey: operationsKey(shiftId),
    queryFn: () => fetchRows(backendClient.call('get_shift_cash_operations', { p_shift_id: shiftId })),
    staleTime: FRESH_MS,
  })

export const safesKey = (branchId: string) => ['safe-registers', branchId]

export const useBranchSafes = (branchId: string) =>
  useQuery({
    queryKey: safesKey(branchId),
    queryFn: () =>
      fetchRows(
        backendClient
          .from('cash_registers')
          .select(['id', 'name', 'current_balance'])
          .eq('branch_id', branchId)
          .eq('is_safe', true)
          .eq('is_active', true),
      ),
    // The assertion only narrows the type; nothing is checked at run time.
    select: (safes) => safes.map((safe) => ({ ...safe, current_balance: safe.current_balance! })),
  })

/** Who changed what after the shift was closed, the newest first. */
export const useEditLogs = (shiftId: string) =>
  useQuery({
    queryKey: ['shift-edit-logs', shiftId],
    queryFn: async () => {
      const logs = await fetchRows(
        backendClient.from('pos_shift_edit_logs').select(['*']).eq('shift_id', shiftId).order('edited_at', 'desc'),
      )
      // Each editor once, without the logs that name nobody: three logs by two people give two
      // ids.
      const editors = [...new Set(logs.flatMap(({ edited_by }) => edited_by ?? []))]
      // Without editors there is nobody to look up, so the second request is skipped.
      const people = editors.length
        ? await fetchRows(backendClient.from('profiles').select(['id', 'full_name']).in('id', editors))
        : []
      // Without a profile or a name in it the editor's id is shown, and a dash if the log names
      // nobody.
      return logs.map((log) => ({
        ...log,
        editor: people.find(({ id }) => id === log.edited_by)?.full_name || (log.edited_by ?? '—'),
      }))
    },
    staleTime: FRESH_MS,
  })
