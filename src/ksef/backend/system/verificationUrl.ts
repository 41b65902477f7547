import { createHash } from 'node:crypto'
import type { Backend } from '#backend/backend'
import { type Credential, setting } from './connection'

/** Where whoever holds a printed invoice finds it in KSeF. Its end is the hash of the very bytes that KSeF has. */
export function verificationUrl(
  backend: Backend,
  credential: Credential,
  nip: string,
  invoiceDate: string,
  xml: string,
): string {
  const address =
    setting(backend, credential, 'VERIFICATION_URL') ??
    (credential.is_production ? 'https://qr.ksef.mf.gov.pl' : 'https://qr-test.ksef.mf.gov.pl')
  return [
    address.replace(/\/$/, ''),
    'invoice',
    nip.replace(/\D/g, ''),
    invoiceDate.split('-').toReversed().join('-'),
    createHash('sha256').update(xml, 'utf8').digest('base64url'),
  ].join('/')
}
