/*
 * Builds the invoice's PDF and passes it, with the letter, to the backend function that sends the
 * e-mail. The file travels inside the request body as Base64 text.
 */
import { backendClient } from '@/core/client/backendClient'
import { toBase64 } from '@/core/files'
import { buildInvoicePdfBlob } from './buildInvoicePdfBlob'
import type { InvoiceDocument, LinkedOrder } from './invoiceDocument'

export interface InvoiceLetter {
  recipient: string
  subject: string
  text: string
}

/** Sends an invoice with its document. Fails with the reason. */
export async function sendInvoice(
  invoice: InvoiceDocument,
  letter: InvoiceLetter,
  orders?: readonly LinkedOrder[],
): Promise<void> {
  // When no PDF comes back, the spread below adds nothing and the request goes out without the two
  // attachment fields.
  const pdf = await buildInvoicePdfBlob(invoice, orders)
  const { data, error } = await backendClient.invoke('send-invoice-email', {
    body: {
      invoiceId: invoice.id,
      organizationId: invoice.organization_id,
      recipientEmail: letter.recipient.trim(),
      customSubject: letter.subject,
      customBody: letter.text,
      ...(pdf && {
        pdfBase64: toBase64(new Uint8Array(await pdf.arrayBuffer())),
        pdfFilename: `faktura-${invoice.invoice_number}.pdf`,
      }),
    },
  })
  // Failure can arrive in two ways: the call itself fails, or it succeeds and its answer carries
  // an error. The first is checked before data is read.
  if (error) throw error
  if (data.error) throw new Error(data.error)
}
