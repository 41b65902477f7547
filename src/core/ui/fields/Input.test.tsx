/*
 * Checks decimal entry on two levels: first the functions that turn text into clean text and
 * numbers, then the field inside a form that keeps only the number. The form tests matter because
 * a number cannot hold "1.50" or "-", so the field must remember the typed text itself and let go
 * of it when it is left or when the form sets another value.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { normalizeDecimalInput, parseDecimalInput, readNumber } from './decimal'
import { Input } from './Input'

afterEach(cleanup)

// Each row holds the text, its cleaned form and the number. A single separator is the decimal one,
// as "1.250." gives 1.25, while in "-1.234,56" the last one counts and the other goes. Text
// without a usable number gives 0, and so do 400 nines, which are too large for a finite number.
it.each([
  ['1,5', '1.5', 1.5],
  ['1 234,56 zł', '1234.56', 1234.56],
  ['12.3.4', '12.34', 12.34],
  ['-1.234,56', '-1234.56', -1234.56],
  ['1,234,567.8', '1234567.8', 1234567.8],
  ['12.50.', '12.50', 12.5],
  ['12,50 zł.', '12.50', 12.5],
  ['1.250.', '1.250', 1.25],
  ['12 (2 otwarte)', '12', 12],
  ['12x34', '1234', 1234],
  ['−124,30', '-124.30', -124.3],
  ['-1,2-3', '-1.23', -1.23],
  ['5-', '5', 5],
  [',75', '.75', 0.75],
  ['zł', '', 0],
  ['.', '.', 0],
  ['-', '-', 0],
  ['٣', '', 0],
  ['9'.repeat(400), '9'.repeat(400), 0],
])('reads %s', (text, clean, number) => {
  expect([normalizeDecimalInput(text), parseDecimalInput(text)]).toEqual([clean, number])
})

// Here reading stops where the number ends: "2x6" is 2, whereas the cleaning above turns "12x34"
// into 1234. Text that does not begin with a number gives null and not 0.
it.each([
  ['1 000', 1000],
  ['1\u00a0000,5 g', 1000.5],
  ['12 (2 otwarte)', 12],
  ['2x6', 2],
  ['3 kg', 3],
  ['- 2,50 zł.', -2.5],
  ['+10%', 10],
  ['1.234,50', 1234.5],
  [',5', 0.5],
  ['7,', 7],
  ['ok. 5', null],
  [' ', null],
  ['-', null],
])('takes the number that "%s" begins with', (text, number) => expect(readNumber(text)).toBe(number))

/** A form that keeps the parsed number, as most do. */
function Price({ start }: { start: number }) {
  // Keeps the parsed number and drops the text, so after "1.50" the field is handed 1.5.
  const [price, setPrice] = useState(start)
  return (
    <>
      <Input type="number" value={price} onChange={(event) => setPrice(parseDecimalInput(event.target.value))} />
      <button type="button" onClick={() => setPrice(0)} onMouseDown={(event) => event.preventDefault()}>
        Reset
      </button>
    </>
  )
}

// The last two columns are the text before and after leaving the field. A lone minus may stay
// because it agrees with the form's 0; a lone point does not, so the 0 shows at once.
it.each([
  ['a comma', '{Control>}a{/Control}12,5', '12.5', '12.5'],
  ['a trailing point and zeros', '{Control>}a{/Control}1.50', '1.50', '1.5'],
  ['a lone minus', '{Control>}a{/Control}-', '-', '0'],
  ['a lone point', '{Control>}a{/Control}.', '0', '0'],
  ['an empty field', '{Control>}a{/Control}{Backspace}', '', '0'],
])('shows %s as typed until the field is left', async (_, keys, typed, left) => {
  const user = userEvent.setup()
  render(<Price start={7} />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  await user.click(field)
  await user.keyboard(keys)
  expect(field.value).toBe(typed)
  await user.tab()
  expect(field.value).toBe(left)
})

it('keeps the caret where a letter was refused, and yields to a value that the form changed', async () => {
  const user = userEvent.setup()
  render(<Price start={1234} />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  await user.click(field)
  // The caret starts between 2 and 3 of "1234". The x is refused without moving it, the comma
  // gives "12.34" and the 5 gives "12.534", with the caret behind it at 4.
  await user.type(field, 'x,5', { initialSelectionStart: 2, initialSelectionEnd: 2 })
  expect([field.value, field.selectionStart]).toEqual(['12.534', 4])
  // The button prevents the default of mousedown, so the field keeps the focus and is never left.
  // The 0 must therefore show because it disagrees with the typed text.
  await user.click(screen.getByRole('button'))
  expect(field.value).toBe('0')
})
