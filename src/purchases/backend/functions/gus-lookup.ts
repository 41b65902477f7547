import { isLocal } from '#backend/auth/redirects'
import { vatRegisterPath } from '#backend/auth/vatRegister'
import type { Backend } from '#backend/backend'
import { serverActions } from '#backend/functions/serverFunction'
import { splitAddress } from '@/core/postalAddress'

const PATIENCE_MS = 10_000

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

/** The tax ministry's public list of VAT payers. A machine of its own answers itself. */
const registerOf = (backend: Backend) =>
  backend.settings.get('VAT_REGISTER_URL') ??
  (isLocal(backend) ? `http://127.0.0.1:${backend.settings.port}${vatRegisterPath}` : 'https://wl-api.mf.gov.pl')

export default serverActions<'gus-lookup'>({
  async fetch_data({ nip }, { backend, requireUser }) {
    await requireUser()
    const digits = String(nip).replace(/\D/g, '')
    if (digits.length !== 10) return { success: false, error: 'NIP ma 10 cyfr' }
    const today = new Date().toISOString().slice(0, 10)
    let subject: NonNullable<Answer['result']>['subject']
    try {
      const response = await fetch(`${registerOf(backend)}/api/search/nip/${digits}?date=${today}`, {
        signal: AbortSignal.timeout(PATIENCE_MS),
      })
      if (!response.ok) throw new Error(`The register answered ${response.status}`)
      subject = ((await response.json()) as Answer).result?.subject
    } catch (failure) {
      backend.log('warning', `The register of VAT payers was not reached: ${String(failure)}`)
      return { success: false, error: 'Rejestr firm nie odpowiada. Spróbuj za chwilę.' }
    }
    if (!subject?.name) return { success: false, error: 'Rejestr nie zna firmy o tym numerze NIP' }
    const { address, postalCode, city } = splitAddress(subject.workingAddress || subject.residenceAddress || '')
    return {
      success: true,
      company_name: subject.name,
      address,
      city,
      postal_code: postalCode,
      regon: subject.regon ?? '',
    }
  },
})
