import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { confirmClearing } from './confirmClearing'
import { monthOf } from './period'
import { useWording } from './useWording'

/** Removes everything that a branch has in a month, everybody's and absences too, once that was confirmed. */
export function useClearScheduleMonth() {
  const { t } = useLanguage()
  const { monthName } = useWording()
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const { mutate, isPending } = useMutation({
    mutationFn: async ({ branchId, day }: { branchId: string; day: string }) => {
      if (!organizationId) throw new Error('Missing organization or branch')
      const { first, last } = monthOf(day)
      await fetchData(
        backendClient
          .from('schedules')
          .delete()
          .eq('organization_id', organizationId)
          .eq('branch_id', branchId)
          .gte('date', first)
          .lte('date', last),
      )
      await client.invalidateQueries({ queryKey: ['schedules'] })
      void client.invalidateQueries({ queryKey: ['today-schedule-branches'] })
    },
    onSuccess: () => notify.success(t('schedules.clear.done')),
    onError: (error) => notify.error(`${t('schedules.clear.failed')}: ${failureText(error)}`),
  })
  const clearScheduleMonth = async (branch: { id: string; name: string }, day: string) => {
    if (await confirmClearing(monthName(day), branch.name)) mutate({ branchId: branch.id, day })
  }
  return { clearScheduleMonth, isClearing: isPending }
}
