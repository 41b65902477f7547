import { createHash } from 'node:crypto'
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { getPolishToday, shortDay } from '@/core/dates'
import { writeInvoiceXml } from '../document/invoiceXml'
import { DocumentProblem, stop } from '../document/problem'
import { AwaitedNumber } from '../document/references'
import { readSource } from '../document/source'
import { readXmlText } from '../../reader/xml'
import { type Credential, readCredential } from '../system/connection'
import { verificationUrl } from '../system/verificationUrl'
import { record, type Submission, TakenOver } from './submission'

/** The integration of the company that issued the invoice. */
export async function credentialOf(backend: Backend, invoiceId: string): Promise<Credential> {
  const [place] = await backend.database.run<{ name: string; credential: string | null; seller: string | null }>(
    service,
    `select branch.name, access.ksef_integration(invoices.id) as credential, access.digits(seller_nip) as seller
     from invoices join branches branch on branch.id = branch_id where invoices.id = $1`,
    [invoiceId],
  )
  if (!place?.credential)
    return stop(`Lokal ${place?.name ?? ''} nie ma integracji KSeF. Wybierz ją w ustawieniach w zakładce KSeF.`)
  const credential = await readCredential(backend, place.credential)
  if (credential.nip.replace(/\D/g, '') !== place.seller)
    stop(
      place.seller
        ? `Fakturę wystawiła firma o NIP ${place.seller}, która nie ma integracji KSeF. Dodaj ją w ustawieniach w zakładce KSeF.`
        : 'Faktura nie ma NIP-u sprzedawcy. Uzupełnij firmę w ustawieniach lokalu i zapisz fakturę jeszcze raz.',
    )
  if (!credential.is_active) stop(`Integracja KSeF ${credential.name} jest wyłączona. Włącz ją w ustawieniach.`)
  return credential
}

/** What the real system may have is neither sent to the test one nor asked for there. */
const inItsSystem = (credential: Credential, { ksef_environment }: Submission): Credential => {
  if (credential.ksef_environment !== ksef_environment)
    throw new AwaitedNumber(
      'Ta faktura idzie do prawdziwego KSeF, a integracja jest przełączona na system testowy. Przełącz ją z powrotem, resztę zrobimy sami.',
    )
  return credential
}

/**
 * The integration that knows what became of an invoice: the one that handed it over, though the branch may go by another by now,
 * or that one be switched off.
 */
export async function senderOf(backend: Backend, submission: Submission): Promise<Credential> {
  const { ksef_credential_id: id, ksef_environment: system, invoice_id } = submission
  const sender = id ? await readCredential(backend, id) : null
  return sender?.ksef_environment === system ? sender : inItsSystem(await credentialOf(backend, invoice_id), submission)
}

export interface Prepared {
  credential: Credential
  xml: string
}

/**
 * Writes the invoice's document. As it is handed over it is kept, and the invoice has its code from then on: one that was on its way,
 * or that had to be issued while KSeF was away, is never written anew.
 */
export async function prepare(
  backend: Backend,
  submission: Submission,
  isOnItsWay: boolean,
  state: 'pending' | 'sending' = 'pending',
): Promise<Prepared> {
  const credential = await credentialOf(backend, submission.invoice_id)
  if (isOnItsWay && submission.xml) return { credential: inItsSystem(credential, submission), xml: submission.xml }
  const source = await readSource((sql, values) => backend.database.run(service, sql, values), submission.invoice_id)
  if (!source) return stop('Tej faktury już nie ma.')
  const { invoice_date: day, seller_nip: nip } = source.invoice
  if (day > getPolishToday())
    throw new AwaitedNumber(`KSeF przyjmie tę fakturę dopiero w dniu wystawienia, ${shortDay(day)}.`)
  const before = submission.xml && new Date(readXmlText(submission.xml, 'DataWytworzeniaFa'))
  const same = before ? writeInvoiceXml(source, before) : null
  const xml = same !== null && same === submission.xml ? same : writeInvoiceXml(source, new Date())
  const isOwn = await record(backend, submission, {
    submission: {
      ksef_credential_id: credential.id,
      ksef_environment: credential.ksef_environment,
      ...(state === 'sending' && { xml }),
    },
    invoice: {
      ksef_status: state,
      ...(state === 'sending' && {
        ksef_xml_hash: createHash('sha256').update(xml, 'utf8').digest('base64'),
        ksef_verification_url: verificationUrl(backend, credential, nip!, day, xml),
      }),
    },
  })
  if (!isOwn) throw new TakenOver()
  return { credential, xml }
}

export const isProblem = (error: unknown): error is Error => error instanceof DocumentProblem
export const isAwaiting = (error: unknown): error is Error => error instanceof AwaitedNumber
