// @vitest-environment happy-dom
import { renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'

/**
 * Hoisted because vi.mock is moved above the other statements and needs the function by then; the
 * hook is imported after it, so that it gets the mocked tones.
 */
const playTones = vi.hoisted(() => vi.fn())
vi.mock('@/core/sound/tones', () => ({ playTones }))
const { useNewOrderChime } = await import('./useNewOrderChime')

/**
 * Each letter is the id of one order: "bc" means two waiting.
 */
const orders = (ids: string) => ids.split('').map((id) => ({ id }))
const heard = () => playTones.mock.calls.length

beforeEach(() => {
  vi.useFakeTimers()
  playTones.mockClear()
})
afterEach(() => void vi.useRealTimers())

it('chimes five times for a new order, also when another one left at the same moment', () => {
  const { rerender, unmount } = renderHook(({ ids, isOn }) => useNewOrderChime(orders(ids), isOn), {
    initialProps: { ids: 'a', isOn: true },
  })
  expect(heard()).toBe(1)
  vi.advanceTimersByTime(20_000)
  expect(heard()).toBe(2)
  // A new id starts its own series although the count stays at one: 2 heard before, 5 for b, 7 in
  // all.
  rerender({ ids: 'b', isOn: true })
  expect(heard()).toBe(3)
  vi.advanceTimersByTime(300_000)
  expect(heard()).toBe(7)

  // c arrives while the sound is off and is known by the time it is on again, so the count stays
  // at 7.
  rerender({ ids: 'bc', isOn: false })
  rerender({ ids: 'bc', isOn: true })
  vi.advanceTimersByTime(60_000)
  expect(heard()).toBe(7)
  rerender({ ids: 'bcd', isOn: true })
  rerender({ ids: '', isOn: true })
  vi.advanceTimersByTime(60_000)
  expect(heard()).toBe(8)
  rerender({ ids: 'e', isOn: true })
  unmount()
  vi.advanceTimersByTime(60_000)
  expect(heard()).toBe(9)
})
