import { asService, changePassword, findAccount, isShared, signOutEverywhere } from '#backend/auth/accounts'
import { forgetTries, mayTry } from '#backend/auth/limits'
import { isPassword } from '#backend/auth/secrets'
import { refuse, serverActions } from '#backend/functions/serverFunction'

const passwordDays = 30

export default serverActions<'manage-password'>({
  async check_password_expiry(_, { backend, requireAccount }) {
    const account = await findAccount(asService(backend), { id: requireAccount() })
    // nobody may change the password of a till that several people use, and another service keeps its own rules
    if (!account?.password_hash || account.app_metadata.provider !== 'email' || isShared(backend, account.email))
      return { password_change_required: false, days_until_expiry: passwordDays }
    const [age] = await asService(backend)<{ days: number }>(
      `select floor(extract(epoch from now() - password_changed_at) / 86400)::int as days
       from auth.users where id = $1`,
      [account.id],
    )
    const left = passwordDays - age!.days
    return { password_change_required: left <= 0, days_until_expiry: Math.max(left, 0) }
  },

  async verify_current_password({ currentPassword }, { backend, requireAccount }) {
    const uid = requireAccount()
    const tries = `current password of ${uid}`
    if (!(await mayTry(backend, [tries, 10, 10])))
      return { success: false, error: 'Zbyt wiele prób. Odczekaj kilka minut i spróbuj ponownie.' }
    const account = await findAccount(asService(backend), { id: uid })
    if (!(await isPassword(String(currentPassword).slice(0, 501), account?.password_hash)))
      return { success: false, error: 'Obecne hasło jest nieprawidłowe' }
    await forgetTries(backend, tries)
    return { success: true }
  },

  /**
   * The old password is not asked for. So it takes a session that has passed the e-mailed code, or one that a fresh
   * recovery link has opened; whoever knows only the password cannot shut its owner out.
   */
  async change_password({ newPassword }, { backend, caller, requireAccount }) {
    const uid = requireAccount()
    const [session] = await asService(backend)<{ recovering: boolean; passed: boolean }>(
      `select opened_by = 'recovery' and created_at > now() - interval '1 hour' as recovering,
         coalesce(code_passed_at > now() - interval '36 hours', false) as passed
       from auth.sessions where id = $1 and user_id = $2 and ended_at is null`,
      [caller.sid, uid],
    )
    if (!session?.recovering && !session?.passed) refuse('Potwierdź najpierw logowanie kodem z wiadomości e-mail', 403)
    // whoever stands at a shared till would lock all others out
    const account = await findAccount(asService(backend), { id: uid })
    if (!account || isShared(backend, account.email)) refuse('Hasła wspólnego konta nie można tu zmienić', 403)
    const error = await changePassword(backend, uid, String(newPassword))
    if (error) return { success: false, error }
    // a password that was forgotten may have been stolen; at the monthly change, sales on other tills go on
    if (session.recovering) await signOutEverywhere(backend, uid, caller.sid)
    // whoever knew the old password may have used up the codes
    await forgetTries(backend, `codes for ${uid}`, `typed codes of ${uid}`, `current password of ${uid}`)
    return { success: true }
  },
})
