/*
 * Turns the unpaid expenses within the filters into one card for each contractor, with a total
 * below. All cards share one choice. A card's callbacks become steps from `choice.ts`, which
 * `change` applies to the latest choice rather than to the one last rendered, so that steps in
 * quick succession build on each other.
 */
import { Banknote } from 'lucide-react'
import { useState } from 'react'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Account, EmptyState, Loaded } from '@/core/ui'
import { ExpensePreviewDialog } from '../preview/ExpensePreviewDialog'
import type { ExpenseReach } from '../useExpenseFilters'
import { cardsOf, choose, chosenOf, holdCopied, sumOf } from './choice'
import { ContractorPaymentCard } from './ContractorPaymentCard'
import { useTransfers, useUnpaidExpenses } from './useTransfers'

/** What is still to be paid, as transfers: one for each contractor. */
export function TransferSheet({ reach }: { reach: ExpenseReach }) {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  const found = useUnpaidExpenses(reach)
  const { choice, change, markPaid, isBusy } = useTransfers()
  // The id is also what opens the dialog: null keeps it closed, and one dialog serves all cards.
  const [preview, setPreview] = useState<string | null>(null)
  // Without this right the cards get no `onPaid` and so show no button for it; ticking and copying
  // still work.
  const mayPay = canPerformAction('expenses', 'edit')

  return (
    <Loaded from={found}>
      {(rows) => {
        // Made anew from the rows on each render and never stored, so that fresh rows are always
        // measured against what was copied earlier.
        const cards = cardsOf(rows, t('expenses.transfers.nameless'))
        if (cards.length === 0)
          return (
            <EmptyState icon={Banknote} title={t('expenses.transfers.none')}>
              {t('expenses.transfers.noneNote')}
            </EmptyState>
          )
        return (
          <>
            <p className="k-soft pt-2 pb-4">{t('expenses.transfers.description')}</p>
            {cards.map((card) => (
              <ContractorPaymentCard
                key={card.key}
                card={card}
                choice={choice}
                isBusy={isBusy}
                onChoose={(ids) => change((now) => choose(now, card, ids))}
                onCopied={() => change((now) => holdCopied(now, card))}
                onPaid={mayPay ? () => markPaid(card) : undefined}
                onPreview={setPreview}
              />
            ))}
            <Account
              sum={{
                label: t('expenses.transfers.total'),
                value: sumOf(
                  cards.flatMap((card) => chosenOf(choice, card)),
                  'amount_gross',
                ),
              }}
            />
            <ExpensePreviewDialog expenseId={preview} open={preview !== null} onOpenChange={() => setPreview(null)} />
          </>
        )
      }}
    </Loaded>
  )
}
