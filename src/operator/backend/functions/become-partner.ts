/*
 * Makes a partner of the calling account. The account is looked up and checked first, then the
 * submitted wish, and only when both pass does `becomePartner` get them.
 */
import { asService, findAccount, isShared } from '#backend/auth/accounts'
import { becomePartner, cleanWish } from '#backend/auth/partners'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'

type Call = ServerFunctions['become-partner']

/** The account is there and its address is confirmed: no second sign-up is needed. */
export default serverFunction<Call['body'], Call['result']>(async (body, { backend, requireAccount }) => {
  const run = asService(backend)
  const account = await findAccount(run, { id: requireAccount() })
  // A missing account ends here too, as the optional chain then gives undefined. Line by line the
  // code below relies on `refuse` not returning: it uses `account.id` unchecked.
  if (!account?.email_confirmed_at || isShared(backend, account.email))
    refuse('Zostań partnerem z własnym kontem i potwierdzonym adresem e-mail')
  const wish = cleanWish(body)
  if (!wish?.contact_name) refuse('Podaj imię i nazwisko')
  await becomePartner(run, account.id, wish)
  return { success: true }
})
