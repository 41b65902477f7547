/*
 * Drives the pad through a small parent, first with keys sent to the page and then with clicks,
 * and reads the outcome from an output element. The parent must hold the value, because the pad
 * works out each next text from the one it is handed.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { NumberPad } from './NumberPad'

afterEach(cleanup)

function Amount({ places }: { places?: number }) {
  const [value, setValue] = useState('')
  return (
    <>
      <output>{value}</output>
      <input aria-label="Uwagi" />
      <NumberPad
        aria-label="Kwota"
        value={value}
        onValueChange={setValue}
        places={places}
        length={5}
        quick={[{ label: 'równo', value: '34' }]}
      />
    </>
  )
}
const shown = () => document.querySelector('output')!.textContent

// A lone 0 gives way to the next digit only where places are set: "007" ends as 7, while "0012"
// without them keeps its zeros.
it.each([
  ['12,345', 2, '12,34'],
  [',5', 2, '0,5'],
  ['007', 2, '7'],
  ['0012', undefined, '0012'],
  ['1,2', undefined, '12'],
  ['1234567', undefined, '12345'],
  ['12{Backspace}3', undefined, '13'],
])('takes %s from a keyboard with %s places as %s', async (keys, places, value) => {
  render(<Amount places={places} />)
  await userEvent.keyboard(keys)
  expect(shown()).toBe(value)
})

it('begins a new number after a whole one, and leaves another field its digits', async () => {
  render(<Amount places={2} />)
  await userEvent.click(screen.getByRole('button', { name: 'równo' }))
  await userEvent.click(screen.getByRole('button', { name: '7' }))
  // These keydowns start inside an input, which the pad's document listener passes over.
  await userEvent.type(screen.getByLabelText('Uwagi'), '12')
  expect(shown()).toBe('7')
})
