/*
 * Checks that the asker may reach the invoice and that an attached file looks like a PDF, then
 * leaves the mailing to mailInvoice.
 */
import { serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { mailInvoice } from '../mailInvoice'

type Entry = ServerFunctions['send-invoice-email']

/** Who sees an invoice may send it on, in the name of the company that issued it. */
export default serverFunction<Entry['body'], Entry['result']>(async (letter, { backend, run, requireUser }) => {
  const user = await requireUser()
  // This must come first, as mailInvoice reads with the rights of the service.
  const [invoice] = await run<{ id: string }>('select id from invoices where id = $1 and organization_id = $2', [
    letter.invoiceId,
    letter.organizationId,
  ])
  if (!invoice) return { error: 'Nie masz dostępu do tej faktury' }
  // Without a file the value stays undefined, which makes mailInvoice draw the invoice itself.
  const pdf = letter.pdfBase64 ? Buffer.from(letter.pdfBase64, 'base64') : undefined
  if (pdf && pdf.subarray(0, 5).toString() !== '%PDF-') return { error: 'Załącznik nie jest plikiem PDF' }
  const error = await mailInvoice(backend, {
    id: invoice.id,
    to: String(letter.recipientEmail),
    subject: String(letter.customSubject),
    text: String(letter.customBody),
    pdf,
    fileName: letter.pdfFilename,
    user,
  })
  return error ? { error } : {}
})
