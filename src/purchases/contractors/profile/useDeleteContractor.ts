/*
 * Takes the deletion of a contractor from the question to the return to the list. The returned ask
 * waits for the dialog and starts the mutation only after a yes. The mutation counts the expenses
 * first and hands that count on as its result, so a refusal because of expenses arrives in
 * onSuccess, while onError hears of failed calls.
 */
import { useMutation } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import type { Contractor } from './contractor'
import { list } from './list'
import { countExpenses, deleteContractor, useRenewContractors } from './useContractor'

/** Asks, then deletes a contractor who stands on no document. */
export function useDeleteContractor({ id, company_name }: Contractor) {
  const { t, count } = useLanguage()
  const navigate = useNavigate()
  const renew = useRenewContractors()

  const removal = useMutation({
    async mutationFn() {
      const expenses = await countExpenses(id)
      // Deletes at a count of exactly zero. With 3 expenses nothing is deleted and 3 is returned,
      // which onSuccess turns into the refusal.
      if (expenses === 0) await deleteContractor(id)
      return expenses
    },
    onError(error: { code?: string }) {
      // 23503 is PostgreSQL's code for a foreign key violation: some row still refers to the
      // contractor, though the count of expenses was zero.
      const isNeeded = error.code === '23503'
      notify.error(
        isNeeded ? t('contractors.cannotDeleteInUse') : `${t('contractors.deleteError')}: ${failureText(error)}`,
      )
    },
    onSuccess(expenses) {
      // The return keeps a refused deletion from renewing the data, reporting success and leaving
      // the profile.
      if (expenses > 0)
        return notify.error(
          t('contractors.cannotDeleteWithExpenses', { count: count(expenses, 'contractors.expenses') }),
        )
      renew()
      notify.success(t('contractors.contractorDeleted'))
      void navigate(list)
    },
  })
  const ask = async () => {
    const isSure = await confirm({
      title: t('contractors.deleteConfirmTitle'),
      text: t('contractors.deleteConfirmDescription', { name: company_name }),
      action: t('contractors.deleteContractor'),
      keep: t('contractors.cancel'),
    })
    if (isSure) removal.mutate()
  }
  return { ask: () => void ask(), isPending: removal.isPending }
}
