import { asService, findAccount } from '#backend/auth/accounts'
import { mayTry } from '#backend/auth/limits'
import { networkOf } from '#backend/functions/address'
import { serverFunction } from '#backend/functions/serverFunction'

/**
 * Tells the operator of a new customer at once, not only when he has confirmed his address. Anybody can call this: it says
 * nothing but what the sign-up has told, and that once.
 */
export default serverFunction<{ email: string }, { success: boolean }>(
  async ({ email: told }, { backend, request }) => {
    const email = String(told).trim().toLowerCase()
    const run = asService(backend)
    const allowed = await mayTry(backend, [`news from ${networkOf(request.address)}`, 10, 60])
    const account = allowed ? await findAccount(run, { email }) : null
    if (account?.user_metadata.organization_name && !account.email_confirmed_at)
      await run('select access.tell_of_company($1, $2)', [account.id, account.user_metadata])
    return { success: true }
  },
)
