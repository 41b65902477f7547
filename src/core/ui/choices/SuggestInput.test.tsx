/*
 * Runs SuggestInput inside a form to settle who gets the Enter key: the open list or the form
 * around it.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { SuggestInput } from './SuggestInput'

afterEach(cleanup)

function Product() {
  const [text, setText] = useState('')
  // With no suggestions, the typed text becomes the one entry, shown as this label.
  return <SuggestInput value={text} onValueChange={setText} suggestions={[]} nothingFits="Użyj tej nazwy" />
}

it('takes Enter for the open list, and only the next one sends the form', async () => {
  const user = userEvent.setup()
  // Cancels the browser's own submission; the test only counts calls.
  const send = vi.fn((event: { preventDefault: () => void }) => event.preventDefault())
  render(
    <form onSubmit={send}>
      <Product />
      <button type="submit">Zapisz</button>
    </form>,
  )
  await user.type(screen.getByRole('combobox'), 'Rukola')
  await screen.findByText('Użyj tej nazwy')
  await user.keyboard('{Enter}')
  expect(send).not.toHaveBeenCalled()
  await user.keyboard('{Enter}')
  expect(send).toHaveBeenCalledOnce()
})
