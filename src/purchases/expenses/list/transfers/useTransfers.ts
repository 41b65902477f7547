/*
 * Fetches the unpaid expenses, keeps the choice among them, and marks a card's chosen invoices as
 * paid. The choice lives in React state with a copy in the session storage, and both change
 * together through `change`. A payment sends the chosen rows, then compares the ids that come back
 * with those sent: the answer decides what is reported and what `afterPayment` leaves unticked.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { failureOf, fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useSetPayment } from '../payment/useSetPayment'
import type { ExpenseReach } from '../useExpenseFilters'
import { afterPayment, chosenOf, everything, type PaymentCard, type TransferChoice, type UnpaidExpense } from './choice'

/** All that is unpaid among what the list finds. */
export const useUnpaidExpenses = ({ asked, isKnown }: ExpenseReach) =>
  useQuery({
    queryKey: ['expenses-payment-summary', asked],
    queryFn: async (): Promise<UnpaidExpense[]> =>
      asked ? fetchRows(backendClient.call('get_unpaid_expenses_payment_data', asked)) : [],
    enabled: isKnown,
  })

/** The choice outlives a phone that drops the page while its owner is at his bank. */
function useKeptChoice() {
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  // Organisation and user are part of the key, so that one does not meet the choice of another in
  // the same tab.
  const place = `expense-transfers ${organizationId} ${userId}`
  const [choice, setChoice] = useState<TransferChoice>(() => {
    const kept = sessionStorage.getItem(place)
    return kept ? (JSON.parse(kept) as TransferChoice) : everything
  })
  return {
    choice,
    // `next` has to be pure, as React may run an updater twice; the same input then writes the
    // same text again.
    change: (next: (now: TransferChoice) => TransferChoice) =>
      setChoice((now) => {
        const then = next(now)
        sessionStorage.setItem(place, JSON.stringify(then))
        return then
      }),
  }
}

/** Marks a card's transfer as paid: the very invoices that it is made of, and of these none that is another by now. */
export function useTransfers() {
  const { t, count } = useLanguage()
  const { choice, change } = useKeptChoice()
  const setPayment = useSetPayment()
  const payment = useMutation({
    async mutationFn(card: PaymentCard) {
      const chosen = chosenOf(choice, card)
      // Sum and status go along as they were seen here, not the id alone.
      const paid = await setPayment(
        chosen.map(({ expense_id: id, amount_gross, payment_status }) => ({ id, amount_gross, payment_status })),
        'tak_przelew',
        getPolishToday(),
      )
      // `chosen` is handed on because the choice may change while the request runs; the answer
      // must be compared with what was sent.
      return { chosen, paid }
    },
    onSuccess({ chosen, paid }, card) {
      change((now) => afterPayment(now, card, paid))
      // Both messages can appear: of three sent and two returned, the first counts two and the
      // second names the third.
      const refused = chosen.filter(({ expense_id }) => !paid.includes(expense_id))
      if (paid.length)
        notify.success(t('expenses.transfers.marked', { expenses: count(paid.length, 'expenses.transfers.asPaid') }))
      if (refused.length)
        notify.error(
          t('expenses.transfers.changedMeanwhile', {
            numbers: refused.map(({ invoice_number }) => invoice_number || '—').join(', '),
          }),
        )
    },
    // The choice is left as it was, so the same card can be tried again.
    onError: (error) => notify.error(failureOf(error)),
  })
  return { choice, change, markPaid: payment.mutate, isBusy: payment.isPending }
}
