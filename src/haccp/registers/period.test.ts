/*
 * Runs the register view's hook on a fake clock that crosses midnight in Poland.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { useRegisterView } from './period'

// Unmounting comes first, so the hook clears its interval while the fake timers that made it are
// still in place.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

it('goes on to the new day until somebody chooses other days', () => {
  vi.useFakeTimers({ now: new Date('2026-06-12T21:59:30Z') }) // half a minute to midnight in Warsaw
  const { result } = renderHook(() => useRegisterView(7))
  expect(result.current.period).toEqual({ from: '2026-06-05', to: '2026-06-12' })
  // The hook looks at the day every 60 seconds, so this step fires it once, at 00:00:30 in Warsaw.
  act(() => void vi.advanceTimersByTime(60_000))
  expect(result.current.period).toEqual({ from: '2026-06-06', to: '2026-06-13' })

  const chosen = { from: '2026-06-01', to: '2026-06-13' }
  act(() => result.current.setPeriod(chosen))
  act(() => void vi.advanceTimersByTime(24 * 3_600_000))
  expect(result.current.period).toEqual(chosen)
})
