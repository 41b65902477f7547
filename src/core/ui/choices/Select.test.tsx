/*
 * Checks that `Select` keeps the name of a choice that has left the options, and that it reports a
 * choice exactly once when the options change because of it. The cases run through the list by
 * mouse and then through a key on the closed field.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { Select } from './Select'

afterEach(cleanup)

const option = (value: string) => ({ value, label: value })

/**
 * Works out the options from the value it holds, so the list changes in the same render that
 * brings the new choice.
 */
function Form({
  first,
  options,
  onChange,
}: {
  first: string
  options: (value: string) => string[]
  onChange: (v: string) => void
}) {
  const [value, setValue] = useState(first)
  return (
    <Select
      aria-label="Drukarka"
      value={value}
      options={options(value).map(option)}
      onValueChange={(chosen) => {
        onChange(chosen)
        setValue(chosen)
      }}
    />
  )
}

it('what was chosen keeps its name when it leaves the list', async () => {
  // The value is unlike the label, so the field can show "Iga" only if the option was remembered.
  const iga = { value: 'e1670544', label: 'Iga' }
  const select = (options: { value: string; label: string }[]) => (
    <Select aria-label="Kto" value="e1670544" options={options} onValueChange={() => {}} />
  )
  const { rerender } = render(select([iga, option('Ola')]))
  rerender(select([option('Ola')]))
  const field = screen.getByRole('combobox')
  expect(field.textContent).toBe('Iga')
  fireEvent.click(field)
  await pause()
  // The kept option comes after those on offer.
  expect(screen.getAllByRole('option').map(({ textContent }) => textContent)).toEqual(['Ola', 'Iga'])
})

/**
 * Waits in real time inside `act`, so that delayed updates settle before the next step.
 */
const pause = () => act(() => new Promise((resolve) => setTimeout(resolve, 30)))

const click = (item: HTMLElement) => {
  fireEvent.pointerDown(item, { pointerType: 'mouse' })
  fireEvent.mouseDown(item)
  fireEvent.mouseUp(item)
  fireEvent.click(item)
}

// From "stara", choosing "nowa" removes "stara"; from "inna", choosing "nowa" removes "nowa"
// itself.
it.each([
  [
    'the former choice leaves the list',
    'stara',
    (value: string) => (value === 'stara' ? ['stara', 'nowa', 'inna'] : ['nowa', 'inna']),
  ],
  [
    'it leaves the list itself',
    'inna',
    (value: string) => (value === 'nowa' ? ['stara', 'inna'] : ['stara', 'nowa', 'inna']),
  ],
])('what was chosen or typed holds when %s', async (_, first, options) => {
  const onChange = vi.fn()
  const { unmount } = render(<Form first={first} options={options} onChange={onChange} />)
  fireEvent.click(screen.getByRole('combobox'))
  await pause()
  click(screen.getByRole('option', { name: 'nowa' }))
  await pause()
  // A second call would mean that the list's own reaction to the missing option had been reported
  // as a choice.
  expect(onChange.mock.calls).toEqual([['nowa']])
  // The next render must start from `first` again.
  unmount()

  render(<Form first={first} options={options} onChange={onChange} />)
  const field = screen.getByRole('combobox')
  field.focus()
  await pause()
  // Only "nowa" begins with "n".
  fireEvent.keyDown(field, { key: 'n' })
  await pause()
  // The mock is shared, so the second entry comes from typing.
  expect(onChange.mock.calls).toEqual([['nowa'], ['nowa']])
})
