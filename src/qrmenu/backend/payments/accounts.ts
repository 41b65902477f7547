import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { readSecret } from '#backend/secrets/secrets'
import type { PaymentProvider } from '../../serverFunctions'
import type { Account } from './provider'

const columns: Record<PaymentProvider, string> = {
  montonio: 'montonio_access_key as id, montonio_secret_key as secret, montonio_test_mode as "isTest"',
  autopay: 'autopay_service_id as id, autopay_shared_key as secret, autopay_test_mode as "isTest"',
}

/** The account of the restaurant that an order was made in; nothing while its keys are missing. */
export async function accountFor(backend: Backend, provider: PaymentProvider, order: string): Promise<Account | null> {
  const [found] = await asService(backend)<Account>(
    `select ${columns[provider]} from qr_menu_configs menu
     join pos_orders bill on bill.branch_id = menu.branch_id join qr_menu_orders on order_id = bill.id
     where bill.id = access.as_uuid($1)`,
    [order],
  )
  const secret = found?.id ? await readSecret(backend, found.secret) : null
  return secret ? { ...found!, secret } : null
}
