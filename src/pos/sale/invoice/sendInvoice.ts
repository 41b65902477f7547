/*
 * Renders the invoice as a PDF and has a backend function mail it with the edited letter; when no
 * PDF comes back, the request goes out without the attachment fields.
 */
import { backendClient } from '@/core/client/backendClient'
import { toBase64 } from '@/core/files'
import { generateInvoicePdf, type InvoiceDocument } from '@/invoices'
import type { InvoiceLetter } from './invoiceLetter'

/** Sends an invoice with its document. Fails with the reason. */
export async function sendInvoice(
  invoice: InvoiceDocument,
  organizationId: string,
  letter: InvoiceLetter,
): Promise<void> {
  const pdf = await generateInvoicePdf(invoice)
  const { data, error } = await backendClient.invoke('send-invoice-email', {
    body: {
      invoiceId: invoice.id,
      organizationId,
      recipientEmail: letter.recipient.trim(),
      customSubject: letter.subject,
      customBody: letter.text,
      ...(pdf && { pdfBase64: toBase64(pdf), pdfFilename: `faktura-${invoice.invoice_number}.pdf` }),
    },
  })
  if (error) throw error
  // The function can also answer normally and report a failure in its data, which would otherwise
  // look like a sent mail.
  if (data.error) throw new Error(data.error)
}
