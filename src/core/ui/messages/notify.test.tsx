/*
 * Raises notices through `notify` and `toast`, renders the real toasters, and checks in the page
 * how long each kind stays, what replaces or closes it, and when it counts as lasting. Fake timers
 * drive the clock, so a minute on screen costs no waiting.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { notify, toast, type NotifyOptions } from './notify'
import { NotifyToaster, Toaster } from './Toasters'

beforeEach(() => vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))
/**
 * Looks only at a toast's own heading, since an urgent notice is also read out from a copy beside
 * it.
 */
const isShown = () => screen.queryByText('Faktura', { selector: '.k-toast h2' }) !== null

it.each<[keyof typeof notify, NotifyOptions | undefined, number]>([
  ['success', undefined, 1000],
  ['info', undefined, 1000],
  ['warning', undefined, 1000],
  ['message', { description: 'FS 148/06' }, 1000],
  ['error', undefined, 5000],
  ['error', { description: 'FS 148/06' }, 5000],
  ['error', { duration: 8000 }, 8000],
  ['success', { duration: 200 }, 200],
])('%s with %o stays for %i ms', async (kind, options, duration) => {
  render(<NotifyToaster />)
  act(() => void notify[kind]('Faktura' as never, options))
  if (options?.description) expect(screen.getByText('FS 148/06', { selector: '.k-toast p' })).toBeTruthy()
  // Looks shortly before and after the end: for 1000 ms at 950 and at 1100, which leaves the toast
  // a moment to go.
  await pass(duration - 50)
  expect(isShown()).toBe(true)
  await pass(150)
  expect(isShown()).toBe(false)
})

it('loading stays until another notice takes its place or it is dismissed', async () => {
  render(<NotifyToaster />)
  let id = ''
  act(() => void (id = notify.loading('Faktura')))
  await pass(60_000)
  expect(isShown()).toBe(true)
  act(() => void notify.success('Wysłana', { id }))
  expect([isShown(), screen.queryByText('Wysłana') !== null]).toEqual([false, true])
  act(() => void (id = notify.loading('Faktura')))
  act(() => notify.dismiss(id))
  await pass(100)
  expect(isShown()).toBe(false)
})

it('closes a lasting notice also without doing what it offers', async () => {
  render(<NotifyToaster />)
  const action = { label: 'Uruchom ponownie', onClick: vi.fn() }
  // `show` turns Infinity into a timeout of 0, and only with that does a notice with an action get
  // a close button.
  act(() => void notify.error('Faktura', { duration: Infinity, action }))
  await pass(60_000)
  expect(isShown()).toBe(true)
  act(() => screen.getByRole('button', { name: 'Zamknij powiadomienie' }).click())
  await pass(100)
  expect([isShown(), action.onClick.mock.calls.length]).toEqual([false, 0])
})

// The limits are 10 000 ms for a warning and 60 000 for a message, and reaching one exactly
// counts. A layout effect sets the mark, so the clock need not move.
it.each<[keyof typeof notify, number, boolean]>([
  ['warning', 15_000, true],
  ['warning', 5000, false],
  ['message', 20_000, false],
  ['message', 60_000, true],
])('a %s of %i ms leaves the buttons of a dialog free: %s', (kind, duration, isAbove) => {
  render(<NotifyToaster />)
  act(() => void notify[kind]('Faktura' as never, { duration }))
  expect(document.querySelector('.k-toasts')!.hasAttribute('data-stays')).toBe(isAbove)
})

it('keeps titled messages apart from notices', async () => {
  render(
    <>
      <NotifyToaster />
      <Toaster />
    </>,
  )
  act(() => void toast({ title: 'Faktura', description: 'FS 148/06', variant: 'destructive' }))
  // Without an id this closes all of `notices`, but `toast` adds to `titledNotices`; its 5000 ms
  // outlast the 1500 that follow.
  act(() => notify.dismiss())
  await pass(1500)
  expect(isShown()).toBe(true)
})
