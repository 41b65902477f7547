import { createHash } from 'node:crypto'
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { getPolishToday, shortDay } from '@/core/dates'
import { writeInvoiceXml } from '../document/invoiceXml'
import { DocumentProblem, stop } from '../document/problem'
import { AwaitedNumber } from '../document/references'
import { type InvoiceSource, readSource } from '../document/source'
import { readXmlText } from '../../reader/xml'
import { type Credential, readCredential, verificationAddress } from '../system/connection'
import { record, type Submission, TakenOver } from './submission'

const sha256 = (xml: string) => createHash('sha256').update(xml, 'utf8')

/** The code under an invoice leads here; the hash is that of the very bytes that are sent. */
const verificationUrl = (address: string, { invoice }: InvoiceSource, xml: string) =>
  [
    address,
    'invoice',
    invoice.seller_nip!.replace(/\D/g, ''),
    invoice.invoice_date.split('-').toReversed().join('-'),
    sha256(xml).digest('base64url'),
  ].join('/')

/** The integration that the invoice's branch goes by. */
export async function credentialOf(backend: Backend, invoiceId: string): Promise<Credential> {
  const [place] = await backend.database.run<{ name: string; credential: string | null; seller: string | null }>(
    service,
    `select branch.name, ksef_credential_id as credential, regexp_replace(seller_nip, '\\D', '', 'g') as seller
     from invoices join branches branch on branch.id = branch_id where invoices.id = $1`,
    [invoiceId],
  )
  if (!place?.credential)
    return stop(`Lokal ${place?.name ?? ''} nie ma integracji KSeF. Wybierz ją w ustawieniach w zakładce KSeF.`)
  const credential = await readCredential(backend, place.credential)
  if (!credential.is_active) stop(`Integracja KSeF ${credential.name} jest wyłączona. Włącz ją w ustawieniach.`)
  if (credential.nip !== place.seller)
    stop(
      `Fakturę wystawiła firma o NIP ${place.seller || 'nieznanym'}, a lokal wysyła jako ${credential.nip}. Popraw dane firmy w lokalu.`,
    )
  return credential
}

/**
 * The integration that knows what became of an invoice: the one that handed it over, though the branch may go by another by now,
 * or that one be switched off.
 */
export const senderOf = (
  backend: Backend,
  { ksef_credential_id: sender, invoice_id }: Submission,
): Promise<Credential> => (sender ? readCredential(backend, sender) : credentialOf(backend, invoice_id))

export interface Prepared {
  credential: Credential
  xml: string
}

/**
 * Writes the invoice's document and keeps it. While the invoice stays as it was, so does the document, to the byte: its code may
 * stand on paper already. One that was on its way is never written anew.
 */
export async function prepare(
  backend: Backend,
  submission: Submission,
  isOnItsWay: boolean,
  state: 'pending' | 'sending' = 'pending',
): Promise<Prepared> {
  const credential = await credentialOf(backend, submission.invoice_id)
  if (isOnItsWay && submission.xml) return { credential, xml: submission.xml }
  const source = await readSource((sql, values) => backend.database.run(service, sql, values), submission.invoice_id)
  if (!source) return stop('Tej faktury już nie ma.')
  const { invoice_date: day } = source.invoice
  if (day > getPolishToday())
    throw new AwaitedNumber(`KSeF przyjmie tę fakturę dopiero w dniu wystawienia, ${shortDay(day)}.`)
  const before = submission.xml && new Date(readXmlText(submission.xml, 'DataWytworzeniaFa'))
  const same = before ? writeInvoiceXml(source, before) : null
  const xml = same !== null && same === submission.xml ? same : writeInvoiceXml(source, new Date())
  const isOwn = await record(backend, submission, {
    submission: { xml, ksef_credential_id: credential.id },
    invoice: {
      ksef_status: state,
      ksef_xml_hash: sha256(xml).digest('base64'),
      ksef_verification_url: verificationUrl(verificationAddress(backend, credential), source, xml),
    },
  })
  if (!isOwn) throw new TakenOver()
  return { credential, xml }
}

export const isProblem = (error: unknown): error is Error => error instanceof DocumentProblem
export const isAwaiting = (error: unknown): error is Error => error instanceof AwaitedNumber
