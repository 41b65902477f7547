/*
 * Moves the range from rows 3 to 14 to four others and follows it frame by frame: each frame may
 * add one row at most, and the whole range must stand at the end.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { useRowByRow } from './useRowByRow'

it.each([
  ['down', [5, 17]],
  ['up', [0, 8]],
  ['far away', [300, 312]],
  ['to a shorter list', [0, 2]],
] as const)('fills the window %s, no more than one new row with each frame', (_, [from, to]) => {
  vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'cancelAnimationFrame'] })
  const { result, rerender } = renderHook((range: readonly [number, number]) => useRowByRow(range), {
    initialProps: [3, 14],
  })
  expect(result.current).toEqual([3, 14])
  let known: readonly [number, number] = result.current
  // Counts the rows drawn now that the last call did not see, then remembers the present range, so
  // it is called once for each frame.
  const added = () => {
    const [first, last] = result.current
    const rows = Array.from({ length: last - first }, (_, index) => first + index)
    const count = rows.filter((row) => row < known[0] || row >= known[1]).length
    known = result.current
    return count
  }
  rerender([from, to])
  // The jump to 300 shares no row with the old range: it draws one at once and needs 11 frames for
  // the rest.
  for (let frame = 0; frame < 12; frame++) {
    expect(added()).toBeLessThanOrEqual(1)
    act(() => void vi.advanceTimersToNextFrame())
  }
  expect(result.current).toEqual([from, to])
  vi.useRealTimers()
})
