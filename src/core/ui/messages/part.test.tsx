/*
 * Lets a lazily loaded part fail once and then arrive, to check that a retry button stands in its
 * place and brings it.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { Suspense } from 'react'
import { expect, it, vi } from 'vitest'
import { partOfScreen } from './part'

it('says that a first screen cannot be had, and asks for it once until somebody tries again', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  // The wording matters: `isMissingFile` goes by the message, and `Place` throws other errors on.
  const load = vi
    .fn()
    .mockRejectedValueOnce(new TypeError('Failed to fetch dynamically imported module: /assets/Auth.js'))
    .mockResolvedValue({ default: () => <p>Logowanie</p> })
  const Part = partOfScreen(load)
  render(
    <Suspense fallback="…">
      <Part />
    </Suspense>,
  )
  const again = await screen.findByRole('button')
  expect(load).toHaveBeenCalledTimes(1)
  fireEvent.click(again)
  await screen.findByText('Logowanie')
})
