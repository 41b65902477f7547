import type { HttpBindings } from '@hono/node-server'
import { type Context, Hono } from 'hono'
import { isValidNip } from '@/core/nip'
import type { Backend } from '../backend'
import { clientAddress } from '../functions/address'
import { Refusal } from '../refusal'
import { isLocal } from './redirects'

export const vatRegisterPath = '/auth/v1/vat-register'

const MOST_A_DAY = 100
const DAY = /^\d{4}-\d{2}-\d{2}$/

/** The register's own day, at whose end everybody may ask again. */
const today = () => new Date().toLocaleDateString('sv', { timeZone: 'Europe/Warsaw' })

/**
 * Answers the sign-up form as the tax ministry's list of VAT payers would, on a machine of its own that names no other
 * address in VAT_REGISTER_URL. It does not know the companies whose number ends in 0.
 */
export function vatRegister(backend: Backend) {
  const asked = { day: '', from: new Map<string, number>() }
  /** Counts the question, also one that is refused, and says whether the address has any left today. */
  const mayAsk = (address: string) => {
    if (asked.day !== today()) Object.assign(asked, { day: today(), from: new Map() })
    const count = (asked.from.get(address) ?? 0) + 1
    asked.from.set(address, count)
    return count <= MOST_A_DAY
  }
  const refuse = (context: Context, status: 400 | 429, code: string, message: string) =>
    context.json({ code, message }, status)

  return new Hono<{ Bindings: HttpBindings }>().get('/api/search/nip/:nip', (context) => {
    if (!isLocal(backend)) throw new Refusal(404, 'not_found', 'Not found')
    const { nip } = context.req.param()
    backend.log('warning', 'The register of VAT payers is a stand-in: VAT_REGISTER_URL is not set')
    if (!mayAsk(clientAddress(backend.settings, context.req.raw.headers, context.env)))
      return refuse(context, 429, 'WL-191', 'Przekroczono dzienny limit zapytań.')
    const date = context.req.query('date') ?? ''
    if (!DAY.test(date)) return refuse(context, 400, 'WL-102', "Pole 'data' ma zły format.")
    if (date > today()) return refuse(context, 400, 'WL-103', 'Data nie może być późniejsza od bieżącej.')
    if (!isValidNip(nip)) return refuse(context, 400, 'WL-115', 'Nieprawidłowy NIP.')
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
