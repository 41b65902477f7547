// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { type AuthEvent, createAuth } from './auth'
import type { Connection } from './connection'
import type { Session } from './session'

const hour = 3600_000
const url = 'https://app.kelmora.example'
/**
 * Every refresh token that was sent to the backend, in order; a sign-out sends one too and is
 * recorded here.
 */
let renewals: string[]
/** What the backend does with a renewal; null: it cannot be reached. */
let answer: (() => Response) | null
/**
 * Each event with the access token that came with it, undefined where there was no session.
 */
let events: [AuthEvent, string | undefined][]
let deaf: () => void

const session = (name: string, generation = 1, opened_by: Session['opened_by'] = 'password'): Session => ({
  access_token: `access ${name} ${generation}`,
  refresh_token: `${name}.${generation}.seal`,
  token_type: 'bearer',
  expires_in: 4 * 3600,
  // the server's clock; the device's may say anything
  expires_at: 0,
  opened_by,
  user: { id: name, email: `${name}@example.com`, app_metadata: { provider: 'email' }, user_metadata: {} },
})

const connection: Connection = {
  url,
  key: 'public-key',
  accessToken: () => Promise.resolve(null),
  // An unreachable backend rejects before anything is recorded, so failed attempts do not show up
  // in `renewals`. A sign-in carries no refresh token and is not recorded either.
  fetch: (_, init) => {
    if (!answer) return Promise.reject(new TypeError('Failed to fetch'))
    const { refresh_token } = JSON.parse(init!.body as string) as { refresh_token?: string }
    if (refresh_token) renewals.push(refresh_token)
    return Promise.resolve(answer())
  },
}

/**
 * Clients made in one test share the localStorage, so each stands for a tab of the same browser.
 */
function openTab() {
  const auth = createAuth(connection)
  deaf = auth.onChange((event, now) => events.push([event, now?.access_token]))
  return auth
}

beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2027, 0, 4, 18) })
  localStorage.clear()
  window.history.replaceState(null, '', '/dashboard')
  ;[renewals, events] = [[], []]
  // The token is recorded before the answer is made: a sign-in gets generation 1, the first
  // renewal generation 2.
  answer = () => Response.json(session('anna', renewals.length + 1))
})
afterEach(() => {
  deaf()
  vi.useRealTimers()
})

it.each([
  ['an hour fast', hour],
  ['an hour slow', -hour],
])('uses a token for its whole time on a device whose clock is %s', async (_, error) => {
  // The clock is wrong before the sign-in and stays so. Only the time since the token was received
  // may count, as expires_at is 0 in these sessions.
  vi.setSystemTime(Date.now() + error)
  const auth = openTab()
  await auth.signIn({ email: 'anna@example.com', password: 'x' })
  // After 3.5 of 4 hours 30 minutes are left, more than the 600 seconds at which the page renews
  // by itself.
  await vi.advanceTimersByTimeAsync(3.5 * hour)
  expect([await auth.accessToken(), renewals]).toEqual(['access anna 1', []])
  // The check that runs every 30 seconds renews at 3 hours 50 minutes, and the new token lasts
  // well beyond this point, so there is exactly one renewal.
  await vi.advanceTimersByTimeAsync(0.5 * hour)
  expect([await auth.accessToken(), renewals]).toEqual(['access anna 2', ['anna.1.seal']])
})

it('renews a token at the first request after a night, and keeps the session while the backend is away', async () => {
  const auth = openTab()
  await auth.signIn({ email: 'anna@example.com', password: 'x' })
  events = []
  // the timers of a sleeping laptop stand still
  vi.setSystemTime(Date.now() + 10 * hour)
  answer = null
  // Ten checks fail in these five minutes, yet listeners are told once, with no session, while the
  // stored one stays.
  await vi.advanceTimersByTimeAsync(5 * 60_000)
  expect(events).toEqual([['TOKEN_REFRESHED', undefined]])
  expect((await auth.getSession()).data?.user.id).toBe('anna')
  answer = () => Response.json(session('anna', 2))
  // Two requests at the same moment share one renewal; a second one would show in `renewals`.
  expect(await Promise.all([auth.accessToken(), auth.accessToken()])).toEqual(['access anna 2', 'access anna 2'])
  expect(renewals).toHaveLength(1)
})

it('says that the user is signed out when a renewal is refused', async () => {
  const auth = openTab()
  await auth.signIn({ email: 'anna@example.com', password: 'x' })
  // Status 401 counts as a refusal and ends the session; other failures leave it in place.
  answer = () => Response.json({ code: 'session_expired', message: 'The session has ended' }, { status: 401 })
  await vi.advanceTimersByTimeAsync(4 * hour)
  expect(events.at(-1)).toEqual(['SIGNED_OUT', undefined])
  expect(await auth.accessToken()).toBeNull()
})

it('ends the session at the backend although the page has swept the storage', async () => {
  const auth = openTab()
  await auth.signIn({ email: 'anna@example.com', password: 'x' })
  // The store still knows the last refresh token, so the sign-out can name the session that it
  // ends.
  localStorage.clear()
  answer = () => new Response(null, { status: 204 })
  expect((await auth.signOut()).error).toBeNull()
  // The token listed here was sent by the sign-out; no renewal took place.
  expect([renewals, events.at(-1)]).toEqual([['anna.1.seal'], ['SIGNED_OUT', undefined]])
})

it('hears what other tabs do', async () => {
  const auth = openTab()
  await auth.signIn({ email: 'anna@example.com', password: 'x' })
  const key = Object.keys(localStorage).find((name) => name.endsWith('-tokens'))!
  events = []
  // Each step is judged against the one before: a newer token of the same sign-in, another
  // account, a recovery, and no session at all.
  for (const next of [session('anna', 2), session('jan'), session('jan 2', 1, 'recovery'), null]) {
    const oldValue = localStorage.getItem(key)
    if (next) localStorage.setItem(key, JSON.stringify({ ...next, received_at: Date.now() }))
    else localStorage.removeItem(key)
    // Browsers send storage events only to the other tabs, so a change made in this window has to
    // be announced by hand, with the old value read before the write.
    window.dispatchEvent(new StorageEvent('storage', { key, oldValue }))
  }
  expect(events).toEqual([
    ['TOKEN_REFRESHED', 'access anna 2'],
    ['SIGNED_IN', 'access jan 1'],
    ['PASSWORD_RECOVERY', 'access jan 2 1'],
    ['SIGNED_OUT', undefined],
  ])
})

it.each([
  ['stays with his account', false, 'access anna 1'],
  ['changes to the account of a link', true, 'access jan 1'],
])('a signed-in user %s as he says, and nothing moves before', async (_, agrees, token) => {
  const tab = openTab()
  await tab.signIn({ email: 'anna@example.com', password: 'x' })
  events = []
  window.history.replaceState(null, '', '/dashboard#access_token=a&refresh_token=jan.1.seal')
  answer = () => Response.json(session('jan'))
  const arriving = createAuth(connection, { asksBeforeChange: true })
  // Lets the arriving client exchange the link's token and get as far as the question. Nobody has
  // registered one yet, so it waits and the other tab keeps its account.
  await vi.advanceTimersByTimeAsync(1)
  expect(await tab.accessToken()).toBe('access anna 1')
  const asked: string[] = []
  arriving.askBeforeChange((present, next) => {
    asked.push(present.id, next.id)
    return Promise.resolve(agrees)
  })
  // accessToken waits until the link has been dealt with, so both clients are read after the
  // decision and must agree.
  expect([await arriving.accessToken(), await tab.accessToken()]).toEqual([token, token])
  // The tokens leave the address whichever way the user decides.
  expect([asked, window.location.hash]).toEqual([['anna', 'jan'], ''])
})

it('takes a session from the address once, and leaves no tokens there', async () => {
  const address = '/reset-password?from=mail#access_token=a&refresh_token=anna.1.seal&type=recovery'
  window.history.replaceState(null, '', address)
  answer = () => Response.json(session('anna', 2, 'recovery'))
  // Made without openTab, so nobody listens while the link is taken and the event has to be kept
  // for later.
  const auth = createAuth(connection)
  expect(await auth.accessToken()).toBe('access anna 2')
  expect(window.location.href.endsWith('/reset-password?from=mail#type=recovery')).toBe(true)
  // whoever starts listening a little later still learns why the user is here
  auth.onChange((event) => events.push([event, 'provider']))
  auth.onChange((event) => events.push([event, 'page']))
  // The kept event goes out by a timer of its own, which gives the second listener time to
  // register.
  await vi.advanceTimersByTimeAsync(1)
  expect(events).toEqual([
    ['PASSWORD_RECOVERY', 'provider'],
    ['PASSWORD_RECOVERY', 'page'],
  ])

  // The same link opened again belongs to the sign-in that is already stored, so its token is not
  // exchanged a second time.
  window.history.replaceState(null, '', address)
  expect(await createAuth(connection).accessToken()).toBe('access anna 2')
  expect(renewals).toHaveLength(1)
})
