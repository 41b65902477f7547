import { useMutation } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureOf, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { useRenewExpenses } from '../../shared/useRenewExpenses'
import { useWayBack } from '../useWayBack'

/** Deletes an expense after a question; its lines, files and cash movement go with it. */
export function useDeleteExpense(id: string) {
  const { t } = useLanguage()
  const renew = useRenewExpenses()
  const { goBack } = useWayBack()
  const { mutate, isPending } = useMutation({
    // none is left to delete when a try arrived whose answer was lost
    mutationFn: () => fetchData(backendClient.from('expenses').delete().eq('id', id)),
    onSuccess: async () => {
      notify.success(t('expenses.expenseDeleted'))
      await renew(id)
      void goBack()
    },
    onError: (error) => notify.error(failureOf(error)),
  })
  return {
    isPending,
    ask: async () => {
      const isSure = await confirm({
        title: t('expenses.deleteExpenseConfirmTitle'),
        text: t('expenses.deleteExpenseConfirmDescription'),
        action: t('expenses.deleteExpenseConfirmAction'),
        keep: t('expenses.deleteExpenseConfirmCancel'),
      })
      if (isSure) mutate()
    },
  }
}
