import { isPasswordValid } from '@/auth/passwordRules'
import { isValidNip } from '@/core/nip'
import type { Backend } from '../backend'
import { type Run, service } from '../database/database'
import { type Language, writeLetter } from '../mail/letter'
import { confirmedOrOnItsWay, sendMail } from '../mail/mail'
import { Refusal } from '../refusal'
import { addAccount, asService, cleanEmail, findAccount, isShared } from './accounts'
import { letter } from './letters'
import { createLink, removeUnconfirmed } from './links'
import { becomePartner, cleanWish, isPartner, type PartnerWish } from './partners'
import { redirectTo } from './redirects'
import { hashPassword, isPassword } from './secrets'

const metadataFields = [
  'full_name',
  'phone',
  'nip',
  'organization_name',
  'regon',
  'address',
  'city',
  'postal_code',
  'referral_code',
  'plan',
]

/** Of what somebody tells with a new account, what the product keeps. */
export function cleanMetadata(told: unknown): Record<string, string> {
  const given = typeof told === 'object' && told !== null ? (told as Record<string, unknown>) : {}
  const texts = metadataFields.flatMap((field) => {
    const value = given[field]
    return typeof value === 'string' && value.trim() ? [[field, value.trim().slice(0, 300)] as const] : []
  })
  return Object.fromEntries(texts)
}

interface SignUp {
  email: unknown
  password: unknown
  metadata: unknown
  /** what somebody tells who wants to be a partner and has no company here */
  partner: unknown
  redirectTo: unknown
  language: Language
  browser: string | null
}

/**
 * Makes an account that waits for its confirmation. Whoever has one already gets an e-mail that says so. Nothing of the
 * account is answered, so nobody learns here who uses the product.
 */
export async function signUp(backend: Backend, told: SignUp): Promise<void> {
  const email = cleanEmail(told.email)
  if (isShared(backend, email)) throw new Refusal(400, 'email_address_invalid', 'Podaj własny adres e-mail')
  const metadata = cleanMetadata(told.metadata)
  // a company whose number nobody has cannot send its invoices
  if (metadata.nip && !isValidNip(metadata.nip))
    throw new Refusal(422, 'nip_invalid', 'Podaj prawidłowy NIP (10 cyfr, poprawna suma kontrolna)')
  const password = typeof told.password === 'string' ? told.password : ''
  // partners have no company here and a shorter rule
  const strong = metadata.organization_name ? isPasswordValid(password) : password.length >= 8
  if (!strong || password.length > 500)
    throw new Refusal(422, 'weak_password', 'Hasło nie spełnia wymagań bezpieczeństwa')

  const passwordHash = await hashPassword(password)
  const target = redirectTo(backend, told.redirectTo, '/dashboard')
  const { kind, address } = await enter(backend, {
    email,
    password,
    passwordHash,
    metadata,
    partner: cleanWish(told.partner),
    target,
    browser: told.browser,
  })
  const text = writeLetter(letter(kind, told.language, { address }))
  try {
    await confirmedOrOnItsWay(backend, sendMail(backend, { to: email, ...text }, { isUrgent: true }))
  } catch (error) {
    backend.log('error', `The e-mail of a sign-up was not sent: ${(error as Error).message}`)
    throw new Refusal(503, 'email_not_sent', 'Nie udało się wysłać wiadomości e-mail. Spróbuj ponownie za chwilę.')
  }
}

interface Entry {
  email: string
  password: string
  passwordHash: string
  metadata: Record<string, string>
  partner: PartnerWish | null
  target: string
  browser: string | null
}

interface Answer {
  kind: 'confirmation' | 'company' | 'partner' | 'alreadyRegistered'
  address: string
}

/** Says the account's id, or null when it was confirmed or replaced meanwhile. */
async function tellAnew(run: Run, id: string, metadata: Record<string, string>): Promise<string | null> {
  // a browser gives the code of the partner who brought him only once
  const [known] = await run<{ id: string }>(
    `update auth.users set updated_at = now(), user_metadata =
       jsonb_strip_nulls(jsonb_build_object('referral_code', user_metadata -> 'referral_code')) || $2::jsonb
     where id = $1 and email_confirmed_at is null returning id`,
    [id, metadata],
  )
  if (!known) return null
  await run('update public.profiles set full_name = $2, phone = $3 where id = $1', [
    id,
    metadata.full_name ?? null,
    metadata.phone ?? null,
  ])
  return id
}

async function enter(backend: Backend, entry: Entry): Promise<Answer> {
  const { email, password, passwordHash, metadata, partner, target, browser } = entry
  const present = await findAccount(asService(backend), { email })
  // the same person again, perhaps by a second press of the button, keeps the account and the links already sent
  const isSame = await isPassword(password, present?.password_hash)
  if (present?.email_confirmed_at) {
    const run = asService(backend)
    const link = { account: present.id, purpose: 'signup', redirectTo: target } as const
    // he has an account as a guest of restaurants, and now one of his own
    if (metadata.organization_name && 'guest' in present.app_metadata)
      return { kind: 'company', address: await createLink(backend, run, { ...link, company: metadata }) }
    if (!partner || (await isPartner(run, present.id)))
      return { kind: 'alreadyRegistered', address: `${backend.settings.publicUrl}/auth` }
    return { kind: 'partner', address: await createLink(backend, run, { ...link, partner }) }
  }

  const made = await backend.database.transaction(service, async (run): Promise<Answer | null> => {
    if (present && !isSame) await removeUnconfirmed(run, present.id)
    const id =
      present && isSame
        ? await tellAnew(run, present.id, metadata)
        : await addAccount(run, {
            email,
            passwordHash,
            confirmed: false,
            fullName: metadata.full_name,
            phone: metadata.phone,
            metadata,
          })
    // the account has just changed: look again
    if (!id) return null
    if (partner) await becomePartner(run, id, partner)
    const address = await createLink(backend, run, { account: id, purpose: 'signup', redirectTo: target, browser })
    return { kind: 'confirmation', address }
  })
  return made ?? enter(backend, entry)
}
