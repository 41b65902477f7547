/*
 * Looks up a company by NIP, preferring an answer kept from before to a new request. The number is
 * checked first, so a mistyped one never reaches the store or the register. Failures are logged
 * and returned as a problem, not thrown.
 */
import { isLocal } from '#backend/auth/redirects'
import { vatRegisterPath } from '#backend/auth/vatRegister'
import type { Backend } from '#backend/backend'
import { answerKnown, keepAnswer } from '#backend/outside/answers'
import { COMPANY_REGISTER, findCompany, type RegisteredCompany, RegisterIsClosed } from '@/core/companyRegister'
import { isValidNip } from '@/core/nip'

/** A machine of its own answers itself. */
const registerOf = (backend: Backend) =>
  backend.settings.get('VAT_REGISTER_URL') ??
  (isLocal(backend) ? `http://127.0.0.1:${backend.settings.port}${vatRegisterPath}` : COMPANY_REGISTER)

/** What the public register knows of a company by its NIP, or in the user's words why there is nothing. */
export async function askRegister(
  backend: Backend,
  nip: unknown,
): Promise<{ company: RegisteredCompany & { nip: string } } | { problem: string; isClosed?: boolean }> {
  // Accepts separators, and a missing value ends up with no digits and fails the length check.
  // IT01234567890 has eleven digits and is refused too.
  const digits = String(nip).replace(/\D/g, '')
  if (digits.length !== 10) return { problem: 'NIP ma 10 cyfr' }
  if (!isValidNip(digits)) return { problem: 'Nieprawidłowa suma kontrolna NIP' }
  try {
    const known = await answerKnown<RegisteredCompany>(backend, 'company register', digits)
    const company = known?.answer ?? (await findCompany(registerOf(backend), digits))
    if (!company) return { problem: 'Rejestr nie zna firmy o tym numerze NIP' }
    // Only a company just fetched is kept. An unknown number returned earlier, so it is asked
    // about again next time.
    if (!known) await keepAnswer(backend, 'company register', digits, company, 1)
    return { company: { ...company, nip: digits } }
  } catch (failure) {
    backend.log('warning', `The register of VAT payers was not reached: ${String(failure)}`)
    // The flag lets a caller word its own advice, as the invoice buyer function does.
    return failure instanceof RegisterIsClosed
      ? { problem: 'Rejestr firm odpowie dopiero jutro. Wpisz dane firmy ręcznie.', isClosed: true }
      : { problem: 'Rejestr firm nie odpowiada. Spróbuj za chwilę.' }
  }
}
