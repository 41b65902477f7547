import type { InvoiceDocument, LinkedOrder } from './invoiceDocument'
import { writeInvoice } from './invoicePaper'
import { loadLogo } from './logo'

/** The bytes of the invoice's A4 document, drawn on this device; nothing without an invoice. */
export async function generateInvoicePdf(
  invoice: InvoiceDocument | null,
  orders: readonly LinkedOrder[] = [],
): Promise<Uint8Array | null> {
  return invoice && writeInvoice(invoice, orders, await loadLogo(invoice.branch?.logo_url ?? null))
}
