/*
 * Handles the second step of a sign-in: a known browser may skip the code, otherwise a code is
 * mailed and then typed in. Each way ends in pass, which stamps the caller's session. Codes are
 * kept one per session in auth.codes, while the limits on sending and typing are counted under
 * text keys, which must be spelled alike wherever they are counted and forgotten. The trust that
 * verify_code stores is what check_device looks for at a later sign-in.
 */
import { asService, findAccount } from '#backend/auth/accounts'
import { letter } from '#backend/auth/letters'
import { forgetTries, mayTry } from '#backend/auth/limits'
import { digest, randomCode, same, seal } from '#backend/auth/secrets'
import { type FunctionContext, refuse, serverActions } from '#backend/functions/serverFunction'
import { writeLetter } from '#backend/mail/letter'
import { isSurelyUnsent } from '#backend/mail/failures'
import { confirmedOrOnItsWay, sendMail } from '#backend/mail/mail'

const triesPerCode = 5
const longestTrustDays = 30

/** The sign-in session of the call owes no code any more. */
const pass = ({ backend, caller }: FunctionContext) =>
  asService(backend)('update auth.sessions set code_passed_at = now() where id = $1', [caller.sid])

/** Makes this the code of the sign-in. Answers how the one before it counts again. */
async function keepCode({ backend, caller }: FunctionContext, code: string): Promise<() => Promise<void>> {
  const run = asService(backend)
  // The session id goes into the seal, and only the sealed form is stored. verify_code has to seal
  // the typed code with the same parts to get an equal value.
  const hash = seal(backend, 'code', caller.sid!, code)
  const [former] = await run<{ hash: string; tries: number; sent_at: string }>(
    'select hash, tries, sent_at from auth.codes where session_id = $1',
    [caller.sid],
  )
  // A session has one row, so a new code replaces the old one and starts again with 0 tries and a
  // fresh sent_at.
  await run(
    `insert into auth.codes (session_id, hash) values ($1, $2)
     on conflict (session_id) do update set hash = excluded.hash, tries = 0, sent_at = now()`,
    [caller.sid, hash],
  )
  // The former row was read before the upsert overwrote it. Putting back its tries and sent_at as
  // well means that a failed letter gives neither extra guesses nor a longer life to the old code.
  return async () => {
    // a code that was asked for since stays
    if (former)
      await run('update auth.codes set hash = $3, tries = $4, sent_at = $5 where session_id = $1 and hash = $2', [
        caller.sid,
        hash,
        former.hash,
        former.tries,
        former.sent_at,
      ])
    else await run('delete from auth.codes where session_id = $1 and hash = $2', [caller.sid, hash])
  }
}

export default serverActions<'two-factor-auth'>({
  /**
   * A fingerprint alone is no proof: every telephone of one model has the same. The browser also has to be the one in
   * which the user asked for the trust.
   */
  async check_device({ deviceFingerprint }, context) {
    const uid = context.requireAccount()
    // The join compares the browser of the present session with the trusted one, so an equal
    // fingerprint from another browser finds no row. A session without a browser finds none
    // either, as null equals nothing in SQL.
    const [trusted] = await asService(context.backend)(
      `select known.expires_at from auth.trusted_browsers known
       join auth.sessions here on here.user_id = known.user_id and here.browser = known.browser
       where here.id = $1 and known.user_id = $2 and known.fingerprint = $3 and known.expires_at > now()`,
      [context.caller.sid, uid, digest(String(deviceFingerprint))],
    )
    if (trusted) await pass(context)
    return { trusted: trusted !== undefined }
  },

  async send_code(_, context) {
    const uid = context.requireAccount()
    const { backend, caller } = context
    // counted first, so that two calls at once send one e-mail
    const justSent = `code for ${caller.sid}`
    if (!(await mayTry(backend, [justSent, 1, 1])))
      refuse('Poczekaj chwilę. Wysłany wcześniej kod jest nadal ważny.', 429)
    // This limit belongs to the account and the one above to the session, so signing in anew does
    // not open a fresh allowance of codes.
    if (!(await mayTry(backend, [`codes for ${uid}`, 20, 60])))
      refuse('Wysłaliśmy już zbyt wiele kodów. Spróbuj ponownie za godzinę.', 429)

    const account = await findAccount(asService(backend), { id: uid })
    const code = randomCode()
    const text = writeLetter(letter('signInCode', account!.language ?? 'pl', { code }))
    // good before the letter is confirmed: it may be read long before that
    const takeBack = await keepCode(context, code)
    // The handler hangs on the sending itself, so it runs whenever that fails, even after the user
    // has been answered. The new code is taken back only if the letter surely did not leave;
    // otherwise it may still arrive and has to work. Forgetting justSent lets the user ask again
    // at once.
    const sending = sendMail(backend, { to: account!.email, ...text }, { isUrgent: true }).catch(async (error) => {
      if (isSurelyUnsent(error)) await takeBack()
      await forgetTries(backend, justSent)
      throw error
    })
    try {
      await confirmedOrOnItsWay(backend, sending)
    } catch (error) {
      backend.log('error', `A sign-in code was not sent: ${(error as Error).message}`)
      refuse('Nie udało się wysłać kodu weryfikacyjnego. Spróbuj ponownie.', 503)
    }
    return { success: true }
  },

  async verify_code({ code, deviceFingerprint, trustDevice, trustDays }, context) {
    const uid = context.requireAccount()
    const { backend, caller } = context
    const run = asService(backend)
    const failed = (error: string) => ({ verified: false, error })
    // Counted per account over a day, because the tries in auth.codes start at 0 with each new
    // code and would not bound the guesses by themselves.
    if (!(await mayTry(backend, [`typed codes of ${uid}`, 50, 24 * 60])))
      return failed('Zbyt wiele błędnych kodów. Spróbuj ponownie jutro albo ustaw nowe hasło.')

    // Counting and reading in one statement gives calls at the same moment different numbers. The
    // try is counted before the code is compared, and a code older than 30 minutes returns no row.
    const [sent] = await run<{ hash: string; tries: number }>(
      `update auth.codes set tries = tries + 1
       where session_id = $1 and sent_at > now() - interval '30 minutes' returning hash, tries`,
      [caller.sid],
    )
    if (!sent) return failed('Kod wygasł. Wyślij nowy kod.')
    // The count includes this try: the fifth returns 5 and is still compared, the sixth returns 6
    // and is refused even with the right code.
    if (sent.tries > triesPerCode) return failed('Zbyt wiele błędnych prób. Wyślij nowy kod.')
    if (!same(sent.hash, seal(backend, 'code', caller.sid!, String(code)))) return failed('Nieprawidłowy kod')

    // of two calls with the right code, one finds it
    const [used] = await run('delete from auth.codes where session_id = $1 and hash = $2 returning session_id', [
      caller.sid,
      sent.hash,
    ])
    if (!used) return failed('Kod został już użyty. Wyślij nowy kod.')
    await pass(context)
    await forgetTries(backend, `typed codes of ${uid}`, `code for ${caller.sid}`)
    // Text that is no number becomes 0, 7.9 becomes 7 and 45 becomes 30. A negative number stays
    // negative and is stopped by the test for days > 0 below.
    const days = Math.min(Math.trunc(Number(trustDays)) || 0, longestTrustDays)
    if (trustDevice === true && deviceFingerprint && days > 0)
      await run(
        `insert into auth.trusted_browsers (user_id, browser, fingerprint, expires_at)
         select user_id, browser, $2, now() + make_interval(days => $3)
         from auth.sessions where id = $1 and browser is not null
         on conflict (user_id, browser) do update
           set fingerprint = excluded.fingerprint, expires_at = excluded.expires_at`,
        [caller.sid, digest(String(deviceFingerprint)), days],
      )
    return { verified: true }
  },
})
