/*
 * Checks the number and money fields from typing to leaving, with the caller's value written out
 * beside the field. While it has the focus, a field shows a lightly cleaned text with a decimal
 * comma; once left, it shows the value in its final form, with two decimals for money. An empty
 * field reports null, not 0.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { MoneyInput, NumberInput, type NumberInputProps } from './NumberInput'

afterEach(cleanup)

type Settings = Pick<NumberInputProps, 'decimals' | 'negative'> & { money?: boolean }

/**
 * Stands for a caller that stores whatever it is given. The output element has the role "status",
 * by which the tests read the stored value, with null as the word "null".
 */
function Kept({ money, start, ...rest }: Settings & { start: number | null }) {
  const [value, setValue] = useState(start)
  const Kind = money ? MoneyInput : NumberInput
  return (
    <>
      <Kind {...rest} value={value} onValueChange={setValue} />
      <output>{String(value)}</output>
    </>
  )
}

/**
 * Turns any kind of space, such as a non-breaking one between thousands, into an ordinary one, so
 * that the expected text can be typed plainly.
 */
const plain = (text: string) => text.replace(/\s/g, ' ')

// The columns are keys, settings, text while typing, value and text after leaving. Surplus
// decimals are cut and not rounded: "1234,567" becomes 1234.56. A minus is dropped unless negative
// is set.
it.each<[string, Settings, string, string, string]>([
  ['29,5', { money: true }, '29,5', '29.5', '29,50'],
  ['29.50', { money: true }, '29,50', '29.5', '29,50'],
  ['1234,567', { money: true }, '1234,56', '1234.56', '1 234,56'],
  ['-12', { money: true }, '12', '12', '12,00'],
  ['-12', { money: true, negative: true }, '-12', '-12', '-12,00'],
  ['12a,', {}, '12,', '12', '12'],
  ['2,25', { decimals: 0 }, '2,', '2', '2'],
  ['12.50.', { money: true }, '12,50', '12.5', '12,50'],
  ['0,005', {}, '0,005', '0.005', '0,005'],
  [',', {}, ',', 'null', ''],
  ['{Backspace}', { money: true }, '', 'null', ''],
])('takes %s with %o', async (keys, settings, typed, value, left) => {
  const user = userEvent.setup()
  render(<Kept {...settings} start={7} />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  await user.tab()
  await user.keyboard(keys)
  expect([field.value, screen.getByRole('status').textContent]).toEqual([typed, value])
  await user.tab()
  expect(plain(field.value)).toBe(left)
})

// Either separator may mark the thousands when both occur: the last one is the decimal one, so
// "1.234,50" and "1,234.50" are both 1234.5.
it.each([
  ['1 234,50 zł', '1234.5'],
  ['1.234,50', '1234.5'],
  ['1,234.50', '1234.5'],
  ['12,50 zł.', '12.5'],
])('takes %s as it is pasted', async (text, value) => {
  const user = userEvent.setup()
  render(<Kept money start={null} />)
  await user.tab()
  await user.paste(text)
  expect(screen.getByRole('status').textContent).toBe(value)
})

// The caller answers null with 0. That 0 must not appear in the emptied field, or the next keys
// would be added to it.
it('can be emptied and typed anew where the caller takes nothing for 0', async () => {
  const user = userEvent.setup()
  function Price() {
    const [value, setValue] = useState(7.35)
    return <MoneyInput value={value} onValueChange={(typed) => setValue(typed ?? 0)} />
  }
  render(<Price />)
  await user.tab()
  await user.keyboard('{Backspace}12,5')
  await user.tab()
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('12,50')
})
