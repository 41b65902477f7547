import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

const BUCKET = 'customer-display-media'
const DAY_S = 24 * 60 * 60
const SIGNED_FOR_S = 30 * DAY_S
const RENEWED_BEFORE_S = 7 * DAY_S

const files = () => backendClient.files(BUCKET)

/** An address that opens a stored file for a month, also where nobody is signed in. */
interface SignedAddress {
  /** without the backend's own part, which differs between machines */
  url: string
  /** ISO 8601 */
  expiresAt: string
}

/** Records name a file by its path, older ones by a full address. */
const pathOf = (stored: string) =>
  stored.startsWith('http') ? (stored.match(/customer-display-media\/([^?]+)/)?.[1] ?? stored) : stored

const isDue = (expiresAt: string | null) => !expiresAt || Date.parse(expiresAt) - Date.now() < RENEWED_BEFORE_S * 1000

async function sign(path: string): Promise<SignedAddress> {
  const address = new URL(await fetchData(files().signedUrl(path, SIGNED_FOR_S)))
  // no browser may show the file whose place this one took
  address.searchParams.set('t', String(Date.now()))
  const url = address.pathname + address.search
  return { url, expiresAt: new Date(Date.now() + SIGNED_FOR_S * 1000).toISOString() }
}

/** A new address for a file whose present one is about to lapse; null when it is good, or when there is none to be had. */
export async function renewAddress(stored: string | null, expiresAt: string | null): Promise<SignedAddress | null> {
  return stored && isDue(expiresAt) ? sign(pathOf(stored)).catch(() => null) : null
}

export async function storeDisplayFile(path: string, file: File, overwrite = false): Promise<SignedAddress> {
  await fetchData(files().upload(path, file, { overwrite }))
  return sign(path)
}

export const removeDisplayFile = (stored: string) => fetchData(files().remove([pathOf(stored)]))
