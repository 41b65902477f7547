import { Hono } from 'hono'
import type { Backend } from '../backend'
import { Refusal } from '../refusal'
import { isLocal } from './redirects'

export const vatRegisterPath = '/auth/v1/vat-register'

/**
 * Answers the sign-up form as the tax ministry's list of VAT payers would, on a machine of its own that names no other
 * address in VAT_REGISTER_URL. It does not know the companies whose number ends in 0.
 */
export function vatRegister(backend: Backend): Hono {
  return new Hono().get('/api/search/nip/:nip', (context) => {
    if (!isLocal(backend)) throw new Refusal(404, 'not_found', 'Not found')
    const { nip } = context.req.param()
    backend.log('warning', 'The register of VAT payers is a stand-in: VAT_REGISTER_URL is not set')
    const subject = {
      name: `PRZYKŁADOWA GASTRONOMIA ${nip.slice(-3)} SP. Z O.O.`,
      nip,
      regon: nip.slice(0, 9),
      residenceAddress: null,
      workingAddress: 'PRZYKŁADOWA 5/2, 00-238 WARSZAWA',
    }
    return context.json({ result: { subject: nip.endsWith('0') ? null : subject } })
  })
}
