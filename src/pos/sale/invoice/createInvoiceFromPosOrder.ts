/*
 * Turns a stored order into one invoice and then passes that invoice on to KSeF. The order is read
 * first, then an invoice that already belongs to it is looked for and returned if found; only
 * otherwise is a new one stored through a single backend call. The order id saved with the invoice
 * is what later lookups go by. Failures before or during storing are thrown, whereas an error that
 * KSeF answers with is only reported in the result.
 */
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { readOrderInvoice } from '@/invoices'

export interface InvoiceRequest {
  posOrderId: string
  organizationId: string
  branchId: string
  userId: string
  /**
   * Either this or buyer must be given; an empty string counts as missing.
   */
  contractorId?: string | null
  /** a private person */
  buyer?: { name: string; address: string; postalCode: string; city: string }
  /** the invoice goes with a fiscal receipt */
  fp?: boolean
}

export interface IssuedInvoiceReport {
  invoiceId: string
  invoiceNumber: string
  /** else the backend hands it over later */
  ksefQueued: boolean
  /**
   * Set only when ksefQueued is false.
   */
  ksefError?: string
}

async function readOrder(id: string) {
  try {
    return await readOrderInvoice(id)
  } catch (failure) {
    // Puts the reason into a text that can be shown, and keeps the first failure as the cause for
    // whoever debugs it.
    throw new Error(translate('till.orderNotRead', { reason: failureText(failure) || 'brak danych' }), {
      cause: failure,
    })
  }
}

/** An order is invoiced once. */
export async function findInvoiceOfOrder(posOrderId: string): Promise<IssuedInvoiceReport | null> {
  const { data } = await backendClient
    .from('invoices')
    .select(['id', 'invoice_number'])
    .eq('pos_order_id', posOrderId)
    .order('created_at')
    .limit(1)
    .maybeSingle()
  // Gives null when the order has no invoice yet. For one that exists, nothing is sent to KSeF
  // again.
  return data && { invoiceId: data.id, invoiceNumber: data.invoice_number, ksefQueued: true }
}

async function sendToKsef(
  organization_id: string,
  invoice_id: string,
): Promise<Pick<IssuedInvoiceReport, 'ksefQueued' | 'ksefError'>> {
  const { data, error } = await backendClient.invoke('ksef-api', {
    body: { action: 'send_invoice', organization_id, invoice_id, in_background: true },
  })
  // A call can fail as a whole or answer with an error of its own. The fallback text matters: an
  // error with an empty message would otherwise pass for success in the next check.
  const ksefError = error ? error.message || 'Błąd wywołania KSeF' : data.error
  if (!ksefError) return { ksefQueued: true }
  console.warn('[useAutoInvoice] KSeF send failed, cron will retry:', ksefError)
  // Returned, not thrown, because the invoice is stored by now and the caller still needs its id
  // and number.
  return { ksefQueued: false, ksefError }
}

/** Issues the invoice of a stored order and hands it to KSeF. Fails with a text that can be shown. */
export async function createInvoiceFromPosOrder(request: InvoiceRequest): Promise<IssuedInvoiceReport> {
  const { posOrderId, organizationId, branchId, userId, contractorId, buyer } = request
  if (!contractorId && !buyer) throw new Error('Faktura wymaga kontrahenta (contractorId) albo danych nabywcy (buyer)')

  const order = await readOrder(posOrderId)
  const known = await findInvoiceOfOrder(posOrderId)
  if (known) return known

  const { lines, sale_date, payment_method, deposit_items, ksef_notes } = order
  // Stops before anything is stored, so an order without invoiceable lines leaves no empty invoice
  // behind.
  if (lines.length === 0) throw new Error(translate('till.nothingToInvoice'))
  const today = getPolishToday()

  const stored = await backendClient.call('create_invoice_atomic', {
    p_pattern_id: null,
    p_created_by: userId,
    p_items: lines,
    p_invoice_data: {
      organization_id: organizationId,
      branch_id: branchId,
      contractor_id: contractorId ?? null,
      buyer_name: buyer?.name ?? null,
      buyer_address: buyer?.address ?? null,
      buyer_postal_code: buyer?.postalCode ?? null,
      buyer_city: buyer?.city ?? null,
      invoice_date: today,
      due_date: today,
      sale_date,
      payment_method,
      payment_status: 'paid',
      payment_date: sale_date,
      deposit_items,
      invoice_type: 'VAT',
      fp: request.fp ?? false,
      ksef_notes,
      ksef_status: 'draft',
      pos_order_id: posOrderId,
    },
  })
  if (stored.error) {
    // another till may have invoiced the order at the same moment
    const other = stored.error.code === '23505' ? await findInvoiceOfOrder(posOrderId) : null
    // Code 23505 is PostgreSQL's unique violation. The till that lost the race returns the
    // winner's invoice and leaves the hand-over to KSeF to it; if no invoice is found after all,
    // the error below is thrown.
    if (other) return other
    throw new Error(translate('till.invoiceNotSaved', { reason: stored.error.message || 'brak id' }))
  }
  const { invoice_id: invoiceId, invoice_number: invoiceNumber } = stored.data
  return { invoiceId, invoiceNumber, ...(await sendToKsef(organizationId, invoiceId)) }
}
