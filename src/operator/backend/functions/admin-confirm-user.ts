/*
 * Lets the operator confirm the address of an account by hand. The operator is checked first, then
 * the account is found and confirmed in one transaction. The transaction hands out the address for
 * the log.
 */
import { findAccount } from '#backend/auth/accounts'
import { confirmAccount } from '#backend/auth/links'
import { service } from '#backend/database/database'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { requireOperator } from '#backend/functions/requireOperator'
import { logAccountDeed } from '../logAccountDeed'

type Entry = ServerFunctions['admin-confirm-user']

/** In place of the link in the letter that never came. */
export default serverFunction<Entry['body'], Entry['result']>(async ({ userId }, context) => {
  const { backend } = context
  const operator = await requireOperator(context)
  const email = await backend.database.transaction(service, async (run) => {
    const account = await findAccount(run, { id: userId })
    if (!account) return refuse('Tego konta już nie ma', 404)
    await confirmAccount(run, account, `${backend.settings.publicUrl}/dashboard`)
    return account.email
  })
  // Stands after the transaction, so a confirmation that failed or was refused is not logged as
  // done.
  await logAccountDeed(context, `the address of ${email} confirmed`, userId, operator)
  return {}
})
