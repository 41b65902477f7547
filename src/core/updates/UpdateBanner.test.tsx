/*
 * Drives the banner with a faked clock and a faked update context, beside a small page with fields
 * to type into. The real tracking of unfinished work is used, so typing, choosing and saving go
 * through DOM events as they would on a screen. Time passes only when a test moves it, and the
 * tests read the notice's text and count the calls that apply the update.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Link, MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { setUnderWay } from '../underWay'
import { noteSaved } from './unfinishedWork'
import { UpdateBanner } from './UpdateBanner'

/**
 * Mocks are lifted above the imports, so the object they use must be lifted as well.
 */
const update = vi.hoisted(() => ({ needsUpdate: true, checkForUpdate: vi.fn(), applyUpdate: vi.fn() }))
vi.mock('./ServiceWorkerUpdateProvider', () => ({ useServiceWorkerUpdate: () => update }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))

const page = (path: string) => (
  <MemoryRouter initialEntries={[path]}>
    <main>
      <Link to="/dashboard/tasks">Zadania</Link>
      <input aria-label="Uwagi" />
      <input aria-label="Szukaj" type="search" />
      <input aria-label="Skan" type="file" />
      <select aria-label="Stawka">
        <option>23%</option>
        <option>8%</option>
      </select>
      <button>Zapisz</button>
    </main>
    <UpdateBanner />
  </MemoryRouter>
)
const open = (path: string) => render(page(path))
const pass = (seconds: number) => {
  act(() => void vi.advanceTimersByTime(seconds * 1000))
}
const bar = () => screen.queryByRole('status')?.textContent

function type(label: string, value: string) {
  const field = screen.getByLabelText(label)
  fireEvent.focusIn(field)
  fireEvent.change(field, { target: { value } })
}

function chooseFile() {
  const field = screen.getByLabelText('Skan')
  fireEvent.change(field, { target: { files: [new File([], 'skan.pdf')] } })
}
/**
 * The click alone is not the save: the work counts as finished once the screen reports it.
 */
function save() {
  fireEvent.click(screen.getByText('Zapisz'))
  noteSaved()
}

beforeEach(() => {
  vi.useFakeTimers()
  update.applyUpdate.mockReset().mockResolvedValue(true)
})
afterEach(() => {
  // Reasons live in a module that all tests of this file share, so one left behind would hold up
  // the next test's countdown.
  setUnderWay('pos-cart', false)
  // Unmounting comes before the real clock returns, so the interval is cleared in the clock that
  // made it.
  cleanup()
  vi.useRealTimers()
})

it('counts down, anew on another page, and applies once', () => {
  open('/dashboard')
  expect(bar()).toBe('Nowa wersja aplikacji — odświeżenie za 15sOdśwież teraz')
  pass(6)
  expect(bar()).toContain('za 9s')
  fireEvent.click(screen.getByText('Zadania'))
  // The countdown is keyed by the path, so another page mounts a new one.
  expect(bar()).toContain('za 15s')
  pass(14)
  expect(update.applyUpdate).not.toHaveBeenCalled()
  // One second was left. The countdown disappears once applying begins, so the remaining 59
  // seconds cause no second call.
  pass(60)
  expect(update.applyUpdate).toHaveBeenCalledTimes(1)
  expect(bar()).toBe('Nowa wersja aplikacjiAktualizuję…')
})

it.each([
  ['a sale', () => setUnderWay('pos-cart', true), () => setUnderWay('pos-cart', false)],
  ['what somebody has typed', () => type('Uwagi', 'bez cebuli'), () => type('Uwagi', '')],
  ['what is not saved', () => type('Uwagi', 'bez cebuli'), save],
  ['a choice', () => type('Stawka', '8%'), save],
  ['a file', () => chooseFile(), save],
])('waits for %s, and then gives fifteen seconds again', (_, begin, end) => {
  open('/dashboard/pos/terminal')
  pass(10)
  begin()
  pass(600)
  expect(update.applyUpdate).not.toHaveBeenCalled()
  expect(bar()).toBe('Nowa wersja aplikacjiOdśwież teraz')
  end()
  // The tick that first finds the work finished sets the full fifteen seconds; it does not go on
  // from the five that were left.
  pass(1)
  expect(bar()).toContain('za 15s')
  pass(15)
  expect(update.applyUpdate).toHaveBeenCalledTimes(1)
})

it('applies at once when asked to, also during a sale', () => {
  setUnderWay('pos-cart', true)
  open('/dashboard/pos/terminal')
  fireEvent.click(screen.getByText('Odśwież teraz'))
  expect(update.applyUpdate).toHaveBeenCalledTimes(1)
})

// Text in a search field does not count as unfinished work, so the update is applied once; text in
// the other field holds it back.
it.each([
  ['Szukaj', 1],
  ['Uwagi', 0],
])('applies in silence where people sign in, unless they have typed something (%s)', (field, times) => {
  // The typing has to come before the update is known, as the silent change would otherwise happen
  // on the first render.
  update.needsUpdate = false
  const { rerender } = open('/auth')
  type(field, 'magda@')
  update.needsUpdate = true
  rerender(page('/auth'))
  expect([update.applyUpdate.mock.calls.length, bar()]).toEqual([times, undefined])
})

it('keeps the page while the server does not answer, and counts anew', async () => {
  update.applyUpdate.mockResolvedValue(false)
  open('/dashboard/pos/terminal')
  // The asynchronous act lets the refused update settle, after which a new countdown is mounted at
  // fifteen.
  await act(async () => vi.advanceTimersByTime(15_000))
  expect([update.applyUpdate.mock.calls.length, bar()]).toEqual([1, expect.stringContaining('za 15s')])
  update.applyUpdate.mockResolvedValue(true)
  await act(async () => vi.advanceTimersByTime(15_000))
  expect([update.applyUpdate.mock.calls.length, bar()]).toEqual([2, expect.stringContaining('Aktualizuję')])
})

it('leaves guests alone, who order on their phones', () => {
  // The path belongs to the guests' pages, for which the banner returns before it mounts any
  // countdown.
  open('/menu/42')
  pass(60)
  expect([update.applyUpdate.mock.calls.length, bar()]).toEqual([0, undefined])
})
