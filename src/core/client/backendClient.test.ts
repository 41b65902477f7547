// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'

/**
 * The client looks for its session under this key. Without an entry here it takes the page for a
 * guest's and hands back a 401 without renewing.
 */
const tokens = 'kelmora-session-localhost-tokens'
/**
 * Path and authorization header of each request, in the order sent. The tests count these to prove
 * how often the server was asked.
 */
const asked: [string, string | null][] = []
/** What the server answers, by the end of the address. */
let answers: Record<string, (token: string | null) => Response | Promise<Response>>
let online = true

const json = (status: number, body: object) => Response.json(body, { status })
/**
 * Four hours of validity keep the stored token fresh by the clock, so only a 401 from the server
 * sets off a renewal.
 */
const session = (access_token: string, generation: number) => ({
  access_token,
  refresh_token: `anna.${generation}.seal`,
  expires_in: 14_400,
  opened_by: 'password',
  user: { id: 'anna' },
})

/** Loads the application's client anew, as a page does. */
async function openPage(address: string) {
  // The address must stand before the import, because the module reads it while loading. Resetting
  // the modules makes that happen again and drops a renewal left over from an earlier test.
  window.history.replaceState(null, '', address)
  vi.resetModules()
  return import('./backendClient')
}

beforeEach(() => {
  asked.length = 0
  online = true
  localStorage.clear()
  sessionStorage.clear()
  localStorage.setItem(tokens, JSON.stringify({ ...session('old', 1), received_at: Date.now() }))
  // Rows are given for the new token only, so a 200 proves that the repeated request carried the
  // renewed one.
  answers = {
    '/rows': (token) => (token === 'Bearer new' ? json(200, [{ id: 1 }]) : json(401, { code: 'PGRST301' })),
    '/token': () => json(200, session('new', 2)),
    '/logout': () => new Response(null, { status: 204 }),
  }
  vi.stubGlobal('fetch', async (input: string, init?: RequestInit) => {
    const token = new Headers(init?.headers).get('authorization')
    asked.push([new URL(input).pathname, token])
    // The first matching end wins; an address without an entry throws and so rejects the request.
    return Object.entries(answers).find(([end]) => input.endsWith(end))![1](token)
  })
  vi.spyOn(navigator, 'onLine', 'get').mockImplementation(() => online)
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

/**
 * The header must be there from the start: a repeat replaces an existing authorization but adds
 * none.
 */
const request = (token = 'old') => ({
  headers: { authorization: `Bearer ${token}` },
  method: 'POST',
  body: '{"sold":1}',
})

it('renews a lapsed session once for many requests and repeats each with the new token', async () => {
  const { authFetch, BACKEND_URL } = await openPage('/dashboard')
  // Three refusals, one shared renewal and three repeats make seven requests.
  const all = await Promise.all([1, 2, 3].map(() => authFetch(`${BACKEND_URL}/data/v1/rows`, request())))
  expect(all.map(({ status }) => status)).toEqual([200, 200, 200])
  expect(asked.filter(([path]) => path.endsWith('/token'))).toHaveLength(1)
})

// Each case meets a condition on which authFetch returns before any renewal.
it.each([
  ['another host', '/dashboard', 'https://elsewhere.example/rows', () => json(401, {})],
  ['a lacking right', '/dashboard', '/data/v1/rows', () => json(403, { code: '42501' })],
  [
    'a lacking right in words',
    '/dashboard',
    '/data/v1/rows',
    () => json(403, { message: 'Permission denied for table' }),
  ],
  ['the sign-in page', '/reset-password', '/data/v1/rows', () => json(401, {})],
  ['the sign-in service itself', '/dashboard', '/auth/v1/token', () => json(401, {})],
] as const)('hands on the refusal of %s as it is', async (_, page, address, refusal) => {
  answers['/rows'] = answers['/token'] = refusal
  const { authFetch, BACKEND_URL } = await openPage(page)
  const response = await authFetch(address.startsWith('/') ? BACKEND_URL + address : address, request())
  // The body is still unread because the check for a lacking right reads a clone.
  expect([response.status, response.bodyUsed, asked.length]).toEqual([refusal().status, false, 1])
})

it('signs out when the session cannot be renewed, after a second attempt, but not while offline', async () => {
  // Only setTimeout is faked, for the pause between the two renewal attempts; Date runs on, so the
  // stored session keeps its age.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  answers['/token'] = () => json(401, { code: 'session_expired' })
  localStorage.setItem('2fa_verified', 'true')
  const { authFetch, BACKEND_URL } = await openPage('/dashboard')
  const assign = vi.spyOn(window.location, 'assign').mockImplementation(() => {})
  online = false
  expect((await authFetch(`${BACKEND_URL}/data/v1/rows`, request())).status).toBe(401)
  expect(asked).toHaveLength(1)

  online = true
  // Both requests wait for the same renewal, hence two token requests rather than four. The first
  // to go on sets signout_in_progress before it awaits anything, so the second leaves without
  // another logout or redirect.
  const refused = Promise.all([1, 2].map(() => authFetch(`${BACKEND_URL}/data/v1/rows`, request())))
  await vi.advanceTimersByTimeAsync(3000)
  expect((await refused).map(({ status }) => status)).toEqual([401, 401])
  expect(asked.filter(([path]) => path.endsWith('/token'))).toHaveLength(2)
  expect(asked.filter(([path]) => path.endsWith('/logout'))).toHaveLength(1)
  expect(assign.mock.calls).toEqual([['/auth?expired=1']])
  expect([localStorage.getItem(tokens), localStorage.getItem('2fa_verified')]).toEqual([null, null])
})

// The number is the requests expected: a 503 gives one for rows and two attempts at renewal, a
// guest only the first.
it.each([
  ['the backend starts anew', () => (answers['/token'] = () => json(503, {})), 3],
  ['nobody is signed in', () => localStorage.clear(), 1],
])('keeps whoever is on the page when a request is refused and %s', async (_, happen, requests) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const { authFetch, BACKEND_URL } = await openPage('/dashboard')
  const assign = vi.spyOn(window.location, 'assign').mockImplementation(() => {})
  happen()
  const refused = authFetch(`${BACKEND_URL}/data/v1/rows`, request())
  await vi.advanceTimersByTimeAsync(3000)
  expect([(await refused).status, asked.length, assign.mock.calls]).toEqual([401, requests, []])
})

const inMinutes = (minutes: number) => Math.floor(Date.now() / 1000) + minutes * 60
/**
 * Padding is cut off as in a real token; the decoder restores it and reads only the middle part.
 */
const jwt = (payload: object) => `x.${btoa(JSON.stringify(payload)).replace(/=+$/, '')}.x`

// A token counts as lapsed up to 30 seconds early, so one ending now is removed. Values above 1e12
// are taken as milliseconds, smaller ones as seconds. Null means the address stays as it was.
it.each([
  ['lapsed, in seconds', `/dashboard?tab=1#access_token=a&expires_at=${inMinutes(-1)}`, '/dashboard?tab=1'],
  ['lapsed, in milliseconds', `/dashboard#access_token=a&expires_at=${inMinutes(-1) * 1000}`, '/dashboard'],
  ['lapsed by its token', `/dashboard?access_token=${jwt({ exp: String(inMinutes(0)) })}&tab=1`, '/dashboard?tab=1'],
  ['good', `/dashboard#access_token=a&expires_at=${inMinutes(10)}`, null],
  ['of a lone type', '/dashboard#type=recovery', null],
  ['of no readable token', '/dashboard#access_token=a.b.c', null],
])('removes sign-in parameters from the address only when they have lapsed: %s', async (_, address, left) => {
  await openPage(address)
  const { pathname, search, hash } = window.location
  expect(pathname + search + hash).toBe(left ?? address)
})
