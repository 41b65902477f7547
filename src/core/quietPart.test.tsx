/*
 * Lets a lazily loaded part fail once and checks that the page stays up until the next try
 * succeeds.
 */
import { render, screen } from '@testing-library/react'
import { Suspense } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { quietPart } from './quietPart'

afterEach(() => void vi.useRealTimers())

it('leaves the page as it is while a part cannot be had, and shows it later', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  vi.spyOn(console, 'warn').mockReturnValue()
  const load = vi.fn().mockResolvedValue({ default: () => 'Pytanie' })
  // Only the first call fails; later ones resolve.
  load.mockRejectedValueOnce(new TypeError('Failed to fetch dynamically imported module'))
  const Part = quietPart(load)
  render(
    <>
      Kasa
      <Suspense>
        <Part />
      </Suspense>
    </>,
  )
  await vi.advanceTimersByTimeAsync(1000)
  // One second in, the pause of 15 seconds still runs, and Suspense without a fallback shows
  // nothing.
  expect(document.body.textContent).toBe('Kasa')
  await vi.advanceTimersByTimeAsync(15_000)
  await screen.findByText(/Pytanie/)
})
