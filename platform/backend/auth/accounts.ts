import { isPasswordValid } from '@/auth/passwordRules'
import type { User } from '@/core/client/session'
import { DEMO_ACCOUNT_EMAIL, TERMINAL_EMAIL_SUFFIX } from '@/core/deployment'
import type { Backend } from '../backend'
import { DatabaseError, type Run, service } from '../database/database'
import type { Language } from '../mail/letter'
import { Refusal } from '../refusal'
import { hashPassword, isPassword } from './secrets'
import { endedSessionsOf } from './tokens'

/** An account as the sign-in service keeps it, with the language in which its owner reads. */
export interface Account extends User {
  password_hash: string | null
  email_confirmed_at: string | null
  banned: boolean
  language: Language | null
}

export const accountColumns = `account.id, account.email, password_hash, email_confirmed_at, app_metadata,
  user_metadata, coalesce(banned_until > now(), false) as banned,
  (select preferred_language from public.profiles where id = account.id) as language`

/** What the application is told of a user. */
export const publicUser = ({ id, email, app_metadata, user_metadata }: User): User => ({
  id,
  email,
  app_metadata,
  user_metadata,
})

const address = /^[^\s@<>()[\]\\,;:"]+@[^\s@<>()[\]\\,;:"]+\.[^\s@<>()[\]\\,;:"]+$/

/** The length comes first: over a long text the pattern takes minutes. */
export const isEmail = (text: string): boolean => text.length <= 254 && address.test(text)

/** The form in which addresses are kept; what is no address is refused. */
export function cleanEmail(email: unknown): string {
  const clean = typeof email === 'string' ? email.trim().toLowerCase() : ''
  if (!isEmail(clean)) throw new Refusal(400, 'email_address_invalid', 'Podaj prawidłowy adres e-mail')
  return clean
}

const settingOf = (backend: Backend, name: string, usual: string) => (backend.settings.get(name) ?? usual).toLowerCase()

/** The address ending of shared tills; nobody reads e-mails there. */
export const terminalSuffix = (backend: Backend) => settingOf(backend, 'TERMINAL_EMAIL_SUFFIX', TERMINAL_EMAIL_SUFFIX)

/** Shared tills and the demo account get no e-mailed codes and keep their passwords. */
export const isShared = (backend: Backend, email: string) =>
  email.endsWith(terminalSuffix(backend)) || email === settingOf(backend, 'DEMO_ACCOUNT_EMAIL', DEMO_ACCOUNT_EMAIL)

/** Whom the operator names in a setting; nobody, when it is empty. */
export const namedAddresses = (backend: Backend, name: string): string[] =>
  settingOf(backend, name, '')
    .split(/[\s,;]+/)
    .filter(Boolean)

/** Statements of the sign-in service itself, which nobody's rights bound. */
export const asService =
  (backend: Backend): Run =>
  (sql, values) =>
    backend.database.run(service, sql, values)

export async function findAccount(run: Run, by: { id: string } | { email: string }): Promise<Account | null> {
  const [found] =
    'id' in by
      ? await run<Account>(`select ${accountColumns} from auth.users account where id = $1`, [by.id])
      : await run<Account>(`select ${accountColumns} from auth.users account where lower(email) = $1`, [by.email])
  return found ?? null
}

interface NewAccount {
  email: string
  /** by hashPassword; none for somebody who signs in through another service */
  passwordHash: string | null
  /** false: the owner confirms the address by a link first */
  confirmed: boolean
  fullName?: string | null
  phone?: string | null
  organizationId?: string | null
  isTerminal?: boolean
  provider?: string
  metadata?: Record<string, string>
}

/** Adds an account with its profile and says its id, or null when the address has an account already. */
export async function addAccount(run: Run, account: NewAccount): Promise<string | null> {
  const [made] = await run<{ id: string }>(
    `insert into auth.users (email, password_hash, email_confirmed_at, app_metadata, user_metadata)
     values ($1, $2, case when $3 then now() end, $4, $5)
     on conflict ((lower(email))) do nothing returning id`,
    [
      account.email,
      account.passwordHash,
      account.confirmed,
      { provider: account.provider ?? 'email' },
      account.metadata ?? {},
    ],
  )
  if (!made) return null
  await run('insert into staff.people (id, email, full_name, phone, organization_id) values ($1, $2, $3, $4, $5)', [
    made.id,
    account.email,
    account.fullName || null,
    account.phone || null,
    account.organizationId ?? null,
  ])
  if (account.isTerminal)
    await run('insert into staff.employments (user_id, organization_id, is_pos_terminal) values ($1, $2, true)', [
      made.id,
      account.organizationId!,
    ])
  return made.id
}

const passwordsRemembered = 6

/** Whether the password meets the rules for new ones. */
export const isGoodPassword = (password: unknown): password is string =>
  typeof password === 'string' && password.length <= 500 && isPasswordValid(password)

/** Gives the account a new password; says in the user's words why not. */
export async function changePassword(backend: Backend, id: string, password: string): Promise<string | null> {
  if (!isGoodPassword(password)) return 'Hasło nie spełnia wymagań bezpieczeństwa'
  const earlier = await backend.database.run<{ password_hash: string }>(
    service,
    `select password_hash from auth.users where id = $1 and password_hash is not null
     union all
     (select password_hash from auth.former_passwords where user_id = $1 order by replaced_at desc limit $2)`,
    [id, passwordsRemembered - 1],
  )
  const again = await Promise.all(earlier.map(({ password_hash }) => isPassword(password, password_hash)))
  if (again.includes(true)) return `Nie możesz użyć żadnego z ostatnich ${passwordsRemembered} haseł`
  await replacePassword(backend, id, password)
  return null
}

/** The same without any question; for passwords that the backend makes itself. */
export async function replacePassword(backend: Backend, id: string, password: string): Promise<void> {
  const hash = await hashPassword(password)
  await backend.database.transaction(service, async (run) => {
    await run(
      `insert into auth.former_passwords (user_id, password_hash)
       select id, password_hash from auth.users where id = $1 and password_hash is not null`,
      [id],
    )
    await run(
      'update auth.users set password_hash = $2, password_changed_at = now(), updated_at = now() where id = $1',
      [id, hash],
    )
    await run(
      `delete from auth.former_passwords where user_id = $1 and replaced_at not in (
         select replaced_at from auth.former_passwords where user_id = $1 order by replaced_at desc limit $2)`,
      [id, passwordsRemembered - 1],
    )
  })
}

/** Gives the account another address; false when somebody else has it. */
export async function changeEmail(backend: Backend, id: string, email: string): Promise<boolean> {
  if (isShared(backend, email)) return false
  try {
    await backend.database.transaction(service, async (run) => {
      await run('update auth.users set email = $2, updated_at = now() where id = $1', [id, email])
      await run('update public.profiles set email = $2 where id = $1', [id, email])
      // a link sent to the former address must not open the account any more
      await run('delete from auth.links where user_id = $1', [id])
    })
    return true
  } catch (error) {
    if (error instanceof DatabaseError && error.code === '23505') return false
    throw error
  }
}

/**
 * Signs the user out everywhere, but for one session, and trusts none of the known browsers any more: whoever got hold of
 * the password or of a device has to pass every step again.
 */
export async function signOutEverywhere(backend: Backend, id: string, except: string | null = null): Promise<void> {
  const ended = await backend.database.transaction(service, async (run) => {
    await run('delete from auth.trusted_browsers where user_id = $1', [id])
    await run(
      `delete from auth.known_browsers where user_id = $1
       and browser is distinct from (select browser from auth.sessions where id = $2)`,
      [id, except],
    )
    await run('delete from public.verified_sessions where user_id = $1', [id])
    await run('delete from auth.code_sessions where user_id = $1', [id])
    return run<{ id: string }>(
      `update auth.sessions set ended_at = coalesce(ended_at, now()), code_passed_at = null
       where user_id = $1 and id is distinct from $2 returning id`,
      [id, except],
    )
  })
  for (const session of ended) endedSessionsOf(backend).add(session.id)
}
