/*
 * Deletes the work shifts of one month in a branch, for everybody or one person. The entries are
 * read first, so that the question can be asked about the actual shifts; only after a yes does the
 * delete run, and then the cached schedules are renewed.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { confirmClearing } from './confirmClearing'
import { monthOf } from './period'
import { type EntriesOf, loadEntries } from './useScheduleEntries'
import type { Shown } from './useShownEntries'
import { useWording } from './useWording'

/** Removes the shifts of a month that the branch has, or one person in it, once that was confirmed. Absences stay. */
export function useClearScheduleMonth() {
  const { t, count } = useLanguage()
  const { monthName, name } = useWording()
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const { mutate, isPending } = useMutation({
    mutationFn: async ({ branch, ...shown }: EntriesOf & { branch: string }) => {
      if (!organizationId || !shown.branchId) throw new Error('Missing organization or branch')
      // Read anew and not taken from the screen, which may show just a week.
      const entries = await loadEntries(organizationId, shown)
      const shifts = entries.filter(({ schedule_type }) => schedule_type === 'work')
      if (!shifts.length) return void notify.warning(t('schedules.clear.nothing'))
      // A no ends the mutation without an error, so neither message appears.
      if (!(await confirmClearing(shifts, { t, count, name, month: monthName(shown.from), branch }))) return
      // Repeats the limits of the read above, with both days included. The type keeps absences out
      // of the delete, as the filter keeps them out of the question.
      const removal = backendClient
        .from('schedules')
        .delete()
        .eq('organization_id', organizationId)
        .eq('branch_id', shown.branchId)
        .eq('schedule_type', 'work')
        .gte('date', shown.from)
        .lte('date', shown.to)
      await fetchData(shown.employeeId === 'all' ? removal : removal.eq('user_id', shown.employeeId))
      // Awaited, so isClearing lasts until the schedules on show are read again. The other key is
      // renewed without waiting.
      await client.invalidateQueries({ queryKey: ['schedules'] })
      void client.invalidateQueries({ queryKey: ['today-schedule-branches'] })
      notify.success(t('schedules.clear.done'))
    },
    onError: (error) => notify.error(`${t('schedules.clear.failed')}: ${failureText(error)}`),
  })
  // Takes the whole month around the day, also when a week is shown.
  const clearScheduleMonth = ({ id, name }: { id: string; name: string }, { day, employeeId }: Shown) => {
    const { first, last } = monthOf(day)
    mutate({ branch: name, branchId: id, employeeId, from: first, to: last })
  }
  return { clearScheduleMonth, isClearing: isPending }
}
