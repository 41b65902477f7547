import type { Session } from '@/core/client/session'
import type { Backend } from '../backend'
import { type Run, service } from '../database/database'
import { languageOf, writeLetter } from '../mail/letter'
import { confirmedOrOnItsWay, sendMail } from '../mail/mail'
import { type Account, asService, changeEmail, findAccount, isShared } from './accounts'
import { letter } from './letters'
import { isGuestNoMore, markGuest } from './guests'
import { becomePartner, type PartnerWish } from './partners'
import { redirectTo } from './redirects'
import { digest, randomToken } from './secrets'
import { openSession } from './sessions'

type Purpose = 'signup' | 'recovery' | 'email'

const hours: Record<Purpose, number> = { signup: 3, recovery: 1, email: 3 }
const letterOf = { signup: 'confirmation', recovery: 'recovery', email: 'newEmail' } as const

interface Link {
  account: string
  purpose: Purpose
  redirectTo: string
  /** the new address, when that is what the link is about */
  email?: string
  partner?: PartnerWish
  company?: Record<string, string>
  /** the key of the browser that asked for it */
  browser?: string | null
}

/** Makes the address for an e-mail; it works once. */
export async function createLink(backend: Backend, run: Run, link: Link): Promise<string> {
  const token = randomToken()
  await run(
    `insert into auth.links (hash, user_id, purpose, email, redirect_to, partner, company, browser, expires_at)
     values ($1, $2, $3, $4, $5, $6, $7, $8, now() + make_interval(hours => $9))`,
    [
      digest(token),
      link.account,
      link.purpose,
      link.email ?? null,
      link.redirectTo,
      link.partner ?? null,
      link.company ?? null,
      link.browser ? digest(link.browser) : null,
      hours[link.purpose],
    ],
  )
  return `${backend.settings.publicUrl}/auth/v1/token/link?key=${token}`
}

interface Wish {
  redirectTo?: unknown
  /** for somebody who has not chosen one yet */
  language?: unknown
  browser?: string | null
  /** nobody hears whether it was sent */
  isUnheard?: boolean
}

/** Sends the link for a new password; whoever has not confirmed the address yet gets the link for that. */
export async function mailRecovery(backend: Backend, email: string, wish: Wish = {}): Promise<void> {
  const account = await findAccount(asService(backend), { email })
  if (account?.email_confirmed_at) await mailLink(backend, account, 'recovery', wish)
  else await mailConfirmation(backend, email, { language: wish.language, isUnheard: wish.isUnheard })
}

/** Sends the link that confirms the address once more, if that is still owed. */
export async function mailConfirmation(backend: Backend, email: string, wish: Wish = {}): Promise<void> {
  const account = await findAccount(asService(backend), { email })
  if (account && !account.email_confirmed_at) await mailLink(backend, account, 'signup', wish)
}

/** Sends a link to the new address; the account has it once the link is opened. */
export async function mailEmailChange(backend: Backend, id: string, email: string): Promise<void> {
  const account = await findAccount(asService(backend), { id })
  if (account) await mailLink(backend, account, 'email', {}, email)
}

async function mailLink(backend: Backend, account: Account, purpose: Purpose, wish: Wish, email = account.email) {
  // nobody reads the e-mails of a shared till
  if (isShared(backend, account.email) || isShared(backend, email)) return
  const target = redirectTo(backend, wish.redirectTo, purpose === 'recovery' ? '/reset-password' : '/dashboard')
  const link = { account: account.id, purpose, redirectTo: target, email, browser: wish.browser }
  const address = await createLink(backend, asService(backend), link)
  const language = account.language ?? languageOf(wish.language)
  const text = writeLetter(letter(letterOf[purpose], language, { address }))
  const sending = sendMail(backend, { to: email, ...text }, { isUrgent: true, isOnlyChance: wish.isUnheard })
  await confirmedOrOnItsWay(backend, sending)
}

type Opened =
  | { outcome: 'signed in'; session: Session; purpose: Purpose; redirectTo: string }
  | { outcome: 'address changed' }
  | { outcome: 'no longer good' }

interface Used {
  account: Account
  purpose: Purpose
  email: string
  redirect_to: string
  partner: PartnerWish | null
  company: Record<string, string> | null
  /** where the account was made that the link has just confirmed */
  browser: string | null
}

/** Does what the link is for. */
export async function openLink(backend: Backend, token: string): Promise<Opened> {
  // in one transaction: a link that could not do its work is still good
  const link = await backend.database.transaction(service, async (run): Promise<Used | null> => {
    const [used] = await run<Omit<Used, 'account'> & { user_id: string }>(
      `delete from auth.links where hash = $1 and expires_at > now()
       returning user_id, purpose, email, redirect_to, partner, company, browser`,
      [digest(token)],
    )
    const account = used && (await findAccount(run, { id: used.user_id }))
    if (!account || account.banned) return null
    const isFirst = used.purpose !== 'email' && (await confirmAccount(run, account, used.redirect_to))
    if (used.partner) await becomePartner(run, account.id, used.partner)
    if (used.company && (await isGuestNoMore(run, account.id))) await openCompany(run, account.id, used.company)
    return { ...used, account, browser: isFirst ? used.browser : null }
  })
  if (!link) return { outcome: 'no longer good' }
  const { account, purpose } = link
  if (purpose === 'email')
    return { outcome: (await changeEmail(backend, account.id, link.email)) ? 'address changed' : 'no longer good' }
  const openedBy = purpose === 'recovery' ? 'recovery' : 'link'
  const session = await openSession(backend, account, openedBy, null, link.browser)
  return { outcome: 'signed in', session, purpose, redirectTo: link.redirect_to }
}

async function openCompany(run: Run, owner: string, told: Account['user_metadata']): Promise<void> {
  await run('select open_organization($1, $2), access.tell_of_company($1, $2)', [owner, told])
}

/**
 * Marks the address as its owner's. Only now does the company that was told with the sign-up get its organisation, and
 * the partner who brought it is credited. Says whether it was not confirmed before.
 */
export async function confirmAccount(run: Run, { id, user_metadata }: Account, target: string): Promise<boolean> {
  const [first] = await run(
    `update auth.users set email_confirmed_at = now(), updated_at = now()
     where id = $1 and email_confirmed_at is null returning id`,
    [id],
  )
  if (!first) return false
  if (user_metadata.organization_name?.trim()) await openCompany(run, id, user_metadata)
  else await markGuest(run, id, target)
  return true
}

/** Removes accounts whose address was not confirmed in time, or one of them at once. */
export async function removeUnconfirmed(run: Run, id: string | null = null): Promise<number> {
  const gone = await run(
    `delete from auth.users where email_confirmed_at is null
     and case when $1::uuid is null then created_at < now() - interval '3 hours' else id = $1 end returning id`,
    [id],
  )
  return gone.length
}
