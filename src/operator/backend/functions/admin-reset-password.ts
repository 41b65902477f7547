/*
 * Helps somebody back into his account at the operator's hand, with a mailed link or with a new
 * password that the operator passes on. Both actions check the operator, find the account and
 * refuse shared ones before they change or send anything, and log the deed last.
 */
import {
  asService,
  cleanEmail,
  findAccount,
  isShared,
  replacePassword,
  signOutEverywhere,
} from '#backend/auth/accounts'
import { mailRecovery } from '#backend/auth/links'
import { refuse, serverActions } from '#backend/functions/serverFunction'
import { makeTerminalPassword } from '@/pos/catalog/backend/terminalAccounts'
import { requireOperator } from '#backend/functions/requireOperator'
import { logAccountDeed } from '../logAccountDeed'

export default serverActions<'admin-reset-password'>({
  async send_reset_email({ email }, context) {
    const { backend } = context
    const operator = await requireOperator(context)
    const account = await findAccount(asService(backend), { email: cleanEmail(email) })
    if (!account) return refuse('Tego konta już nie ma', 404)
    if (isShared(backend, account.email))
      refuse('Nikt nie czyta poczty tego terminala. Nadaj mu nowe hasło w jego lokalu.')
    await mailRecovery(backend, account.email)
    await logAccountDeed(context, `a link for a new password sent to ${account.email}`, account.id, operator)
    return {}
  },

  async generate_new_password({ userId, email }, context) {
    const { backend } = context
    const operator = await requireOperator(context)
    const account = await findAccount(asService(backend), { id: userId })
    // Compares with the address on the operator's screen, which may be out of date. A missing
    // account ends here too, as its address is undefined.
    if (account?.email !== cleanEmail(email)) return refuse('To konto ma już inny adres. Odśwież stronę.', 409)
    // its tills would all stop at once
    if (isShared(backend, account.email)) refuse('Hasło terminala zmienia się w ustawieniach jego lokalu')
    const newPassword = makeTerminalPassword()
    await replacePassword(backend, userId, newPassword)
    // After the new password: the other way round, somebody could sign in again with the old one
    // in between.
    await signOutEverywhere(backend, userId)
    await logAccountDeed(context, `a new password made for ${account.email}`, userId, operator)
    return { newPassword }
  },
})
