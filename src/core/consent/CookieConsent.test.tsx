/*
 * Runs CookieConsent with its real card and the real storage of the choice; only the sign-in and
 * the backend are replaced. Each test opens a page, presses the buttons by their Polish labels and
 * compares what the cookieConsentChanged event told with the scripts, cookies or storage left
 * behind. Storage and the list of heard choices are emptied before each test.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import './ConsentCard'
import { CookieConsent } from './CookieConsent'
import { askAgain } from './kept'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
vi.mock('@/core/client/backendClient', () => ({
  // the pixel has no id here
  backendClient: { call: () => Promise.resolve({ data: [{ analytics_id: 'G-1', pixel_id: null }] }) },
}))

/**
 * Only the two timeout functions are faked, to skip the card's delay of 1000 ms. The async act
 * also lets the lazily loaded card appear. Real timers must be back before userEvent is used, as
 * it waits on setTimeout between its steps.
 */
async function open(at = '/') {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  render(
    <MemoryRouter initialEntries={[at]}>
      <CookieConsent />
    </MemoryRouter>,
  )
  await act(async () => void vi.advanceTimersByTime(1000))
  vi.useRealTimers()
}
// no script is fetched here
const { happyDOM } = window as unknown as { happyDOM: { settings: { handleDisabledFileLoadingAsSuccess: boolean } } }
happyDOM.settings.handleDisabledFileLoadingAsSuccess = true
/**
 * Only paths are compared; the host and any query drop out.
 */
const loaded = () => [...document.querySelectorAll('script')].map(({ src }) => new URL(src).pathname)

const heard: unknown[] = []
const hear = (event: Event) => heard.push((event as CustomEvent).detail)
beforeEach(() => {
  localStorage.clear()
  heard.length = 0
  window.addEventListener('cookieConsentChanged', hear)
})
// cleanup unmounts only what render made, so scripts added to the document would be counted in the
// next test.
afterEach(() => {
  cleanup()
  for (const script of document.querySelectorAll('script')) script.remove()
  window.removeEventListener('cookieConsentChanged', hear)
})

const refused = { necessary: true, functional: false, analytics: false, marketing: false }

it.each([
  ['Odrzuć opcjonalne', refused, []],
  ['Akceptuję wszystkie', { necessary: true, functional: true, analytics: true, marketing: true }, ['/gtag/js']],
])('"%s" is kept, told and asked for once', async (button, choice, scripts) => {
  await open()
  await userEvent.click(screen.getByRole('button', { name: button }))
  expect([heard, loaded()]).toEqual([[choice], scripts])
  // A second visit with the same storage: the scripts of the first are still in the document, so
  // starting one again would list it twice.
  cleanup()
  await open()
  expect(screen.queryByRole('complementary')).toBeNull()
  expect(loaded()).toEqual(scripts)
})

it('saves the switches as they stand', async () => {
  await open()
  await userEvent.click(screen.getByRole('button', { name: 'Dostosuj preferencje' }))
  await userEvent.click(screen.getByRole('switch', { name: 'Funkcjonalne' }))
  await userEvent.click(screen.getByRole('button', { name: 'Zapisz wybrane' }))
  expect(heard).toEqual([{ ...refused, functional: true }])
})

// The kept choice has analytics on, so one click turns it off and leaves the other three true. Of
// the two cookies only _ga must go.
it('is opened again with the choice that was made, and ends what is taken back', async () => {
  await open()
  await userEvent.click(screen.getByRole('button', { name: 'Akceptuję wszystkie' }))
  document.cookie = '_ga=1; path=/'
  document.cookie = 'own=1; path=/'
  act(() => void askAgain())
  await userEvent.click(screen.getByRole('button', { name: 'Dostosuj preferencje' }))
  const analytics = await screen.findByRole('switch', { name: 'Analityczne' })
  expect(analytics.getAttribute('aria-checked')).toBe('true')
  await userEvent.click(analytics)
  await userEvent.click(screen.getByRole('button', { name: 'Zapisz wybrane' }))
  expect(heard.at(-1)).toEqual({ necessary: true, functional: true, analytics: false, marketing: true })
  expect([document.cookie, Reflect.get(window, 'ga-disable-G-1')]).toEqual(['own=1', true])
})

it('does not trouble a guest who gives an opinion', async () => {
  await open('/f/some-token')
  expect(screen.queryByRole('complementary')).toBeNull()
  expect(localStorage).toHaveLength(0)
})
