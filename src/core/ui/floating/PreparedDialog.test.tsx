/*
 * Follows one prepared dialog through a whole round: drawn but out of reach, opened, typed into,
 * closed by Escape and drawn anew. It holds on to the field found before the opening, to prove
 * that opening shows the same element and doesn't build another.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it } from 'vitest'
import { DialogTitle } from './Dialog'
import { PreparedDialog } from './PreparedDialog'

afterEach(cleanup)

function Payment() {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Zapłać
      </button>
      <PreparedDialog open={isOpen} onOpenChange={setOpen} hideCloseButton>
        <DialogTitle>Zapłata</DialogTitle>
        <input aria-label="Kwota" />
      </PreparedDialog>
    </>
  )
}

it('has its content before it opens, shows it only then, and forgets what was typed when it closes', async () => {
  render(<Payment />)
  const prepared = await screen.findByLabelText('Kwota')
  // The content is in the document, but its box carries the dialog role only while open.
  expect(screen.queryByRole('dialog')).toBeNull()
  // laid out, and out of reach for the keyboard
  await expect.poll(() => prepared.closest('[inert]')).not.toBeNull()
  // No inline style with "none" on the way up, so the waiting content keeps its layout.
  expect(prepared.closest('[style*="none"]')).toBeNull()

  fireEvent.click(screen.getByText('Zapłać'))
  expect(await screen.findByRole('dialog', { name: 'Zapłata' })).toBeTruthy()
  expect(prepared.closest('[role=dialog]')).toBe(screen.getByRole('dialog'))
  await expect.poll(() => prepared.closest('[inert]')).toBeNull()
  fireEvent.change(prepared, { target: { value: '50' } })

  fireEvent.keyDown(prepared, { key: 'Escape' })
  await expect.poll(() => screen.queryByRole('dialog')).toBeNull()
  // Asks for the field again, since closing replaces the content and `prepared` is then the old
  // element. That happens a little later, hence the polling and the `?.` for a moment without a
  // field.
  await expect.poll(() => screen.queryByLabelText<HTMLInputElement>('Kwota')?.value).toBe('')
})
