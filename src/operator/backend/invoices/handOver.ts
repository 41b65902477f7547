import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { DatabaseError } from '#backend/database/database'
import { readSaasInvoice } from './files'
import { asSalesInvoice } from './saasInvoice'

/** Gives an invoice to KSeF through the operator's own company. Says why that cannot be; else it is on its way. */
export async function handOver(backend: Backend, id: string): Promise<string | null> {
  const run = asService(backend)
  const { invoice, items } = asSalesInvoice((await readSaasInvoice(run, id))!)
  try {
    await run('select access.copy_to_own_books($1, $2, $3)', [id, invoice, items])
    return null
  } catch (error) {
    if (!(error instanceof DatabaseError)) throw error
    await run(
      `update saas_invoices set ksef_status = 'error', ksef_note = $2, ksef_at = null where id = $1 and status <> 'cancelled'`,
      [id, error.message],
    )
    return error.message
  }
}
