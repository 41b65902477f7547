import type { InvoiceDocument, LinkedOrder } from './invoiceDocument'
import { generateInvoicePdf } from './invoicePdf'

/** The document that the buyer gets, whether it is downloaded or mailed. */
export async function buildInvoicePdfBlob(
  invoice: InvoiceDocument,
  orders: readonly LinkedOrder[] = [],
): Promise<Blob | null> {
  const pdf = await generateInvoicePdf(invoice, orders)
  return pdf && new Blob([pdf as BlobPart], { type: 'application/pdf' })
}
