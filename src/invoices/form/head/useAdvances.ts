import { useQuery } from '@tanstack/react-query'
import { useWatch } from 'react-hook-form'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { LineAmounts } from '../../shared/invoiceLine'
import type { InvoiceForm } from '../invoice'

declare module '@/core/client/schema' {
  interface Shapes {
    'advances_to_settle.rates': (LineAmounts & { vat_rate: string })[]
  }
}

/** The buyer's advances that no other invoice has taken off. */
export function useAdvances(form: InvoiceForm, organizationId: string, invoiceId: string) {
  const [type, isPrivate, contractorId, buyer, currency] = useWatch({
    control: form.control,
    name: ['invoice_type', 'is_private', 'contractor_id', 'buyer_name', 'currency_code'],
  })
  const asked = {
    p_organization_id: organizationId,
    p_contractor_id: isPrivate ? null : contractorId,
    p_buyer_name: isPrivate ? buyer : null,
    p_invoice_id: invoiceId,
  }
  const query = useQuery({
    queryKey: ['invoices', 'advances', asked],
    queryFn: () => fetchRows(backendClient.call('advances_to_settle', asked)),
    enabled: type === 'ROZ' && Boolean(asked.p_contractor_id ?? asked.p_buyer_name),
  })
  return { ...query, data: query.data?.filter(({ currency_code }) => currency_code === currency) }
}
