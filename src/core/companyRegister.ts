import { type PostalAddress, splitAddress } from './postalAddress'

/** The tax ministry's public list of VAT payers, which everybody may ask. */
export const COMPANY_REGISTER = 'https://wykazpodatnikowvat.mf.gov.pl'
const PATIENCE_MS = 10_000

export interface RegisteredCompany extends PostalAddress {
  name: string
  regon: string
}

interface Answer {
  result?: {
    subject?: {
      name?: string | null
      regon?: string | null
      workingAddress?: string | null
      residenceAddress?: string | null
    } | null
  }
}

/** The register answers a hundred questions a day from one address, and nobody there any more until midnight. */
export class RegisterIsClosed extends Error {}

/** The company with these ten digits, or null when the register does not know it. Throws when there is no answer. */
export async function findCompany(register: string, nip: string): Promise<RegisteredCompany | null> {
  const today = new Date().toISOString().slice(0, 10)
  const response = await fetch(`${register}/api/search/nip/${nip}?date=${today}`, {
    signal: AbortSignal.timeout(PATIENCE_MS),
  })
  if (response.status === 429) throw new RegisterIsClosed('The register answers no more questions today')
  if (!response.ok) throw new Error(`The register answered ${response.status}`)
  const subject = ((await response.json()) as Answer).result?.subject
  if (!subject?.name) return null
  const { name, regon, workingAddress, residenceAddress } = subject
  return { name, regon: regon ?? '', ...splitAddress(workingAddress || residenceAddress || '') }
}
