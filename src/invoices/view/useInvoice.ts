/*
 * Reads what the page of one invoice shows: the document, the later invoices that bear on it, and
 * the orders linked to it. The document comes first, because its type, its date and the invoice it
 * corrects steer the three lookups that follow.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import type { InvoiceDocument } from '../document/invoiceDocument'
import { readInvoiceDocument } from '../document/readInvoice'

/**
 * The newest later correction of the same original. With F corrected by K1 and then K2, both F and
 * K1 give K2, and K2 gives null; `neq` is needed because `gte` lets the invoice itself through.
 */
const readCorrection = (invoice: InvoiceDocument) =>
  fetchData(
    backendClient
      .from('invoices')
      .select(['id', 'invoice_number'])
      .eq('corrected_invoice_id', invoice.corrected_invoice_id ?? invoice.id)
      .gte('created_at', invoice.created_at)
      .neq('id', invoice.id)
      .order('created_at', 'desc')
      .limit(1)
      .maybeSingle(),
  )

/** The one that has counted on this advance, or on this correction of it. */
const readFinalInvoice = async (invoice: InvoiceDocument) => {
  // Matching the ending lets a prefixed type such as KOR_ZAL through as well.
  if (!invoice.invoice_type.endsWith('ZAL')) return null
  const taken = await fetchRows(
    backendClient
      .from('invoice_advances')
      .select([{ 'final:invoice_id': ['id', 'invoice_number', 'created_at'] }])
      .eq('advance_id', invoice.corrected_invoice_id ?? invoice.id)
      .order('created_at'),
  )
  // A final invoice older than this one cannot have counted on it: with an advance of 1 March, a
  // final of 10 March and a correction of 12 March, the advance finds the final and the correction
  // gets null.
  return taken.find(({ final }) => final && final.created_at > invoice.created_at)?.final ?? null
}

/** The final invoice that no longer fits its advances, whichever of them this is. */
const readFinalToCorrect = async ({ id, invoice_type: type }: InvoiceDocument) =>
  /(ZAL|ROZ)$/.test(type)
    ? ((await fetchRows(backendClient.call('final_invoice_to_correct', { p_invoice_id: id })))[0] ?? null)
    : null

/** Null when there is none that the user may see. */
async function readInvoice(id: string) {
  const invoice = await readInvoiceDocument(id)
  if (!invoice) return null
  // The three do not depend on each other and run at once; if one fails, the whole read fails.
  const [correction, finalInvoice, finalToCorrect] = await Promise.all([
    readCorrection(invoice),
    readFinalInvoice(invoice),
    readFinalToCorrect(invoice),
  ])
  return { ...invoice, correction, finalInvoice, finalToCorrect }
}
export type ShownInvoice = NonNullable<Awaited<ReturnType<typeof readInvoice>>>

/**
 * The key begins with 'invoice', so the renewal in useInvoiceKsef, which invalidates that prefix,
 * reaches this query too.
 */
export const useInvoice = (id: string) =>
  useQuery({ queryKey: ['invoice', id, 'page'], queryFn: () => readInvoice(id), enabled: Boolean(id) })

export const useLinkedOrders = (id: string) =>
  useQuery({
    queryKey: ['invoice-linked-orders', id],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('inter_org_orders')
          .select(['id', 'order_number', 'created_at', 'shipped_at', 'status', 'total_value'])
          .eq('sales_invoice_id', id)
          .order('created_at', 'desc'),
      ),
    enabled: Boolean(id),
  })
export type LinkedOrders = NonNullable<ReturnType<typeof useLinkedOrders>['data']>
