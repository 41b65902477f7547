import { officialInvoicePdf } from '@/ksef'
import type { InvoiceDocument, LinkedOrder } from './invoiceDocument'
import { generateInvoicePdf } from './invoicePdf'

/** The document that the buyer gets, whether it is downloaded or mailed: once KSeF has the invoice, as KSeF shows it. */
export async function buildInvoicePdfBlob(
  invoice: InvoiceDocument,
  orders: readonly LinkedOrder[] = [],
): Promise<Blob | null> {
  const official = await officialInvoicePdf(invoice)
  if (official) return official
  const pdf = await generateInvoicePdf(invoice, orders)
  return pdf && new Blob([pdf as BlobPart], { type: 'application/pdf' })
}
