import { createPrivateKey, X509Certificate } from 'node:crypto'

interface Told {
  certificate: string
  key: string
  password?: string
}

/** KSeF gives keys a quarter as long; each signature with a longer one would hold up the server. */
const LONGEST_KEY_BITS = 8192

const readOr = <Result>(read: () => Result): Result | null => {
  try {
    return read()
  } catch {
    return null
  }
}

/** Unlocks the key of a certificate, or says which of the two is wrong. */
export default function openKey({ certificate, key, password }: Told) {
  const read = readOr(() => new X509Certificate(certificate))
  if (!read) return { wrong: 'certificate' as const }
  const opened = readOr(() => createPrivateKey({ key, passphrase: password }))
  if (!opened || (opened.asymmetricKeyDetails?.modulusLength ?? 0) > LONGEST_KEY_BITS) return { wrong: 'key' as const }
  if (!read.checkPrivateKey(opened)) return { wrong: 'pair' as const }
  return {
    key: opened.export({ type: 'pkcs8', format: 'pem' }).toString(),
    subject: read.subject.replaceAll('\n', ', '),
    validTo: new Date(read.validTo),
  }
}
