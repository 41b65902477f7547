/*
 * Sends one invoice as a PDF attachment and answers with a message for the user when that fails.
 * The address is checked, the sender read and the limits counted before anything is drawn, so a
 * refused letter costs no drawing. Trouble with the drawing or the mail server is logged and
 * becomes an answer, while a failing query for the sender is thrown.
 */
import { asService, isEmail } from '#backend/auth/accounts'
import { type Limit, mayTry } from '#backend/auth/limits'
import type { Backend } from '#backend/backend'
import { confirmedOrOnItsWay, sendMail } from '#backend/mail/mail'
import { drawInvoice } from './drawInvoice'
import { letterHtml } from './letterHtml'

interface Sender {
  invoice_number: string
  organization_id: string
  name: string
  nip: string | null
  email: string | null
  place: string
  /** anybody can found a company; one that lasts is seldom there for the sake of e-mails */
  isNew: boolean
}

interface MailedInvoice {
  id: string
  to: string
  subject: string
  text: string
  /** when not the one that the server draws */
  pdf?: Uint8Array
  fileName?: string
  /** who sends it; nobody for what goes out by itself */
  user: string | null
}

const [LONGEST_SUBJECT, LONGEST_TEXT] = [300, 20_000]
const MOST_IN_AN_HOUR = 100
const MOST_OF_NEW_IN_A_DAY = 20

/**
 * In its first 14 days a company has 20 letters a day, counted for the user and for the company
 * apart, so a second account does not raise the company's share. Later only the user counts, with
 * 100 an hour. With no user, an older company gets an empty list and a new one is still counted.
 */
function limitsOf(user: string | null, { organization_id, isNew }: Sender): Limit[] {
  const people = user ? [user] : []
  return isNew
    ? [...people, organization_id].map((who) => [`invoices mailed at first by ${who}`, MOST_OF_NEW_IN_A_DAY, 24 * 60])
    : people.map((who) => [`invoices mailed by ${who}`, MOST_IN_AN_HOUR, 60])
}

/** Mails an invoice with its PDF in the name of the company that issued it. Answers why it was not sent, or null. */
export async function mailInvoice(backend: Backend, letter: MailedInvoice): Promise<string | null> {
  const to = letter.to.trim()
  if (!isEmail(to)) return 'Sprawdź adres e-mail odbiorcy'
  const run = asService(backend)
  // A blank name counts as missing, so the branch's legal name gives way to the company's names in
  // turn. The left join keeps invoices without a branch, and place is then an empty string, not
  // null.
  const [sender] = await run<Sender>(
    `select invoice_number, invoice.organization_id,
       coalesce(nullif(trim(branch.company_legal_name), ''), nullif(trim(company.company_name), ''), company.name) as name,
       coalesce(nullif(trim(branch.company_nip), ''), company.nip) as nip, branch.email,
       concat_ws(', ', nullif(trim(branch.company_address), ''),
         nullif(concat_ws(' ', branch.company_postal_code, branch.company_city), '')) as place,
       company.created_at > now() - interval '14 days' as "isNew"
     from invoices invoice join organizations company on company.id = invoice.organization_id
     left join branches branch on branch.id = invoice.branch_id where invoice.id = $1`,
    [letter.id],
  )
  if (!sender) return 'Nie ma już tej faktury'
  const limits = limitsOf(letter.user, sender)
  // An empty list means no limit, so mayTry is not asked at all.
  if (limits.length && !(await mayTry(backend, ...limits)))
    return sender.isNew
      ? `Nowa firma może wysłać ${MOST_OF_NEW_IN_A_DAY} faktur dziennie. Spróbuj jutro.`
      : 'Wysłano już bardzo dużo faktur. Spróbuj za godzinę.'

  const content =
    letter.pdf ??
    (await drawInvoice(backend, run, letter.id).catch((failure: unknown) => {
      backend.log('error', `An invoice to be mailed was not drawn: ${String(failure)}`)
      return null
    }))
  // Reached after a failed drawing and also when drawInvoice found no invoice.
  if (!content) return 'Nie udało się narysować tej faktury. Sprawdź, czy nie ma na niej bardzo długich tekstów.'
  // An empty file name falls back too. Each run of slashes and control characters becomes one
  // dash: faktura-FV/7/B.pdf turns into faktura-FV-7-B.pdf.
  const name = (letter.fileName || `faktura-${sender.invoice_number}.pdf`).replace(/[\\/\p{Cc}]+/gu, '-')
  const company = [sender.name, sender.nip && `NIP ${sender.nip}`].filter(Boolean).join(', ')
  // Cut once, before both versions are made, so the plain text and the HTML carry the same words.
  const text = letter.text.slice(0, LONGEST_TEXT)
  try {
    // Not awaited yet, because a person's letter and a scheduled one are waited for differently
    // below.
    const sending = sendMail(backend, {
      to,
      sender: sender.name,
      replyTo: sender.email && isEmail(sender.email) ? sender.email : undefined,
      subject: letter.subject.replace(/\s+/g, ' ').trim().slice(0, LONGEST_SUBJECT),
      text: `${text}\n\n--\nNadawca: ${company}. Wysłano przez Kelmorę.\n`,
      html: letterHtml(text, sender),
      attachments: [{ name, type: 'application/pdf', content }],
    })
    // the clock sends again what is lost, and so waits for the last word
    await (letter.user ? confirmedOrOnItsWay(backend, sending) : sending)
  } catch (failure) {
    backend.log('warning', `An invoice was not mailed: ${String(failure)}`)
    return 'Serwer poczty nie przyjął wiadomości. Sprawdź adres i spróbuj ponownie.'
  }
  return null
}
