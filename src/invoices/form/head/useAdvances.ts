/*
 * Offers a final invoice the advances its buyer has paid and keeps the form's chosen ids in step
 * with them. The query answers for branch and buyer, the result is narrowed to the invoice's
 * currency, and an effect drops chosen ids that are no longer among them.
 */
import { useQuery } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import { useWatch } from 'react-hook-form'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { RatedAmounts } from '../../shared/amounts'
import type { InvoiceForm } from '../invoice'

declare module '@/core/client/schema' {
  interface Shapes {
    'advances_to_settle.rates': RatedAmounts[]
  }
}

/** The buyer's advances that no other invoice has taken off. */
export function useAdvances(form: InvoiceForm, invoiceId: string) {
  const [type, branchId, isPrivate, contractorId, buyer, currency] = useWatch({
    control: form.control,
    name: ['invoice_type', 'branch_id', 'is_private', 'contractor_id', 'buyer_name', 'currency_code'],
  })
  // Sends either the contractor or the private name, the other as null. It is also part of the
  // query key, so another buyer means another query.
  const asked = {
    p_branch_id: branchId!,
    p_contractor_id: isPrivate ? null : contractorId,
    p_buyer_name: isPrivate ? buyer : null,
    p_invoice_id: invoiceId,
  }
  const query = useQuery({
    queryKey: ['invoices', 'advances', asked],
    queryFn: () => fetchRows(backendClient.call('advances_to_settle', asked)),
    enabled: type === 'ROZ' && branchId !== null && Boolean(asked.p_contractor_id ?? asked.p_buyer_name),
  })
  const data = useMemo(
    () => query.data?.filter(({ currency_code }) => currency_code === currency),
    [query.data, currency],
  )
  // those of another buyer or currency are not seen any more, so they could not be taken back
  useEffect(() => {
    // While nothing has loaded the choice is kept. With a and b chosen and just a found, a
    // remains; an unchanged choice is not written, so the form does not become dirty.
    const chosen = form.getValues('advances')
    const known = data ? chosen.filter((id) => data.some((advance) => advance.id === id)) : chosen
    if (known.length < chosen.length) form.setValue('advances', known, { shouldDirty: true })
  }, [data, form])
  return { ...query, data }
}
