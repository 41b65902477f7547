/*
 * Checks in a rendered DOM, with simulated pointer and keys, which ways out close a dialog, what
 * the callbacks hear and where the focus goes afterwards. The first cases share a helper that
 * opens an ordinary dialog with the given closing rules, and then press beside it, press Escape or
 * look for the close button. The confirmation cases check that the handler runs before the
 * closing, and what the promise answers. The DOM is cleared after each test, so that queries by
 * role don't meet a dialog left over from the one before.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { Button } from '../buttons/Button'
import { AlertDialog, AlertDialogAction, AlertDialogCancel, AlertDialogContent, AlertDialogTitle } from './AlertDialog'
import { confirm, ConfirmHost } from './confirm'
import { Dialog, DialogContent, DialogTitle, DialogTrigger, type DialogContentProps } from './Dialog'

afterEach(cleanup)

/**
 * Opens by the trigger and waits for the dialog under its title, so a caller starts with
 * `onOpenChange` already called once, with true.
 */
async function openDialog(content: DialogContentProps) {
  const user = userEvent.setup()
  const onOpenChange = vi.fn()
  render(
    <Dialog onOpenChange={onOpenChange}>
      <DialogTrigger>
        <Button>Zmień</Button>
      </DialogTrigger>
      <DialogContent {...content}>
        <DialogTitle>Nazwa lokalu</DialogTitle>
      </DialogContent>
    </Dialog>,
  )
  await user.click(screen.getByRole('button', { name: 'Zmień' }))
  await screen.findByRole('dialog', { name: 'Nazwa lokalu' })
  // Presses the layer that `DialogContent` lays around the popup, so the press is outside the
  // popup but still in the dialog's own portal.
  const pressOutside = () => user.click(document.querySelector('.k-over')!)
  return { user, onOpenChange, pressOutside }
}
const isClosed = () => waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())

it('stays open when somebody presses beside it, and tells who asked', async () => {
  const onPointerDownOutside = vi.fn()
  const { user, onOpenChange, pressOutside } = await openDialog({ onPointerDownOutside })
  await pressOutside()
  expect(screen.getByRole('dialog')).toBeTruthy()
  // The content's handler hears the press once, while the root's callback still holds nothing but
  // the opening: a cancelled closing is not passed on.
  expect([onPointerDownOutside.mock.calls.length, onOpenChange.mock.calls]).toEqual([1, [[true]]])
  await user.keyboard('{Escape}')
  await isClosed()
})

it('closes on a press beside it when asked to', async () => {
  const onInteractOutside = vi.fn()
  const { pressOutside } = await openDialog({ closeOnOutsideClick: true, onInteractOutside })
  await pressOutside()
  await isClosed()
  expect(onInteractOutside).toHaveBeenCalledOnce()
})

it('keeps what was entered when somebody presses Escape, if asked to', async () => {
  const { user, onOpenChange } = await openDialog({ closeOnEscape: false })
  await user.keyboard('{Escape}')
  expect(screen.getByRole('dialog')).toBeTruthy()
  expect(onOpenChange.mock.calls).toEqual([[true]])
})

it('has a close button unless it is hidden', async () => {
  const { user } = await openDialog({})
  await user.click(screen.getByRole('button', { name: 'Close' }))
  await isClosed()
  // The second dialog needs an empty document, or the queries would find two triggers called
  // "Zmień".
  cleanup()
  await openDialog({ hideCloseButton: true })
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull()
})

it.each(['Usuń', 'Zostaw'])('a confirmation closes with "%s" after the handler has run', async (name) => {
  const user = userEvent.setup()
  const order: string[] = []
  render(
    <AlertDialog defaultOpen onOpenChange={(open) => order.push(`open ${open}`)}>
      <AlertDialogContent>
        <AlertDialogTitle>Usunąć?</AlertDialogTitle>
        <AlertDialogCancel onClick={() => order.push('Zostaw')}>Zostaw</AlertDialogCancel>
        <AlertDialogAction onClick={() => order.push('Usuń')}>Usuń</AlertDialogAction>
      </AlertDialogContent>
    </AlertDialog>,
  )
  await user.click(await screen.findByRole('button', { name }))
  // `defaultOpen` reports no opening, so pressing "Usuń" leaves exactly "Usuń", "open false".
  expect(order).toEqual([name, 'open false'])
})

it('confirm answers yes only when the action was pressed', async () => {
  const user = userEvent.setup()
  render(<ConfirmHost />)
  // Keeps the promise without awaiting it at first, since it settles only after `answer` has
  // pressed something. Returning it from the async function makes the caller wait for the boolean
  // itself.
  const ask = async (answer: () => Promise<void>) => {
    const answered = confirm({ title: 'Usunąć fakturę?', action: 'Usuń fakturę' })
    await screen.findByRole('alertdialog', { name: 'Usunąć fakturę?' })
    await answer()
    return answered
  }
  expect(await ask(() => user.click(screen.getByRole('button', { name: 'Usuń fakturę' })))).toBe(true)
  expect(await ask(() => user.keyboard('{Escape}'))).toBe(false)
  expect(await ask(() => user.click(screen.getByRole('button', { name: 'Zostaw' })))).toBe(false)
})

it('gives the keyboard back to what opened it, also when a field takes it at once', async () => {
  const user = userEvent.setup()
  // Opens by state and without a `DialogTrigger`, so the way back to the button cannot come from a
  // trigger the library knows.
  function Category() {
    const [isOpen, setOpen] = useState(false)
    return (
      <>
        <Button onClick={() => setOpen(true)}>Edytuj</Button>
        <Dialog open={isOpen} onOpenChange={setOpen}>
          <DialogContent>
            {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- as in forms that are opened to type a name */}
            <input autoFocus />
          </DialogContent>
        </Dialog>
      </>
    )
  }
  render(<Category />)
  const opener = screen.getByRole('button')
  await user.click(opener)
  // Escape may come only after the field has the focus; otherwise the case of a field that takes
  // it at once would go untested.
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole('textbox')))
  await user.keyboard('{Escape}')
  await isClosed()
  await waitFor(() => expect(document.activeElement).toBe(opener))
})
