/*
 * Checks when a failed import of a screen reloads the page, and how loads are shared. Fake timers
 * drive the clock, the mocked network module answers through `server`, and a spy on `reload`
 * counts calls where a real one would leave the page. The time of the last reload is kept in
 * sessionStorage, so it is emptied after each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { lazyWithReload } from './lazyWithReload'

/**
 * `vi.mock` is lifted above the imports, so the object that its factory reads has to be lifted
 * with it.
 */
const server = vi.hoisted(() => ({ answers: true }))
vi.mock('@/core/network', () => ({ reachesBackend: () => Promise.resolve(server.answers) }))

const reload = vi.fn()
const gone = 'Failed to fetch dynamically imported module: https://kelmora.example/assets/HACCP-1a2b.js'
const open = (message: string) =>
  lazyWithReload(() => Promise.reject(new Error(message)))
    .preload()
    .catch((error: Error) => error.message)

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(window.location, 'reload').mockImplementation(reload)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  server.answers = true
  reload.mockReset()
  sessionStorage.clear()
})

it('reloads the page for a screen that a new release replaced, once in half a minute', async () => {
  expect(await open(gone)).toBe(gone)
  expect(reload).toHaveBeenCalledTimes(1)
  // At exactly 30,000 ms the wait is not yet longer than the limit, so the second failure leaves
  // the page; one millisecond more passes it.
  vi.advanceTimersByTime(30_000)
  await open(gone)
  expect(reload).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(1)
  await open(gone)
  expect(reload).toHaveBeenCalledTimes(2)
})

it('keeps the page for a fault of the screen itself, and while the server does not answer', async () => {
  await open('x is not a function')
  server.answers = false
  await open(gone)
  expect(reload).not.toHaveBeenCalled()
})

it('loads a screen again after a failure, and once for all who ask', async () => {
  const load = vi
    .fn()
    .mockRejectedValueOnce(new Error('no answer'))
    .mockResolvedValue({ default: () => null })
  const screen = lazyWithReload(load)
  await expect(screen.preload()).rejects.toThrow('no answer')
  await Promise.all([screen.preload(), screen.preload()])
  // One call is the failure, which clears the kept promise; the other is shared by both later
  // callers.
  expect(load).toHaveBeenCalledTimes(2)
})
