/*
 * Checks that an amount typed into the cash field replaces the balance that was filled in, instead
 * of being appended to it.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { CashEntry } from './CashEntry'
import { countedCash, emptyCount } from './cashCount'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
afterEach(cleanup)

/**
 * Keeps the count as a parent would, since CashEntry is controlled, and shows the sum in an
 * output, whose implicit role is status.
 */
function Drawer() {
  const [count, setCount] = useState({ ...emptyCount('manual'), manualCash: '0.00' })
  return (
    <>
      <CashEntry count={count} first="manual" onChange={(change) => setCount({ ...count, ...change })} />
      <output>{countedCash(count)}</output>
    </>
  )
}

it('a typed amount takes the place of the balance that stood there', async () => {
  render(<Drawer />)
  await userEvent.click(screen.getByRole('textbox'))
  await userEvent.keyboard('200,5')
  expect(screen.getByRole('status').textContent).toBe('200.5')
})
