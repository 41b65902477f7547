/*
 * Stores what the invoice form holds, as a new invoice or as changes to a stored one, and then
 * leads the user on. save gives nothing on success and an error for the form on failure. Only
 * after a successful write are the cached invoices renewed, sending offered and the page left. The
 * number of a new invoice comes from the database's answer and is kept in issuedNumber.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { translate } from '@/core/texts'
import { changesOf, notify, type ServerErrors } from '@/core/ui'
import { offerToSend } from '@/ksef'
import { useRenewInvoices } from '../shared/useRenewInvoices'
import { invoicePage } from '../shared/paths'
import type { InvoiceEntries, InvoiceFormValues } from './invoice'
import { linesOf, recordOf } from './record'
import type { Start } from './starts/readStart'

interface Saved {
  /**
   * Known before the invoice is stored, also for a new one, so a save repeated after a lost answer
   * leads to the same invoice and not to a second.
   */
  id: string
  organizationId: string
  isNew: boolean
  links: Start['links']
  /** of a saved invoice that lacks its seller's NIP: it takes today's details, which may have it */
  renewsSeller: boolean
  /** of the pattern whose number is shown; none when somebody types it */
  patternId: string | undefined
}

/** A new invoice gets its number as it is stored, which need not be the one that was shown. */
async function issueInvoice({ id, organizationId, links, patternId }: Saved, userId: string, entries: InvoiceEntries) {
  // The invoice and its lines travel in one call, so they are stored together or not at all. The
  // id and the organisation stand last, so neither the entries nor the links can replace them.
  const { invoice_number } = await fetchData(
    backendClient.call('create_invoice_atomic', {
      p_pattern_id: entries.is_number_typed ? null : (patternId ?? null),
      p_invoice_data: { ...recordOf(entries), ...links, id, organization_id: organizationId },
      p_items: linesOf(entries),
      p_created_by: userId,
    }),
  )
  return invoice_number
}

/** Sends what somebody changed, so that nothing undoes what others did meanwhile. */
async function changeInvoice({ id, renewsSeller }: Saved, entries: InvoiceEntries, before: InvoiceEntries) {
  const [lines, linesBefore] = [linesOf(entries), linesOf(before)]
  // Taken out because changesOf leaves out what has not changed, while naming an id, even the same
  // one, is what makes the database write that party's details anew.
  const { contractor_id, branch_id } = recordOf(entries)
  // The lines are compared as a whole under one key: one edited line sends them all, and an
  // untouched set sends null, which leaves the stored lines alone.
  await fetchData(
    backendClient.call('replace_invoice_items', {
      p_invoice_id: id,
      p_items: Object.keys(changesOf({ linesBefore }, { linesBefore: lines })).length ? lines : null,
      p_changes: {
        ...changesOf(recordOf(before), recordOf(entries)),
        // named again, they are written as they are today
        ...(entries.renews_buyer && { contractor_id }),
        ...(renewsSeller && { branch_id }),
      },
    }),
  )
}

export function useSaveInvoice(invoice: Saved) {
  const userId = useSignedIn().user?.id
  const cache = useQueryClient()
  const renew = useRenewInvoices()
  const navigate = useNavigate()
  const [issuedNumber, setIssuedNumber] = useState<string>()

  const save = async (
    entries: InvoiceEntries,
    _changes: unknown,
    before: InvoiceEntries,
  ): Promise<ServerErrors<InvoiceFormValues> | void> => {
    if (!userId) return { form: translate('invoiceForm.noData') }
    try {
      if (invoice.isNew) {
        const number = await issueInvoice(invoice, userId, entries)
        setIssuedNumber(number)
        notify.success(translate('invoiceForm.issued', { number }))
      } else {
        await changeInvoice(invoice, entries, before)
        notify.success(translate('invoiceForm.invoiceSaved'))
      }
    } catch (error) {
      console.error('Error saving invoice:', error)
      void cache.invalidateQueries({ queryKey: ['invoice-patterns-for-form'] })
      return { form: `${translate('invoiceForm.saveError')}: ${failureText(error)}` }
    }
    // Not awaited, so the next step does not wait for the lists to be read again.
    void renew()
    const { id, organizationId, isNew } = invoice
    // The chain stops early, so neither a changed invoice nor a pro forma is offered for sending.
    const isSending =
      isNew &&
      entries.invoice_type !== 'PRO' &&
      (await offerToSend({ id, organizationId, branchId: entries.branch_id }, renew))
    // A pro forma issued from an event leads back to that event; anything else leads to the page
    // of the invoice.
    const event = invoice.links?.event_id && `/dashboard/events/${invoice.links.event_id}`
    void navigate(
      event && entries.invoice_type === 'PRO' ? event : `${invoicePage(id)}${isSending ? '?sending=true' : ''}`,
    )
  }
  return { save, issuedNumber }
}
