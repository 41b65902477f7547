/*
 * Checks that keys typed on the closed, focused field open the list and narrow it without
 * choosing.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it, vi } from 'vitest'
import { SearchSelect } from './SearchSelect'

afterEach(cleanup)

it('searches for what is typed on the closed field and chooses nothing by itself', async () => {
  const choose = vi.fn()
  // Two names share their first three letters, so only the fourth decides.
  const options = ['Salami', 'Masło', 'Mascarpone'].map((label) => ({ value: label, label }))
  render(<SearchSelect aria-label="Produkt" options={options} value={null} onValueChange={choose} />)
  const user = userEvent.setup({ delay: null })
  screen.getByRole('combobox').focus()
  await user.keyboard('masł')
  expect(choose).not.toHaveBeenCalled()
  expect((await screen.findAllByRole('option')).map((option) => option.textContent)).toEqual(['Masło'])
  // Whatever ends up focused must hold all four letters, none lost on the way.
  await waitFor(() => expect(document.activeElement).toHaveProperty('value', 'masł'))
})
