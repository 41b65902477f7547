import { asService, cleanEmail, findAccount, isShared } from '#backend/auth/accounts'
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
    await countTry(backend, [`new addresses of ${uid}`, 10, 60], [`e-mail to ${email}`, 6, 60])
    // whether somebody else has the address already shows only to whoever reads its letters
    await mailEmailChange(backend, uid, email)
    return { message: 'Link weryfikacyjny został wysłany na nowy adres email' }
  },
})
