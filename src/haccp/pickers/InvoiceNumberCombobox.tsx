/*
 * Suggests a contractor's invoice numbers for a text field. Opening the suggestions sets `asked`,
 * which goes to the query hook together with the contractor's id. Expenses without a number are
 * left out; the others show their day and gross amount as a note.
 */
import { shortDay } from '@/core/dates'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { formatMoney, SuggestInput } from '@/core/ui'
import { useInvoiceNumbers, type SuggestedText } from './suggestions'

/** The number of an invoice: one of the contractor's latest, or any other. */
export function InvoiceNumberCombobox({
  contractorId,
  ...field
}: SuggestedText & {
  contractorId: string | null
}) {
  const { t } = useLanguage()
  const [asked, setAsked] = useState(false)
  const { expenses, loading } = useInvoiceNumbers(asked, contractorId)
  // The placeholder stands before the spread, so a caller's own one wins; what follows the spread
  // cannot be replaced.
  return (
    <SuggestInput
      placeholder={t('haccp.searchInvoice')}
      {...field}
      label={t('haccp.recentInvoices')}
      nothingFits={
        field.value ? t('haccp.useText', { text: field.value }) : t(loading ? 'common.loading' : 'haccp.noInvoices')
      }
      suggestions={expenses.flatMap(({ invoice_number, expense_date, amount_gross }) =>
        invoice_number
          ? [{ text: invoice_number, note: `${shortDay(expense_date)} - ${formatMoney(amount_gross)}` }]
          : [],
      )}
      onOpen={() => setAsked(true)}
    />
  )
}
