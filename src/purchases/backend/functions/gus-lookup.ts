/*
 * Lets a signed-in user look up a company by NIP, returning flat fields for a form, or success
 * false with the problem in words.
 */
import { serverActions } from '#backend/functions/serverFunction'
import { askRegister } from '../register'

export default serverActions<'gus-lookup'>({
  async fetch_data({ nip }, { backend, requireUser }) {
    await requireUser()
    const found = await askRegister(backend, nip)
    if ('problem' in found) return { success: false, error: found.problem }
    const { name, address, city, postalCode, regon } = found.company
    return { success: true, company_name: name, address, city, postal_code: postalCode, regon }
  },
})
