/*
 * Checks which quantities the field writes and what it shows after it is left, with a small parent
 * standing in for the stored value.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { QuantityInput } from './QuantityInput'

afterEach(cleanup)

/**
 * Starts at 2; a refused write leaves that value and calls undo instead.
 */
function Link({ refuse, written }: { refuse: boolean; written: number[] }) {
  const [stored, setStored] = useState(2)
  const write = (quantity: number, undo: () => void) => {
    written.push(quantity)
    if (refuse) undo()
    else setStored(quantity)
  }
  return <QuantityInput label="Ilość" value={stored} onChange={write} />
}

it.each([
  ['0,25', false, [0.25], '0,25'],
  ['{Backspace}', false, [1], '1'],
  ['0', false, [1], '1'],
  ['-3', false, [], '2'],
  ['5', true, [5], '2'],
])('when %s is typed and refused is %s, writes %j and shows %s', async (keys, refuse, expected, shown) => {
  const user = userEvent.setup()
  const written: number[] = []
  render(<Link refuse={refuse} written={written} />)
  // Tab focuses the field and selects its content, so typing replaces the 2. The second tab leaves
  // the field, which writes at once without waiting for the pause.
  await user.tab()
  await user.keyboard(keys)
  await user.tab()
  expect(written).toEqual(expected)
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe(shown)
})
