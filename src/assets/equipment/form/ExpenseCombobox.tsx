/*
 * Lets the user pick one purchase from those of a chosen contractor. The contractor id goes to
 * useExpensesOf, and each row that comes back becomes an option with a label, a note and words to
 * search by.
 */
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { formatMoney, SearchSelect } from '@/core/ui'
import { useExpensesOf } from './useExpensesOf'

/** The purchase that something came with, among the newest of one contractor. */
export function ExpenseCombobox({
  organizationId,
  contractorId,
  value,
  onValueChange,
  ...field
}: {
  organizationId: string
  /**
   * Null until a contractor is chosen; the select is then disabled and nothing is fetched.
   */
  contractorId: string | null
  value: string | null
  onValueChange: (id: string) => void
  'aria-label'?: string
}) {
  const { t } = useLanguage()
  // The empty default also stands while loading, so `isFetching` is asked first to keep "no
  // expenses" from showing too early.
  const { data: expenses = [], isFetching } = useExpensesOf(organizationId, contractorId)
  // An expense without an invoice number is listed as "No number" with day and amount in its note.
  // Once chosen, it reads "Expense of", the day, and the amount in brackets.
  return (
    <SearchSelect
      {...field}
      disabled={!contractorId}
      value={value}
      onValueChange={onValueChange}
      placeholder={t(contractorId ? 'equipmentForm.chooseExpense' : 'equipmentForm.contractorFirst')}
      searchPlaceholder={t('equipmentForm.searchExpense')}
      nothingFound={t(
        isFetching
          ? 'common.loading'
          : expenses.length === 0
            ? 'equipmentForm.noExpenses'
            : 'equipmentForm.expenseNotFound',
      )}
      options={expenses.map(({ id, invoice_number, expense_date, amount_gross }) => ({
        value: id,
        label: invoice_number || t('equipmentForm.noNumber'),
        note: `${shortDay(expense_date)} • ${formatMoney(amount_gross)}`,
        words: `${expense_date} ${shortDay(expense_date)} ${amount_gross}`,
        chosenLabel: `${invoice_number || `${t('equipmentForm.expenseOf')} ${shortDay(expense_date)}`} (${formatMoney(amount_gross)})`,
      }))}
    />
  )
}
