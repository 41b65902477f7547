/*
 * Finds the keys with which a restaurant takes online payments, either by an order already made or
 * by a branch that takes payments now. Both lookups pass a subquery for the branch to one shared
 * read, which picks the provider's columns and then has the stored secret read.
 */
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { readSecret } from '#backend/secrets/secrets'
import type { PaymentProvider } from '../../serverFunctions'
import type { Account } from './provider'

/**
 * The aliases give both providers' columns the names of Account; "isTest" is quoted because
 * Postgres folds unquoted names to lower case.
 */
const columns: Record<PaymentProvider, string> = {
  montonio: 'montonio_access_key as id, montonio_secret_key as secret, montonio_test_mode as "isTest"',
  autopay: 'autopay_service_id as id, autopay_shared_key as secret, autopay_test_mode as "isTest"',
}

async function read(backend: Backend, provider: PaymentProvider, where: string, id: string): Promise<Account | null> {
  const [found] = await asService(backend)<Account>(
    `select ${columns[provider]} from qr_menu_configs menu where branch_id = (${where})`,
    [id],
  )
  // Without an id no secret is asked for. A missing row, id or secret all end as null, so callers
  // have one case to test.
  const secret = found?.id ? await readSecret(backend, found.secret) : null
  return secret ? { ...found!, secret } : null
}

/** The account of the restaurant that an order was made in; nothing while its keys are missing. */
export const accountFor = (backend: Backend, provider: PaymentProvider, order: string) =>
  read(
    backend,
    provider,
    `select branch_id from pos_orders join qr_menu_orders on order_id = id where id = access.as_uuid($1)`,
    order,
  )

/** The account into which guests of a branch pay now. */
export const accountOfBranch = (backend: Backend, provider: PaymentProvider, branch: string) =>
  read(
    backend,
    provider,
    `select branch_id from qr_menu_configs
     where branch_id = access.as_uuid($1) and is_active and payment_online_enabled and payment_provider = '${provider}'`,
    branch,
  )
