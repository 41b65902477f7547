/*
 * Renders useNetworkStatus against a mocked connection and checks the pair of online and reachable
 * after probes, browser events and marks. The real reachesBackend runs in between, so a test
 * steers the outcome through `backend.fetch` and `online`. Both are reset before each test.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { useNetworkStatus } from './useNetworkStatus'

const backend = vi.hoisted(() => ({
  url: 'http://backend.example',
  fetch: vi.fn(),
  whenReached: new Set<() => void>(),
}))
vi.mock('@/core/client/backendClient', () => ({ backendClient: { connection: backend } }))

const ready = () => Promise.resolve(Response.json({ ready: true }))
let online = true
beforeEach(() => {
  // Only the interval is faked: promises still settle by themselves, and the time limit of a probe
  // runs on the real clock.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  vi.spyOn(navigator, 'onLine', 'get').mockImplementation(() => online)
  vi.spyOn(console, 'log').mockReturnValue()
  online = true
  backend.fetch.mockReset().mockImplementation(ready)
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const open = async (intervalMs?: number) => {
  const hook = renderHook((period: number | undefined) => useNetworkStatus(period), { initialProps: intervalMs })
  // An empty act lets the first probe, started on mount, settle before the test looks.
  await act(async () => {})
  const state = () => [hook.result.current.isOnline, hook.result.current.isBackendReachable]
  return { ...hook, state }
}
const pass = (seconds: number) => act(async () => void vi.advanceTimersByTime(seconds * 1000))

it('notices a backend that stops answering, and one that answers again', async () => {
  const { state, result } = await open()
  expect(state()).toEqual([true, true])
  backend.fetch.mockRejectedValue(new DOMException('too late', 'TimeoutError'))
  await pass(30)
  expect(state()).toEqual([true, false])
  // An answer alone is not enough: with status 502 `answer.ok` is false, so the backend stays
  // unreachable.
  backend.fetch.mockResolvedValue(new Response('bad gateway', { status: 502 }))
  await pass(30)
  expect(state()).toEqual([true, false])
  backend.fetch.mockImplementation(ready)
  await pass(30)
  expect(state()).toEqual([true, true])
  act(() => result.current.markUnreachable())
  expect(state()).toEqual([true, false])
  // another question was answered
  await act(async () => backend.whenReached.forEach((tell) => tell()))
  expect(state()).toEqual([true, true])
})

it('asks nobody while the browser is offline', async () => {
  const { state } = await open()
  backend.fetch.mockClear()
  online = false
  act(() => void window.dispatchEvent(new Event('offline')))
  expect(state()).toEqual([false, false])
  // Two intervals pass, and reachesBackend gives up each time before it fetches.
  await pass(60)
  expect([state(), backend.fetch.mock.calls.length]).toEqual([[false, false], 0])
  online = true
  await act(async () => void window.dispatchEvent(new Event('online')))
  expect(state()).toEqual([true, true])
})

it('hears nothing in an answer to what it asked before the network went away', async () => {
  const { state, result } = await open()
  const goOffline = () => void window.dispatchEvent(new Event('offline'))
  // Both ways raise the hook's counter after the probe has asked, so its late answer no longer
  // matches and is dropped. `online` stays true throughout, so the next interval probes again and
  // gets the usual answer.
  for (const goAway of [result.current.markUnreachable, goOffline]) {
    let answer: ((response: Response) => void) | undefined
    backend.fetch.mockReturnValueOnce(new Promise<Response>((resolve) => (answer = resolve)))
    await pass(30)
    act(goAway)
    await act(async () => answer?.(Response.json({ ready: true })))
    expect(state()[1]).toBe(false)
    await pass(30)
    expect(state()).toEqual([true, true])
  }
})

it('asks at once when the period changes, and no more once it is gone', async () => {
  const { rerender, unmount } = await open()
  rerender(5000)
  await pass(5)
  // One probe on mount, one when the new period restarts the effect, one after 5 seconds.
  expect(backend.fetch).toHaveBeenCalledTimes(3)
  unmount()
  await pass(60)
  expect(backend.fetch).toHaveBeenCalledTimes(3)
})
