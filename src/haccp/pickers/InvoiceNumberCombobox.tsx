import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { formatMoney, shortDay, SuggestInput } from '@/core/ui'

const load = (organizationId: string, contractorId: string) =>
  fetchRows(
    backendClient
      .from('expenses')
      .select(['id', 'invoice_number', 'expense_date', 'amount_gross'])
      .eq('organization_id', organizationId)
      .eq('contractor_id', contractorId)
      .notNull('invoice_number')
      .order('expense_date', 'desc')
      .range(0, 49),
  )

/** The number of an invoice: one of the contractor's latest, or any other. */
export function InvoiceNumberCombobox({
  contractorId,
  ...field
}: {
  value: string | null
  onValueChange: (number: string) => void
  contractorId: string | null
  name?: string
  placeholder?: string
  'aria-label'?: string
  onBlur?: () => void
  disabled?: boolean
  className?: string
}) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const [asked, setAsked] = useState(false)
  const { data: expenses = [] } = useQuery({
    queryKey: ['haccp-invoice-numbers', organizationId, contractorId],
    queryFn: () => load(organizationId!, contractorId!),
    enabled: Boolean(asked && organizationId && contractorId),
    staleTime: 60_000,
  })
  return (
    <SuggestInput
      {...field}
      label={t('haccp.recentInvoices')}
      suggestions={expenses.flatMap(({ invoice_number, expense_date, amount_gross }) =>
        invoice_number
          ? [{ text: invoice_number, note: `${shortDay(expense_date)} - ${formatMoney(amount_gross)}` }]
          : [],
      )}
      onOpen={() => setAsked(true)}
    />
  )
}
