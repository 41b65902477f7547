import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { writeLetter } from '#backend/mail/letter'
import { sendMail } from '#backend/mail/mail'
import { pageOf } from '#backend/mail/page'
import { shortDay } from '@/core/dates'
import { paperAmount } from '@/core/documents'
import { drawSaasInvoice, readSaasInvoice } from './files'
import type { SaasInvoice } from './saasInvoice'

/** After 5, 15, 45 minutes and so on, a day and a half in all. */
const MOST_TRIES = 7

/** What the letter is called, and what it says first. */
function tidingsOf(saas: SaasInvoice): [string, string] {
  const { invoice_number: number, corrected, period_start: from, period_end: until } = saas
  if (corrected)
    return [
      `Faktura korygująca ${number}`,
      `Płatność została wycofana. W załączniku jest korekta, która zmniejsza fakturę ${corrected.invoice_number} do zera.`,
    ]
  if (saas.status === 'cancelled')
    return [
      `Faktura ${number} jest anulowana`,
      `Płatność została wycofana, więc faktura ${number} jest anulowana. Nie księguj jej.`,
    ]
  const period = from && until ? ` za okres ${shortDay(from)} - ${shortDay(until)}` : ''
  return [
    `Faktura ${number}`,
    `Dziękujemy za wpłatę. W załączniku jest faktura ${number}${period} na kwotę ${paperAmount(saas.amount_gross)} ${saas.currency}.`,
  ]
}

/** Mails an invoice with its document to the company that has paid. */
export async function mailSaasInvoice(backend: Backend, id: string): Promise<void> {
  const run = asService(backend)
  const saas = (await readSaasInvoice(run, id))!
  if (!saas.buyer_email) return
  const { invoice_number: number, seller_company_name: seller } = saas
  const [subject, news] = tidingsOf(saas)
  const letter = writeLetter({
    language: 'pl',
    subject,
    paragraphs: [news, `Wszystkie faktury znajdziesz też w Kelmorze.\n${seller}`],
    ...(saas.organization_id && {
      button: {
        text: 'Zobacz faktury',
        address: pageOf(backend, '/dashboard/subscriptions?tab=invoices', saas.organization_id),
      },
    }),
  })
  await sendMail(backend, {
    to: saas.buyer_email,
    sender: seller ?? undefined,
    ...letter,
    attachments: [
      { name: `${number.replaceAll('/', '-')}.pdf`, type: 'application/pdf', content: await drawSaasInvoice(saas) },
    ],
  })
  await run('update saas_invoices set mailed_at = now(), mail_at = null where id = $1', [id])
}

/** Mails what is due. Should the server die over a letter, it is tried again later; nobody else takes it meanwhile. */
export async function mailDueInvoices(backend: Backend): Promise<void> {
  const run = asService(backend)
  for (;;) {
    // the number that KSeF gives belongs on the document; nobody waits for it longer than a day
    const [next] = await run<{ id: string }>(
      `update saas_invoices set mail_tries = mail_tries + 1,
         mail_at = case when mail_tries < $1 then now() + make_interval(mins => 5 * (3 ^ mail_tries)::integer) end
       where id = (
         select id from saas_invoices where mail_at <= now() and buyer_email is not null
           and (ksef_at is null and ksef_status <> 'sent' or created_at < now() - interval '1 day')
         order by mail_at limit 1 for update skip locked)
       returning id`,
      [MOST_TRIES],
    )
    if (!next) return
    await mailSaasInvoice(backend, next.id).catch((error: Error) =>
      backend.log('error', `An invoice of the operator was not mailed: ${error.message}`),
    )
  }
}
