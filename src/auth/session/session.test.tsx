/*
 * Renders the provider with the application's own client and keeper, on a fake clock and with a
 * fake fetch, and checks who stays signed in and which page follows. A test first fills the
 * storage, since the session is read as the page starts, then opens the page, moves the clock and
 * looks at the address, the user and the notices. The variables at the top steer the fake server
 * and network, also while a page is open, and are set back before each test.
 */
import { act, cleanup, render } from '@testing-library/react'
import { BrowserRouter } from 'react-router'
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import type { NativeShell } from '@/core/native/shell'

const TOKENS = 'kelmora-session-localhost-tokens'
const MINUTE = 60_000
const HOUR = 60 * MINUTE

const notices: string[] = []
const asked: string[] = []
/** What the backend answers, by the end of the address; nothing at all without a network. */
let answers: Record<string, (body: { refresh_token?: string }) => unknown>
let online = true

let email = 'anna@example.com'
/**
 * The part of the refresh token before the first dot stays the same in each generation:
 * "anna.1.seal" and "anna.2.seal" both give "anna", by which a browser knows a sign-in it held
 * before. The e-mail is read at each call, so a test sets it before it keeps a session.
 */
const session = (generation = 1, openedBy = 'password') => ({
  access_token: `access ${generation}`,
  refresh_token: `anna.${generation}.seal`,
  expires_in: 4 * 3600,
  opened_by: openedBy,
  user: { id: 'anna', email, app_metadata: { provider: 'email' }, user_metadata: {} },
})

/** Somebody signed in here before, at that time; the access token is good for so long. */
function keepSession(age = 0, life = 4 * HOUR): void {
  const received = String(Date.now() - age)
  // One field counts seconds and the other milliseconds: a life of 4 hours is written as 14400.
  const kept = { ...session(), expires_in: life / 1000, received_at: Number(received) }
  localStorage.setItem(TOKENS, JSON.stringify(kept))
  // Without this copy the session would pass for a fresh sign-in, and the idle time would not be
  // looked at on opening.
  localStorage.setItem('offline_session_backup', JSON.stringify(session()))
  localStorage.setItem('offline_last_online_timestamp', received)
}

const isReady = () => ({ ready: true })
/**
 * A page of HTML with an error status, where the client waits for JSON: the network is there, the
 * server is not.
 */
const noAnswer = () => new Response('<html>', { status: 522 })

/**
 * Moves timers and Date together and lets promises settle in between; with 0 it only finishes what
 * is already due.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
/**
 * The keeper passes over a touch that comes within 5 seconds of the last one it noted.
 */
const touch = () => act(() => void document.dispatchEvent(new Event('keydown')))

/** Loads the application anew at an address, as a page does. */
async function openPage(path = '/dashboard/haccp') {
  window.history.replaceState(null, '', path)
  // Module state goes, as in a reload, while localStorage and sessionStorage stay.
  vi.resetModules()
  // Imported after the reset, to get the same instances as the new provider; a spy on an older
  // notify would hear nothing.
  const [{ AuthProvider, useAuth }, { backendClient }, { notify }] = await Promise.all([
    import('../AuthProvider'),
    import('@/core/client/backendClient'),
    import('@/core/ui'),
  ])
  for (const kind of ['info', 'success', 'warning', 'error'] as const)
    vi.spyOn(notify, kind).mockImplementation((text) => {
      notices.push(text as string)
      return ''
    })
  const seen = {} as { auth: ReturnType<typeof useAuth> }
  function Screen() {
    const auth = useAuth()
    seen.auth = auth
    return null
  }
  render(
    <BrowserRouter>
      <AuthProvider>
        <Screen />
      </AuthProvider>
    </BrowserRouter>,
  )
  // Lets the check at the start finish, so that a test meets a settled page.
  await pass(0)
  return {
    // A function, as each render puts a new value into seen; a copy taken here would grow stale.
    auth: () => seen.auth,
    client: backendClient.auth,
    signIn: () => act(() => backendClient.auth.signIn({ email: 'anna@example.com', password: 'secret' })),
  }
}

// the first load takes its time on a busy machine
beforeAll(() => Promise.all([import('../AuthProvider'), import('@/core/ui')]), 60_000)

beforeEach(() => {
  vi.useFakeTimers()
  email = 'anna@example.com'
  notices.length = 0
  asked.length = 0
  online = true
  localStorage.clear()
  sessionStorage.clear()
  // The kept session is generation 1, so the first answer of "/token" is generation 2.
  let generation = 1
  answers = {
    '/token': () => session(++generation),
    '/logout': () => ({}),
    '/health': isReady,
    '/profiles': () => ({ data: { require_device_code_for_login: true }, count: null }),
    '/auth_logins': () => ({ data: null, count: null }),
  }
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    // A real fetch also rejects with a TypeError when there is no network. Such a request is not
    // noted in asked.
    if (!online) throw new TypeError('Failed to fetch')
    const end = `/${address.split('/').at(-1)}`
    asked.push(end)
    // An address without an entry gets empty data. A ready Response passes as it is, so that an
    // answer can carry an error status.
    const answer = answers[end]?.(JSON.parse((init.body as string) ?? '{}') as object)
    return answer instanceof Response ? answer : Response.json(answer ?? { data: null, count: null })
  })
  // Read anew at each question, so a test can cut the network while the page is open.
  vi.spyOn(navigator, 'onLine', 'get').mockImplementation(() => online)
  for (const level of ['log', 'warn', 'error', 'groupCollapsed'] as const)
    vi.spyOn(console, level).mockImplementation(() => {})
})
afterEach(() => {
  cleanup()
  // Left in place, the shell would turn the following tests into native ones.
  delete window.kelmoraShell
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const path = () => window.location.pathname
const warned = () => notices.filter((text) => text.startsWith('Za 5 minut')).length
const isSaidExpired = () => notices.some((text) => text.startsWith('Sesja wygasła'))

it('warns whoever has left the screen and signs out five minutes later; any sign of life counts anew', async () => {
  // A day of life keeps renewals out of this test; each would restart the idle time.
  keepSession(0, 24 * HOUR)
  const page = await openPage()
  await pass(2 * HOUR + 54 * MINUTE)
  touch()
  await pass(2 * HOUR + 54 * MINUTE)
  expect(warned()).toBe(0)
  // 2 h 54 min and this minute make 2 h 55 min since the touch: the limit of 3 hours less the 5
  // minutes of warning.
  await pass(MINUTE)
  expect(warned()).toBe(1)
  touch()
  await pass(2 * HOUR + 55 * MINUTE)
  expect(warned()).toBe(2)
  await pass(4 * MINUTE)
  expect(page.auth().user?.id).toBe('anna')
  // 2 h 55 min, 4 min and 1 min make the full 3 hours, and reaching the limit is enough for the
  // timer.
  await pass(MINUTE)
  expect([path(), page.auth().user, isSaidExpired(), localStorage.getItem(TOKENS)]).toEqual(['/auth', null, true, null])
  expect(asked).toContain('/logout')
})

it('leaves the session to whoever works in another tab', async () => {
  keepSession(0, 24 * HOUR)
  const page = await openPage()
  await pass(2 * HOUR)
  // What another tab would write. No event tells this page: its timer looks at 2 h 55 min, finds
  // only 55 minutes idle and sets itself 2 hours further.
  localStorage.setItem('session_last_activity_timestamp', String(Date.now()))
  await pass(2 * HOUR)
  expect([page.auth().user?.id, warned()]).toEqual(['anna', 0])
  // Now 5 hours after the opening, and 3 after the activity in the other tab.
  await pass(HOUR)
  expect(page.auth().user).toBeNull()
})

it.each([
  ['2 h 59 min', 2 * HOUR + 59 * MINUTE, '/dashboard/haccp'],
  ['3 h 1 min', 3 * HOUR + MINUTE, '/auth'],
])('opened again after %s', async (_, away, end) => {
  // The access token is good for 4 hours in both cases, so the idle time alone decides.
  keepSession(away)
  localStorage.setItem('session_last_activity_timestamp', String(Date.now() - away))
  await openPage()
  expect([path(), isSaidExpired()]).toEqual([end, end === '/auth'])
})

it.each([
  ['a key is pressed', 'keydown', 0],
  ['the page is looked at', 'visibilitychange', 0],
  ['the session is renewed by itself', null, 30_000],
])('a laptop that slept overnight is signed out when %s', async (_, event, later) => {
  keepSession()
  const page = await openPage()
  // timers stand still meanwhile
  vi.setSystemTime(Date.now() + 9 * HOUR)
  // The clock says 9 hours since the last activity. A key pressed now must not count as activity
  // before that is checked, or the session would live on.
  if (event) act(() => void document.dispatchEvent(new Event(event)))
  // In the case without an event, the 4 hours of the access token are long over; its renewal makes
  // the keeper check the idle time.
  await pass(later)
  expect([path(), page.auth().user]).toEqual(['/auth', null])
})

it('a screen on a wall stays signed in untouched, and after a night without power', async () => {
  const kitchen = '/dashboard/pos/kitchen'
  const open = async (path = kitchen) => {
    const page = await openPage(path)
    return { ...page, idle: await import('./idleWatch') }
  }
  keepSession()
  const page = await open()
  // The function that stops it is not called, so the address of the wall screen outlasts the power
  // cut below.
  page.idle.keepWallScreen()
  await pass(10 * HOUR)
  expect([path(), page.auth().user?.id, warned()]).toEqual([kitchen, 'anna', 0])

  cleanup()
  // Otherwise the first page's timers would go on beside those of the second.
  vi.clearAllTimers()
  vi.setSystemTime(Date.now() + 10 * HOUR)
  const again = await open()
  // Started and stopped at once: the address is forgotten, and from here the page is subject to
  // the idle limit again.
  again.idle.keepWallScreen()()
  expect([path(), again.auth().user?.id]).toEqual([kitchen, 'anna'])
  // a renewal of the session counts anew
  await pass(5 * HOUR)
  expect([path(), again.auth().user]).toEqual(['/auth', null])
})

it('a screen on a wall stays signed in when it loads a new version while its monitor is off', async () => {
  keepSession()
  const page = await openPage('/dashboard/pos/kitchen')
  const { keepWallScreen } = await import('./idleWatch')
  const stop = keepWallScreen()
  // While hidden, the minute timer still writes the address but no activity, so the last one noted
  // grows 3.5 hours old.
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  await pass(3.5 * HOUR)
  // Notes the present time and drops the address. Without that time, the next page would find 3.5
  // hours, more than the limit, and sign out.
  window.dispatchEvent(new Event('pagehide'))
  stop()
  cleanup()
  const again = await openPage(path())
  expect([page.auth().user?.id, path(), again.auth().user?.id]).toEqual(['anna', '/dashboard/pos/kitchen', 'anna'])
})

it('a shared till stays signed in, but asks who sells once it was left for hours', async () => {
  email = 'kasa@pos.kelmora.local'
  keepSession()
  const till = '/dashboard/pos/terminal'
  const page = await openPage(till)
  const { forgetTillLeft, whenTillLeft } = await import('./leftTill')
  // Takes the mark off as it is called, so that one absence is not reported again at the next
  // look.
  const asksAgain = vi.fn(forgetTillLeft)
  const stop = whenTillLeft(asksAgain)
  await pass(2 * HOUR + 59 * MINUTE)
  expect(asksAgain).not.toHaveBeenCalled()
  await pass(10 * HOUR)
  // The idle time starts anew after each absence, so there may be several calls; one is enough
  // here.
  expect([path(), page.auth().user?.id, warned(), asksAgain.mock.calls.length > 0]).toEqual([till, 'anna', 0, true])

  // switched off overnight
  stop()
  cleanup()
  const morning = Date.now() + 10 * HOUR
  vi.clearAllTimers()
  vi.setSystemTime(morning)
  const again = await openPage(till)
  asksAgain.mockClear()
  // The mark was set while the page opened, before anybody listened: the look made on subscribing
  // finds it.
  whenTillLeft(asksAgain)()
  expect([path(), again.auth().user?.id, asksAgain.mock.calls.length]).toEqual([till, 'anna', 1])
})

it('guests see nothing of a sign-out at the till beside them', async () => {
  keepSession(0, 24 * HOUR)
  const page = await openPage('/pos-customer-display')
  // The session does end, as the missing user shows; only the notice and the move to the sign-in
  // page are left out.
  await pass(3 * HOUR + MINUTE)
  expect([path(), page.auth().user, notices]).toEqual(['/pos-customer-display', null, []])
})

it('does not sign out without a network, as nobody could come back', async () => {
  keepSession()
  const page = await openPage()
  online = false
  // At 3 hours the server cannot be asked, and the next look is put off by 3 more.
  await pass(3 * HOUR + MINUTE)
  expect(page.auth().user?.id).toBe('anna')
  online = true
  // That makes 6 h 1 min, so the look put off until 6 hours has taken place, now with a network.
  await pass(3 * HOUR)
  expect(path()).toBe('/auth')
})

it.each<[string, () => unknown, () => unknown]>([
  ['a network', () => (online = false), () => (online = true)],
  ['a server', () => (answers['/health'] = answers['/token'] = noAnswer), () => (answers['/health'] = isReady)],
])('lets whoever was away overnight go on without %s, until the server answers', async (_, goAway, comeBack) => {
  keepSession(9 * HOUR)
  localStorage.setItem('session_last_activity_timestamp', String(Date.now() - 9 * HOUR))
  goAway()
  const page = await openPage()
  await pass(MINUTE)
  // Somebody is there and the server is not: the idle time starts anew instead of ending the
  // session.
  touch()
  await pass(3 * HOUR - MINUTE)
  expect([path(), page.auth().user?.id]).toEqual(['/dashboard/haccp', 'anna'])
  expect(isSaidExpired()).toBe(false)
  // 8 h 59 min since that touch, far over the limit, yet nothing ends without an answer.
  await pass(6 * HOUR)
  expect(page.auth().user?.id).toBe('anna')
  comeBack()
  touch()
  await pass(0)
  expect([path(), page.auth().user]).toEqual(['/auth', null])
})

it('notes a sign-in once for each tab, until somebody signs out', async () => {
  const page = await openPage('/auth')
  const logged = () => asked.filter((end) => end === '/auth_logins').length
  // The second sign-in in the same tab adds no entry, so the count stays at 1.
  for (const times of [1, 1]) {
    await page.signIn()
    await pass(0)
    expect(logged()).toBe(times)
  }
  await act(() => page.client.signOut())
  await page.signIn()
  await pass(0)
  expect(logged()).toBe(2)
})

it.each([
  ['/dashboard', '/login-verification'],
  ['/dashboard/pos', '/dashboard/pos'],
])('whoever comes in at %s and owes a code goes to %s', async (start, end) => {
  const page = await openPage(start)
  await page.signIn()
  // Runs the timeout of 0 in which the keeper asks whether a code is owed; it does so only at
  // exactly "/dashboard".
  await pass(0)
  expect(path()).toBe(end)
})

it.each([
  ['the user', '/dashboard', '/auth', false],
  ['somebody else', '/dashboard', '/auth', true],
  ['a partner', '/partner/dashboard', '/partner/dashboard', false],
])('a sign-out by %s', async (who, start, end, isExpiry) => {
  keepSession()
  const page = await openPage(start)
  vi.spyOn(window.location, 'assign').mockImplementation(() => {})
  await act(async () => {
    // Only the provider's own way out is expected by the keeper. The client's counts as an expiry,
    // except in the partner area, where neither notice nor move follows.
    await (who === 'the user' ? page.auth().signOut() : page.client.signOut())
  })
  expect([path(), page.auth().user, isSaidExpired()]).toEqual([end, null, isExpiry])
  expect(localStorage.getItem(TOKENS)).toBeNull()
})

it.each([
  ['opened a link signed out', 'nobody', '/dashboard/haccp?device_id=7', 'anna', '/dashboard/haccp?device_id=7'],
  ['comes back after hours', 'anna', '/dashboard/haccp?tab=alerts', 'anna', '/dashboard/haccp?tab=alerts'],
  ['follows somebody else', 'anna', '/dashboard/haccp', 'iga', null],
  ['has signed out', 'anna, who signs out', '/dashboard/haccp', 'anna', null],
  ['was on a page that is no more', 'nobody', '/dashboard/telegraf', 'anna', null],
])('whoever %s is led on after the sign-in', async (_, present, address, arriving, end) => {
  // With nobody signed in, the address is noted without a user, and whoever signs in next gets it.
  if (present !== 'nobody') keepSession()
  const page = await openPage(address)
  vi.spyOn(window.location, 'assign').mockImplementation(() => {})
  if (present === 'anna') await pass(3 * HOUR + MINUTE)
  if (present.endsWith('signs out')) await act(() => page.auth().signOut())
  const { takeDestination } = await import('./destination')
  // Asked twice, as the first call removes the note, even when it belongs to somebody else.
  expect([page.auth().user, takeDestination(arriving), takeDestination(arriving)]).toEqual([null, end, null])
})

it.each([
  ['a new password', '#access_token=a&refresh_token=anna.1.x&type=recovery', '/reset-password', []],
  ['another sign-in service', '#access_token=a&refresh_token=anna.1.x', '/dashboard', []],
  ['nothing', '?access_token=a&refresh_token=anna.1.x', '/auth', []],
  ['tokens that lapsed', '#access_token=a&refresh_token=old', '/auth', ['Nie udało się zalogować']],
])('an address that opens the native application with %s', async (_, brought, end, said) => {
  let open: (payload: { url: string }) => void = () => {}
  const addListener = (_event: string, hear: typeof open) => {
    open = hear
    return Promise.resolve({ remove: () => Promise.resolve() })
  }
  const close = vi.fn(() => Promise.resolve())
  const App = { addListener, getInfo: () => Promise.resolve({ version: '2', build: '3' }) }
  // Has to be there before the page opens, since the keeper starts to listen for addresses at its
  // start.
  window.kelmoraShell = { platform: 'android', plugins: { App, Browser: { close } } } as unknown as NativeShell
  // No code is owed here; the usual answer would lead from "/dashboard" on to the verification.
  answers['/profiles'] = () => ({ data: {}, count: null })
  answers['/token'] = ({ refresh_token }) =>
    refresh_token === 'old'
      ? Response.json({ code: 'session_expired', message: 'lapsed' }, { status: 401 })
      : session(2, 'google')
  await openPage('/auth')
  act(() => open({ url: `kelmora://auth${brought}` }))
  await pass(0)
  expect([path(), notices]).toEqual([end, said])
  // The browser is closed once both tokens are found, before they are tried: also for lapsed ones,
  // but not where they stand outside the "#" part.
  expect(close).toHaveBeenCalledTimes(end === '/auth' && said.length === 0 ? 0 : 1)
})
