import { isLocal } from '#backend/auth/redirects'
import { vatRegisterPath } from '#backend/auth/vatRegister'
import type { Backend } from '#backend/backend'
import { COMPANY_REGISTER, findCompany, type RegisteredCompany } from '@/core/companyRegister'

/** A machine of its own answers itself. */
const registerOf = (backend: Backend) =>
  backend.settings.get('VAT_REGISTER_URL') ??
  (isLocal(backend) ? `http://127.0.0.1:${backend.settings.port}${vatRegisterPath}` : COMPANY_REGISTER)

/** What the public register knows of a company by its NIP, or in the user's words why there is nothing. */
export async function askRegister(
  backend: Backend,
  nip: unknown,
): Promise<{ company: RegisteredCompany & { nip: string } } | { problem: string }> {
  const digits = String(nip).replace(/\D/g, '')
  if (digits.length !== 10) return { problem: 'NIP ma 10 cyfr' }
  try {
    const company = await findCompany(registerOf(backend), digits)
    return company ? { company: { ...company, nip: digits } } : { problem: 'Rejestr nie zna firmy o tym numerze NIP' }
  } catch (failure) {
    backend.log('warning', `The register of VAT payers was not reached: ${String(failure)}`)
    return { problem: 'Rejestr firm nie odpowiada. Spróbuj za chwilę.' }
  }
}
