import { isLocal } from '#backend/auth/redirects'
import { vatRegisterPath } from '#backend/auth/vatRegister'
import type { Backend } from '#backend/backend'
import { serverActions } from '#backend/functions/serverFunction'
import { COMPANY_REGISTER, findCompany } from '@/core/companyRegister'

/** A machine of its own answers itself. */
const registerOf = (backend: Backend) =>
  backend.settings.get('VAT_REGISTER_URL') ??
  (isLocal(backend) ? `http://127.0.0.1:${backend.settings.port}${vatRegisterPath}` : COMPANY_REGISTER)

export default serverActions<'gus-lookup'>({
  async fetch_data({ nip }, { backend, requireUser }) {
    await requireUser()
    const digits = String(nip).replace(/\D/g, '')
    if (digits.length !== 10) return { success: false, error: 'NIP ma 10 cyfr' }
    try {
      const company = await findCompany(registerOf(backend), digits)
      if (!company) return { success: false, error: 'Rejestr nie zna firmy o tym numerze NIP' }
      const { name, address, city, postalCode, regon } = company
      return { success: true, company_name: name, address, city, postal_code: postalCode, regon }
    } catch (failure) {
      backend.log('warning', `The register of VAT payers was not reached: ${String(failure)}`)
      return { success: false, error: 'Rejestr firm nie odpowiada. Spróbuj za chwilę.' }
    }
  },
})
