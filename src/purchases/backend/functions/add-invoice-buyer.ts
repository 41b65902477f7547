/*
 * Turns a NIP into a contractor that can stand as the buyer on an invoice. A contractor already
 * stored is returned at once; otherwise the company is fetched from the register and inserted, and
 * isNew tells the caller which of the two happened.
 */
import { DatabaseError, service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { askRegister } from '../register'

type Entry = ServerFunctions['add-invoice-buyer']
type Buyer = Entry['result']['buyer']

/** Whoever sells needs no right to contractors for it: what is stored comes from the register, not from the caller. */
export default serverFunction<Entry['body'], Entry['result']>(
  async ({ organizationId, nip }, { backend, run, requireUser }) => {
    // Both checks come before anything else because the statements on contractors run as service
    // and not as the caller.
    await requireUser()
    await run(`select access.require($1, 'pos', 'pos_can_access_sales')`, [organizationId])

    const find = async (digits: string) =>
      (
        await backend.database.run<Buyer>(
          service,
          `select id, company_name, nip from contractors where organization_id = $1 and nip = $2
           order by created_at limit 1`,
          [organizationId, digits],
        )
      )[0]
    // Compares digits only, so 542-201-18-56 finds a contractor stored as 5422011856.
    const known = await find(String(nip).replace(/\D/g, ''))
    if (known) return { buyer: known, isNew: false }

    const found = await askRegister(backend, nip)
    // Refusing ends the call here, which is why the company can be read below.
    if ('problem' in found)
      refuse(found.isClosed ? 'Rejestr firm odpowie dopiero jutro. Dziś dodaj firmę w „Kontrahentach”.' : found.problem)
    const { company } = found
    try {
      const [buyer] = await backend.database.run<Buyer>(
        service,
        `insert into contractors (organization_id, nip, company_name, address, city, postal_code, regon)
         values ($1, $2, $3, $4, $5, $6, $7) returning id, company_name, nip`,
        [organizationId, company.nip, company.name, company.address, company.city, company.postalCode, company.regon],
      )
      return { buyer: buyer!, isNew: true }
    } catch (error) {
      // somebody else has just added the company
      const added = error instanceof DatabaseError && error.code === '23P01' ? await find(company.nip) : null
      // 23P01 is PostgreSQL's exclusion violation. Any other error, or a conflict after which no
      // contractor is found, is thrown on unchanged.
      if (!added) throw error
      return { buyer: added, isNew: false }
    }
  },
)
