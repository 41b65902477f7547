/*
 * Lists the single expenses behind one category of one branch in a searchable sheet. The target's
 * branch id and category key, with the months, decide what `useExpenseDetails` reads;
 * `DetailsSheet` does the searching and adding up, and the functions passed to it say how an
 * expense is searched, summed and worded.
 */
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { formatAmount, formatMoney, useLast } from '@/core/ui'
import type { BranchFinanceSummary, Category } from '../summary'
import { DetailsSheet } from './DetailsSheet'
import { daysOf, type Months, useExpenseDetails } from './useDetails'

/** The expenses of a branch in one category. */
export function BranchExpenseDetailsDialog({
  target,
  months,
  onClose,
}: {
  /**
   * Null closes the sheet.
   */
  target: { branch: BranchFinanceSummary; category: Category } | null
  months: Months
  onClose: () => void
}) {
  const { t } = useLanguage()
  // `open` looks at `target`, while the title, the query and the rows use `shown`.
  const shown = useLast(target)
  // Stands before the early return because hooks must run in the same order on each render; with
  // undefined ids the query stays disabled.
  const expenses = useExpenseDetails(shown?.branch.branchId, shown?.category.key, months)
  if (!shown) return null
  return (
    <DetailsSheet
      open={Boolean(target)}
      onClose={onClose}
      title={`${shown.category.name} — ${shown.branch.branchName}`}
      days={daysOf(months)}
      from={expenses}
      searchPlaceholder={t('branchFinance.details.searchExpenses')}
      textOf={({ contractor_name, invoice_number, notes }) => [contractor_name, invoice_number, notes]}
      amountOf={({ amount_gross }) => amount_gross}
      countText={(found, count) =>
        found < count
          ? t('branchFinance.details.someItems', { found, count })
          : t('branchFinance.details.items', { count })
      }
      filteredText={(found) =>
        t('branchFinance.details.filtered', {
          sum: formatMoney(found.reduce((sum, { amount_gross }) => sum + amount_gross, 0)),
        })
      }
      emptyText={t('branchFinance.details.noItems')}
      row={({ id, expense_date, contractor_name, invoice_number, notes, amount_gross }) => {
        // A null or empty number stays falsy, so the filter below drops it together with its
        // separator.
        const invoice = invoice_number && t('branchFinance.details.invoice', { number: invoice_number })
        const about = [invoice, notes].filter(Boolean).join(' • ')
        // The date appears once: in the note after a contractor's name, or as the title when the
        // contractor is null, in which case the note leaves it out.
        return {
          key: id,
          title: contractor_name ?? shortDay(expense_date),
          value: formatAmount(amount_gross),
          note: [contractor_name && shortDay(expense_date), about].filter(Boolean).join(' · '),
        }
      }}
    />
  )
}
