/*
 * Sums the expenses on the page and, when more were found than are shown, adds a second line for
 * all of them. The first line is added up here, while the second comes ready-made with the rows,
 * since the other pages are not loaded.
 */
import { round2 } from '@/core/money'
import { type TextKey, useLanguage } from '@/core/texts'
import { formatMoney } from '@/core/ui'
import type { ListedExpense } from './useExpenseList'

/** What the shown expenses come to and, where there are more, all that were found. */
export function ExpenseTotals({ expenses }: { expenses: ListedExpense[] }) {
  const { t, count } = useLanguage()
  // The totals of the whole result are read from the first row, so the list must not be empty; the
  // page renders this only when there is at least one expense.
  const [first] = expenses
  // Rounded once, after adding, because sums of fractions drift: 0.1 + 0.2 gives
  // 0.30000000000000004, which becomes 0.3.
  const sumOf = (amount: 'amount_net' | 'amount_vat' | 'amount_gross') =>
    round2(expenses.reduce((sum, expense) => sum + expense[amount], 0))
  const line = (label: TextKey, number: number, net: number, vat: number, gross: number) => (
    <div>
      <dt>
        {t(label)} ({count(number, 'expenses.positions')})
      </dt>
      <dd>
        <span>
          {t('expenses.totalNet')} {formatMoney(net)}
        </span>
        <span>
          {t('expenses.totalVat')} {formatMoney(vat)}
        </span>
        <b>
          {t('expenses.totalGross')} {formatMoney(gross)}
        </b>
      </dd>
    </div>
  )
  return (
    <dl className="expense-totals">
      {line('expenses.page', expenses.length, sumOf('amount_net'), sumOf('amount_vat'), sumOf('amount_gross'))}
      {first!.total_count > expenses.length &&
        line(
          'expenses.allResults',
          first!.total_count,
          first!.total_amount_net,
          first!.total_amount_vat,
          first!.total_amount_gross,
        )}
    </dl>
  )
}
