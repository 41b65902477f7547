import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { PaymentProvider } from '../../serverFunctions'
import type { Notice } from './provider'

/** Keeps what a provider has told of an order's payment; a payment under way is no news. */
export async function settle(backend: Backend, provider: PaymentProvider, order: string, told: Notice): Promise<void> {
  if (told.outcome === null) return
  await asService(backend)('select settle_qr_payment($1, $2, $3, $4, $5)', [
    order,
    provider,
    told.outcome,
    told.amount,
    told.reference,
  ])
}
