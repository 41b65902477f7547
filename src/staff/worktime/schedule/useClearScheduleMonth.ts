import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { monthOf } from './period'

/** Removes everything that a branch has in a month: everybody's, absences too. */
export function useClearScheduleMonth() {
  const { t } = useLanguage()
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const { mutate, isPending } = useMutation({
    mutationFn: async ({ branchId, day }: { branchId: string | null; day: string }) => {
      if (!organizationId || !branchId) throw new Error('Missing organization or branch')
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
  return { clearScheduleMonth: mutate, isClearing: isPending }
}
