import { mayTry } from '#backend/auth/limits'
import { serverFunction } from '#backend/functions/serverFunction'
import { sendMail } from '#backend/mail/mail'
import type { ServerFunctions } from '@/core/client/schema'

type Entry = ServerFunctions['send-invoice-email']

const address = /^[^\s@,;<>"]+@[^\s@,;<>"]+\.[^\s@,;<>"]+$/
const [LONGEST_SUBJECT, LONGEST_TEXT] = [300, 20_000]
const MOST_IN_AN_HOUR = 100

/** Who sees an invoice may send it on. Subject and text are free, so they stay text. */
export default serverFunction<Entry['body'], Entry['result']>(async (letter, { backend, run, requireUser }) => {
  const user = await requireUser()
  const to = String(letter.recipientEmail).trim()
  if (!address.test(to)) return { error: 'Sprawdź adres e-mail odbiorcy' }
  const [invoice] = await run<{ invoice_number: string }>(
    'select invoice_number from invoices where id = $1 and organization_id = $2',
    [letter.invoiceId, letter.organizationId],
  )
  if (!invoice) return { error: 'Nie masz dostępu do tej faktury' }
  if (!(await mayTry(backend, [`invoices mailed by ${user}`, MOST_IN_AN_HOUR, 60])))
    return { error: 'Wysłano już bardzo dużo faktur. Spróbuj za godzinę.' }

  const content = letter.pdfBase64 ? Buffer.from(letter.pdfBase64, 'base64') : null
  if (content && content.subarray(0, 5).toString() !== '%PDF-') return { error: 'Załącznik nie jest plikiem PDF' }
  const name = (letter.pdfFilename || `faktura-${invoice.invoice_number}.pdf`).replace(/[\\/\p{Cc}]+/gu, '-')
  try {
    await sendMail(backend, {
      to,
      subject: String(letter.customSubject).replace(/\s+/g, ' ').trim().slice(0, LONGEST_SUBJECT),
      text: String(letter.customBody).slice(0, LONGEST_TEXT),
      attachments: content ? [{ name, type: 'application/pdf', content }] : [],
    })
  } catch (failure) {
    backend.log('warning', `An invoice was not mailed: ${String(failure)}`)
    return { error: 'Serwer poczty nie przyjął wiadomości. Sprawdź adres i spróbuj ponownie.' }
  }
  return {}
})
