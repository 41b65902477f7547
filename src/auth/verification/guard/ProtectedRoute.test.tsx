/*
 * Renders the guard inside a small router and reads from the visible text whether the user is let
 * in or sent to another step. The first group changes one condition at a time and checks the step
 * that follows; the second keeps a screen open and moves a fake clock. Sign-in and organisation
 * are mocked objects, while the backend is a table of answers behind a stubbed fetch, so the
 * modules between guard and network run for real.
 */
import { act, cleanup, render } from '@testing-library/react'
import { MemoryRouter, Route, Routes, useLocation } from 'react-router'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { notify } from '@/core/ui'
import { writeTwoFactorFlag } from '../code/twoFactorFlag'
import { rememberVerification } from '../verifiedSession'
import { setVerificationDeferral } from './deferral'
import { ProtectedRoute } from './ProtectedRoute'

const minute = 60_000
const anna = { id: 'anna', email: 'anna@example.com' }

/**
 * Created through vi.hoisted because vi.mock is moved above the imports. The mock hands out this
 * same object, so a test only changes its fields before rendering.
 */
const auth = vi.hoisted(() => ({
  user: null as { id: string; email: string } | null,
  loading: false,
  signOut: vi.fn(),
}))
vi.mock('../../AuthProvider', () => ({ useAuth: () => auth }))
const place = vi.hoisted(() => ({
  currentOrganization: null as object | null,
  organizations: [] as object[],
  loading: false,
}))
vi.mock('@/core/organisation/context', () => ({ useOrganization: () => place }))

/** What each table holds and each procedure answers; an error where the backend is not reached. */
let backend: Record<string, unknown>
const asked: string[] = []
const warned: unknown[] = []

const profile = (asksForDevice: boolean, employment_status = 'active') => ({
  require_device_code_for_login: asksForDevice,
  employment_status,
  organization_id: 'north',
})
/**
 * An array, because the procedure answers with rows.
 */
const held = (is_expired: boolean, verification_type = 'device_code') => [
  { is_expired, verification_type, device_token: 'till' },
]

/**
 * Prints the path and the page the user was sent from, so one string checks both the destination
 * and the way back.
 */
function Elsewhere() {
  const { pathname, state } = useLocation() as { pathname: string; state: { from?: { pathname: string } } | null }
  return [pathname, state?.from?.pathname].filter(Boolean).join(' from ')
}

/**
 * Advances the clock inside act and lets promises settle as well; pass(0) finishes pending answers
 * without moving time.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

async function open() {
  const { container } = render(
    <MemoryRouter initialEntries={['/dashboard/pos']}>
      <Routes>
        <Route path="/dashboard/*" element={<ProtectedRoute>the till</ProtectedRoute>} />
        <Route path="*" element={<Elsewhere />} />
      </Routes>
    </MemoryRouter>,
  )
  await pass(0)
  return container
}

// The starting point of each case: anna has passed the code, a device verification is required,
// and this device is neither trusted nor verified. Left unchanged, that leads to the device step.
// The flag has to be written after the storage is cleared.
beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2027, 0, 4, 18) })
  localStorage.clear()
  sessionStorage.clear()
  asked.length = 0
  warned.length = 0
  auth.user = anna
  place.currentOrganization = { id: 'north', name: 'Pizzeria' }
  place.organizations = [place.currentOrganization]
  backend = { profiles: profile(true), get_verified_session: held(false), check_device_trust: [{ is_trusted: false }] }
  writeTwoFactorFlag('anna')
  vi.stubGlobal('fetch', async (address: string) => {
    // The last part of the address is the name of the table or procedure, which is looked up in
    // backend. An Error there is thrown, as a lost connection would be, and a name without an
    // entry answers null.
    const name = address.split('/').at(-1)!
    asked.push(name)
    if (backend[name] instanceof Error) throw backend[name]
    return Response.json({ data: backend[name] ?? null, count: null })
  })
  vi.spyOn(notify, 'warning').mockImplementation((text) => {
    warned.push(text)
    return ''
  })
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
})
afterEach(() => {
  cleanup()
  // Lifts the deferral set by the sale tests, so that it cannot hold back a verification in the
  // next test.
  setVerificationDeferral('pos-cart', false)
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

describe('leads to the step of the sign-in that is owed', () => {
  // Puts the end of the passed code one millisecond into the past.
  const lapse = () => localStorage.setItem('2fa_verified_expires_at', String(Date.now() - 1))
  const row = (gps_status: string) => ({ verification_type: 'device_code', gps_status })
  const code = '/2fa-verification from /dashboard/pos'
  const device = '/login-verification from /dashboard/pos'

  // Each row holds a situation, the change that brings it about and the text expected on the page.
  // Changes build on the state from beforeEach, so a row names only what differs.
  it.each<[string, () => void, string]>([
    ['nobody is signed in', () => (auth.user = null), '/auth'],
    ['the code was passed and no device is asked for', () => (backend.profiles = profile(false)), 'the till'],
    ['the code was passed a day ago', lapse, code],
    [
      'the code was passed a day ago, and there is no network to send another one',
      () => {
        // The code has lapsed just as in the row before, so being offline makes the difference;
        // the changed profile takes the device step out of the picture.
        lapse()
        vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
        backend.profiles = profile(false)
      },
      'the till',
    ],
    ['somebody else passed the code here', () => writeTwoFactorFlag('iga'), code],
    [
      'a sign-out is under way',
      () => {
        // Lapsed again, but the marker of a running sign-out keeps the guard from asking for a
        // code.
        lapse()
        sessionStorage.setItem('signout_in_progress', 'true')
        backend.profiles = profile(false)
      },
      'the till',
    ],
    [
      'a till signs in by itself',
      () => {
        // The flag in storage belongs to anna, so this account gets in without having passed a
        // code.
        auth.user = { id: 'till', email: 'kasa1@pos.kelmora.local' }
        backend.profiles = profile(false)
      },
      'the till',
    ],
    ['the device is not verified', () => {}, device],
    ['another tab has verified the device', () => (backend.verified_sessions = row('not_required')), 'the till'],
    ['the other tab has limited access', () => (backend.verified_sessions = row('outside_location')), device],
    [
      'the verification is one of another sign-in',
      () => {
        // The stored row alone would open the till, as two rows above; the expired answer for this
        // sign-in outweighs it.
        backend.verified_sessions = row('not_required')
        backend.get_verified_session = held(true)
      },
      device,
    ],
    [
      'this tab remembers a verification that has ended',
      () => {
        // The memory of the tab is not enough either when the backend says that the session has
        // expired.
        rememberVerification('anna', { location: 'not_required', device: 'code_verified' })
        backend.get_verified_session = held(true)
      },
      device,
    ],
    ['the backend does not answer', () => (backend.profiles = new TypeError('Failed to fetch')), 'the till'],
    ['the user has no organisation', () => (place.currentOrganization = null), 'the till'],
  ])('when %s', async (_, prepare, seen) => {
    prepare()
    expect((await open()).textContent).toBe(seen)
  })

  it('and out of an organisation that the user has left', async () => {
    backend.profiles = profile(false, 'inactive')
    expect((await open()).textContent).toContain('Twoje konto jest nieaktywne. Skontaktuj się z administratorem.')
    await pass(5000)
    expect(auth.signOut).toHaveBeenCalled()
    // Takes the first page away, so the second one starts afresh with two organisations. Only Bar
    // gets a button, as the current one is left out, and its label follows the message directly in
    // textContent.
    cleanup()
    place.organizations = [{ id: 'south', name: 'Bar' }, place.currentOrganization!]
    expect((await open()).textContent).toContain('Przełącz się na inną organizację.Bar')
  })
})

describe('while a screen is open', () => {
  const device = '/login-verification from /dashboard/pos'
  const enter = async (codeEnds?: number) => {
    // Remembering the verification beforehand lets the guard open the till although the backend
    // holds no verified row. Without codeEnds no end is known for the code.
    rememberVerification('anna', { location: 'not_required', device: 'code_verified', codeEnds })
    const seen = await open()
    expect(seen.textContent).toBe('the till')
    return seen
  }

  it.each<[string, () => void, string]>([
    ['the backend wants the device verified anew', () => {}, device],
    ['the device has become a trusted one', () => (backend.check_device_trust = [{ is_trusted: true }]), 'the till'],
    [
      'the verification of a trusted device is over',
      () => (backend.get_verified_session = held(true, 'trusted_device')),
      'the till',
    ],
    ['no device is asked for any more', () => (backend.profiles = profile(false)), 'the till'],
    ['the network is gone', () => (backend.get_verified_session = new TypeError('Failed to fetch')), 'the till'],
  ])('it looks each minute: %s', async (_, prepare, seen) => {
    const page = await enter()
    // Expired only after the till is open, and before prepare, so that a row can still replace
    // this answer with its own.
    backend.get_verified_session = held(true)
    prepare()
    // One millisecond short of the minute nothing may have changed; the next one brings the check.
    await pass(minute - 1)
    expect(page.textContent).toBe('the till')
    await pass(1)
    expect(page.textContent).toBe(seen)
  })

  it('a sale is finished first, within a quarter of an hour', async () => {
    // The code ends after 90 seconds, between the looks at one and two minutes, so its end is
    // noticed at two. Fifteen minutes of grace from there last until minute 17: at 16 the till is
    // still open, at 18 it is not.
    const page = await enter(Date.now() + 90_000)
    setVerificationDeferral('pos-cart', true)
    await pass(16 * minute)
    // A single warning, although the guard has looked many times since the code ended.
    expect([page.textContent, warned]).toEqual(['the till', ['Sesja urządzenia wygasła']])
    // the two minutes before the code ended, and those fifteen
    await pass(2 * minute)
    expect(page.textContent).toBe(device)
  })

  it('the verification follows as soon as the cart is empty and the page is seen', async () => {
    const page = await enter(Date.now() + 90_000)
    setVerificationDeferral('pos-cart', true)
    await pass(3 * minute)
    setVerificationDeferral('pos-cart', false)
    // No time passes here, so the event itself must trigger the look instead of the next minute.
    await act(async () => void document.dispatchEvent(new Event('visibilitychange')))
    expect(page.textContent).toBe(device)
    // Leaving for the device step must also clear the passed mark of this tab.
    expect(sessionStorage.getItem('gps_verification_passed')).toBeNull()
  })
})
