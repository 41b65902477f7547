/*
 * Presses a switched-off Button by pointer and keyboard, inside a form and as a menu's trigger.
 * Both tests rest on the button staying a focusable element that ignores what it receives, instead
 * of being disabled natively.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from '../floating/Menu'
import { Button } from './Button'

afterEach(cleanup)

it('keeps the keyboard in its place when a press switches it off, and takes no other press', async () => {
  const user = userEvent.setup()
  const [press, send, pressRow] = [vi.fn(), vi.fn(), vi.fn()]
  function Order() {
    const [isSent, setSent] = useState(false)
    return (
      // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions -- a row
      <div onClick={pressRow}>
        <form onSubmit={send}>
          <input aria-label="Uwagi" />
          <Button
            type="submit"
            disabled={isSent}
            onClick={(event) => {
              // Without this the first, permitted press would submit the form and count as a send.
              event.preventDefault()
              press()
              setSent(true)
            }}
          >
            Wyślij
          </Button>
        </form>
      </div>
    )
  }
  render(<Order />)
  const button = screen.getByRole('button')
  await user.click(button)
  pressRow.mockClear()
  // A natively disabled button could lose the focus here.
  expect(document.activeElement).toBe(button)
  await user.click(button)
  await user.keyboard('{Enter} ')
  // Enter in a text field submits a form through its submit button, so this way in has to be
  // closed as well.
  await user.type(screen.getByRole('textbox'), 'bez cebuli{Enter}')
  // One press from the first click, and no submission from any of the later attempts.
  expect([press, send].map(({ mock }) => mock.calls.length)).toEqual([1, 0])
})

it('opens no menu while it is off', async () => {
  const user = userEvent.setup()
  render(
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button disabled>Więcej</Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <DropdownMenuItem>Usuń</DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>,
  )
  await user.click(screen.getByRole('button'))
  // The click before has left the focus on the button, so these keys reach it.
  await user.keyboard('{Enter}{ArrowDown}')
  expect(screen.queryByRole('menu')).toBeNull()
})
