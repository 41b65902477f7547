/*
 * Checks with fake timers that a film that fails to load is left after a pause, whether or not
 * there is another one.
 */
import { act, cleanup, fireEvent, render } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Slides } from './Slides'
import type { ShownFile } from './useSecondScreen'

beforeEach(() => void vi.useFakeTimers())
// Unmounts first, so that the timers of Slides are cleared while the fake clock is still in place.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const film = (id: string): ShownFile => ({ id, type: 'video', url: `/${id}.mp4`, seconds: null })

it.each([
  ['tries the next film', ['a', 'b'], '/b.mp4'],
  ['tries its only film again', ['a'], '/a.mp4'],
])('%s a moment after one could not be shown, and not at once', (_, ids, expected) => {
  const { container } = render(<Slides files={ids.map(film)} secondsOf={() => 5} fadeMs={500} />)
  const broken = container.querySelector('video')!
  fireEvent.error(broken)
  // The change is due after 2 seconds plus 500 ms of fading: not yet at 1 second, but done at 3.
  act(() => void vi.advanceTimersByTime(1000))
  expect(container.querySelector('video')).toBe(broken)
  act(() => void vi.advanceTimersByTime(2000))
  const tried = container.querySelector('video')!
  // A lone film keeps its address, so only a new element proves the second try.
  expect(tried).not.toBe(broken)
  expect(tried.getAttribute('src')).toBe(expected)
})
