/*
 * A text field that suggests the invoice numbers of one contractor and lets any other text stand.
 * Nothing is fetched until the field first opens its suggestions; that sets `asked`, which lets
 * the query in `useInvoiceNumbers` start. The rows that come back turn into suggestions with the
 * date and the gross amount as a note.
 */
import { shortDay } from '@/core/dates'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { formatMoney, SuggestInput, type SuggestInputProps } from '@/core/ui'
import { useInvoiceNumbers } from './useInvoiceNumbers'

/** The number of an invoice: one of the contractor's latest, or any other. */
export function InvoiceNumberCombobox({
  contractorId,
  ...field
}: Omit<SuggestInputProps, 'suggestions' | 'onPick' | 'onOpen' | 'label' | 'nothingFits'> & {
  contractorId: string | null
}) {
  const { t } = useLanguage()
  // It turns true once and stays so: a later change of contractor fetches without another opening.
  const [asked, setAsked] = useState(false)
  const { expenses, loading } = useInvoiceNumbers(asked, contractorId)
  return (
    <SuggestInput
      placeholder={t('invoiceNumbers.choose')}
      {...field}
      label={t('invoiceNumbers.recent')}
      nothingFits={
        field.value
          ? t('invoiceNumbers.use', { text: field.value })
          : t(loading ? 'common.loading' : 'invoiceNumbers.none')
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
