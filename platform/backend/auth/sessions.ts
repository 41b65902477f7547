import type { Session, User } from '@/core/client/session'
import type { Backend } from '../backend'
import { service } from '../database/database'
import { Refusal } from '../refusal'
import { type Account, accountColumns, asService, findAccount, isShared, publicUser } from './accounts'
import { digest, same, seal } from './secrets'
import { accessSeconds, endedSessionsOf, signAccessToken } from './tokens'

type Opening = Session['opened_by']

const ended = () => new Refusal(401, 'session_expired', 'The session has ended')

/**
 * A refresh token is made anew with every renewal and kept nowhere: it is the session, the number of the renewal and a
 * seal that only this server can set.
 */
const refreshToken = (backend: Backend, sid: string, generation: number) =>
  `${sid}.${generation}.${seal(backend, 'refresh', sid, generation)}`

function readRefreshToken(backend: Backend, token: unknown): { sid: string; generation: number } | null {
  const [sid = '', number = '', ...rest] = String(token).split('.')
  const generation = Number(number)
  return rest.length === 1 && same(refreshToken(backend, sid, generation), String(token)) ? { sid, generation } : null
}

async function sessionFor(
  backend: Backend,
  account: Account,
  told: { sid: string; generation: number; openedBy: Opening; isConfirmedHere?: boolean },
): Promise<Session> {
  const { sid, generation, openedBy } = told
  return {
    access_token: await signAccessToken(backend, account.id, sid, accessSeconds, generation),
    refresh_token: refreshToken(backend, sid, generation),
    token_type: 'bearer',
    expires_in: accessSeconds,
    expires_at: Math.floor(Date.now() / 1000) + accessSeconds,
    opened_by: openedBy,
    ...(told.isConfirmedHere && { confirmed_here: true }),
    user: publicUser(account),
  }
}

/**
 * Signs somebody in. The browser proves by a key of its own that it is the one in which steps of the sign-in were passed
 * before; tokens that travel in an address have no browser yet and get it with their first renewal.
 */
export async function openSession(
  backend: Backend,
  account: Account,
  openedBy: Opening,
  browser: string | null,
  signedUpIn: string | null = null,
): Promise<Session> {
  const sid = await backend.database.transaction(service, async (run) => {
    const [session] = await run<{ id: string }>(
      `insert into auth.sessions (user_id, opened_by, code_passed_at, signed_up_in)
       values ($1, $2, case when $3 then 'infinity'::timestamptz end, $4) returning id`,
      [account.id, openedBy, isShared(backend, account.email), signedUpIn],
    )
    await run('update auth.users set last_sign_in_at = now() where id = $1', [account.id])
    if (browser) await run('select auth.bind_browser($1, $2)', [session!.id, digest(browser)])
    return session!.id
  })
  return sessionFor(backend, account, { sid, generation: 1, openedBy })
}

interface Found {
  generation: number
  opened_by: Opening
  /** already has its browser */
  bound: boolean
  /** renewed before with the same token, by another tab or with an answer that was lost */
  repeated: boolean
  /** the link that has just opened the session was opened where the account was made */
  at_home: boolean
}

/** Several tabs may renew with the same token at once. */
const reuseAllowed = '2 minutes'

/** The page counts a day from each answer that says so, and has to ask for the code before the session is closed to it. */
const isNews = '1 hour'

export async function renewSession(backend: Backend, token: unknown, browser: string | null): Promise<Session> {
  const told = readRefreshToken(backend, token)
  if (!told) throw ended()
  const { sid } = told
  const [renewed] = await backend.database.run<{ generation: number }>(
    service,
    `update auth.sessions set generation = generation + 1, renewed_at = now(), has_arrived = false
     where id = $1 and generation = $2 and ended_at is null and renewed_at > now() - interval '60 days'
     returning generation`,
    [sid, told.generation],
  )
  const [found] = await backend.database.run<Account & Found>(
    service,
    `select ${accountColumns}, generation, opened_by, browser is not null as bound,
       generation = $2 + 1 and (renewed_at > now() - $3::interval or not has_arrived) as repeated,
       coalesce(signed_up_in = $4 and opened.created_at > now() - $5::interval, false) as at_home
     from auth.sessions opened join auth.users account on account.id = opened.user_id
     where opened.id = $1 and ended_at is null`,
    [sid, told.generation, reuseAllowed, browser && digest(browser), isNews],
  )
  if (!found) throw ended()
  if (!renewed && !found.repeated) {
    backend.log('warning', `An old refresh token of the session ${sid} was used; the session is ended`)
    await endSession(backend, sid)
    throw ended()
  }
  if (found.banned) {
    await endSession(backend, sid)
    throw ended()
  }
  if (browser && !found.bound)
    await backend.database.run(service, 'select auth.bind_browser($1, $2)', [sid, digest(browser)])
  return sessionFor(backend, found, {
    sid,
    generation: found.generation,
    openedBy: found.opened_by,
    isConfirmedHere: found.at_home,
  })
}

async function endSession(backend: Backend, sid: string): Promise<void> {
  await backend.database.run(service, 'update auth.sessions set ended_at = now() where id = $1 and ended_at is null', [
    sid,
  ])
  endedSessionsOf(backend).add(sid)
}

/** Ends the session of this refresh token; one that is no longer good has ended already. */
export async function signOut(backend: Backend, token: unknown): Promise<void> {
  const told = readRefreshToken(backend, token)
  if (told) await endSession(backend, told.sid)
}

export async function userOf(backend: Backend, id: string): Promise<User> {
  const account = await findAccount(asService(backend), { id })
  if (!account) throw ended()
  return publicUser(account)
}
