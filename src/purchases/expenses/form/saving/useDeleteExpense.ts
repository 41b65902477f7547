import { useMutation } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchRows } from '@/core/queries'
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
    // one that is gone already is deleted, perhaps by a try whose answer was lost
    mutationFn: () => fetchRows(backendClient.from('expenses').delete().eq('id', id).select(['id'])),
    onSuccess: async () => {
      notify.success(t('expenses.expenseDeleted'))
      await renew()
      void goBack()
    },
    onError: (error) => notify.error(`${t('common.error')}: ${failureText(error)}`),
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
