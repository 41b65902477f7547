/*
 * Changes the e-mail address of an account in two ways: the owner is sent a letter with a link to
 * the new address, while somebody who governs the account sets it at once. Both turn away shared
 * accounts and those whose provider is google, and both count the try before they send or write
 * anything. The code after each refuse reads account as present, so refuse must throw and not
 * return.
 */
import { asService, changeEmail, cleanEmail, findAccount, isShared, signOutEverywhere } from '#backend/auth/accounts'
import { countTry } from '#backend/auth/limits'
import { mailEmailChange } from '#backend/auth/links'
import { refuse, serverActions } from '#backend/functions/serverFunction'

export default serverActions<'change-email'>({
  async change_own_email({ newEmail }, { backend, requireUser }) {
    const uid = await requireUser()
    const email = cleanEmail(newEmail)
    const account = await findAccount(asService(backend), { id: uid })
    if (!account || isShared(backend, account.email) || account.app_metadata.provider === 'google')
      refuse('Adresu tego konta nie można tu zmienić', 403)
    if (isShared(backend, email)) refuse('Podaj własny adres e-mail')
    if (email === account.email.toLowerCase()) return { error: 'Nowy email jest taki sam jak obecny' }
    // Counted under two keys, the asking user and the address written to, so several users who
    // name one address share its second count.
    await countTry(backend, [`new addresses of ${uid}`, 10, 60], [`e-mail to ${email}`, 6, 60])
    // whether somebody else has the address already shows only to whoever reads its letters
    await mailEmailChange(backend, uid, email)
    return { message: 'Link weryfikacyjny został wysłany na nowy adres email' }
  },
  async admin_change_email({ newEmail, targetUserId }, { backend, caller, run, requireUser }) {
    const uid = await requireUser()
    const [asked] = await run<{ governs: boolean }>('select access.governs_account($1) as governs', [targetUserId])
    // An account the caller does not govern becomes null here and gets the same 403 as one that
    // does not exist.
    const account = asked!.governs ? await findAccount(asService(backend), { id: targetUserId }) : null
    if (!account || isShared(backend, account.email) || account.app_metadata.provider === 'google')
      refuse('Adresu tego konta nie możesz zmienić. Pracownik może to zrobić w swoich ustawieniach.', 403)
    const email = cleanEmail(newEmail)
    if (email === account.email.toLowerCase()) refuse('Nowy email jest taki sam jak obecny')
    await countTry(backend, [`addresses set by ${uid}`, 60, 60])
    if (!(await changeEmail(backend, account.id, email))) refuse('Ten adres e-mail ma już inne konto')
    // whoever read the former address has no part in the account any more
    await signOutEverywhere(backend, account.id, caller.sid)
    return { message: 'Email został zmieniony' }
  },
})
