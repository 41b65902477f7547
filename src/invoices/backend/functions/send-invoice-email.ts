import { asService } from '#backend/auth/accounts'
import { type Limit, mayTry } from '#backend/auth/limits'
import { serverFunction } from '#backend/functions/serverFunction'
import { sendMail } from '#backend/mail/mail'
import type { ServerFunctions } from '@/core/client/schema'
import { drawInvoice } from '../drawInvoice'

type Entry = ServerFunctions['send-invoice-email']

interface Sender {
  name: string
  nip: string | null
  email: string | null
  /** anybody can found a company; one that lasts is seldom there for the sake of e-mails */
  isNew: boolean
}

const address = /^[^\s@,;<>"]+@[^\s@,;<>"]+\.[^\s@,;<>"]+$/
const [LONGEST_SUBJECT, LONGEST_TEXT] = [300, 20_000]
const MOST_IN_AN_HOUR = 100
const MOST_OF_NEW_IN_A_DAY = 20

const limitsOf = (user: string, organization: string, { isNew }: Sender): Limit[] =>
  isNew
    ? [user, organization].map((who) => [`invoices mailed at first by ${who}`, MOST_OF_NEW_IN_A_DAY, 24 * 60])
    : [[`invoices mailed by ${user}`, MOST_IN_AN_HOUR, 60]]

/** Who sees an invoice may send it on, in the name of the company that issued it. Subject and text are free, so they stay text. */
export default serverFunction<Entry['body'], Entry['result']>(async (letter, { backend, run, requireUser }) => {
  const user = await requireUser()
  const to = String(letter.recipientEmail).trim()
  if (!address.test(to)) return { error: 'Sprawdź adres e-mail odbiorcy' }
  const [invoice] = await run<{ invoice_number: string }>(
    'select invoice_number from invoices where id = $1 and organization_id = $2',
    [letter.invoiceId, letter.organizationId],
  )
  if (!invoice) return { error: 'Nie masz dostępu do tej faktury' }
  const [sender] = await asService(backend)<Sender>(
    `select coalesce(nullif(trim(branch.company_legal_name), ''), nullif(trim(company.company_name), ''), company.name) as name,
       coalesce(nullif(trim(branch.company_nip), ''), company.nip) as nip, branch.email,
       company.created_at > now() - interval '14 days' as "isNew"
     from invoices invoice join organizations company on company.id = invoice.organization_id
     left join branches branch on branch.id = invoice.branch_id where invoice.id = $1`,
    [letter.invoiceId],
  )
  if (!(await mayTry(backend, ...limitsOf(user, letter.organizationId, sender!))))
    return {
      error: sender!.isNew
        ? `Nowa firma może wysłać ${MOST_OF_NEW_IN_A_DAY} faktur dziennie. Spróbuj jutro.`
        : 'Wysłano już bardzo dużo faktur. Spróbuj za godzinę.',
    }

  const content = letter.pdfBase64
    ? Buffer.from(letter.pdfBase64, 'base64')
    : Buffer.from((await drawInvoice(backend, run, letter.invoiceId))!)
  if (content.subarray(0, 5).toString() !== '%PDF-') return { error: 'Załącznik nie jest plikiem PDF' }
  const name = (letter.pdfFilename || `faktura-${invoice.invoice_number}.pdf`).replace(/[\\/\p{Cc}]+/gu, '-')
  const company = [sender!.name, sender!.nip && `NIP ${sender!.nip}`].filter(Boolean).join(', ')
  try {
    await sendMail(backend, {
      to,
      sender: sender!.name,
      replyTo: sender!.email && address.test(sender!.email) ? sender!.email : undefined,
      subject: String(letter.customSubject).replace(/\s+/g, ' ').trim().slice(0, LONGEST_SUBJECT),
      text: `${String(letter.customBody).slice(0, LONGEST_TEXT)}\n\n--\nNadawca: ${company}. Wysłano przez Kelmorę.\n`,
      attachments: [{ name, type: 'application/pdf', content }],
    })
  } catch (failure) {
    backend.log('warning', `An invoice was not mailed: ${String(failure)}`)
    return { error: 'Serwer poczty nie przyjął wiadomości. Sprawdź adres i spróbuj ponownie.' }
  }
  return {}
})
