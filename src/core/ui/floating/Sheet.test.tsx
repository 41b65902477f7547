/*
 * Checks two promises of the sheets against the real components: each opening starts with empty
 * fields, even when the one before has not finished closing, and a form opened by keyboard gets
 * the focus in its first usable field. The first is tried on the ordinary dialog too, the second
 * also with a form that arrives late.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { lazy, type ReactNode, Suspense } from 'react'
import { afterEach, expect, it } from 'vitest'
import { Dialog, DialogContent } from './Dialog'
import { Drawer, DrawerContent, SheetTrigger } from './Sheet'

afterEach(cleanup)

it.each([
  ['drawer', Drawer, DrawerContent],
  ['dialog', Dialog, DialogContent],
])('a %s that is opened again before it is gone holds nothing of what was entered before', async (_, Root, Content) => {
  const shown = (open: boolean) => (
    <Root open={open}>
      <Content title="Kontrola">
        <input aria-label="Notatki" />
      </Content>
    </Root>
  )
  const { rerender } = render(shown(true))
  await userEvent.type(screen.getByLabelText('Notatki'), 'mysz')
  // Drawing again while open is no new opening, so the entry has to stay.
  rerender(shown(true))
  expect(screen.getByLabelText('Notatki')).toHaveProperty('value', 'mysz')
  // Nothing is awaited between closing and opening, so the old popup may still be there.
  rerender(shown(false))
  rerender(shown(true))
  expect(screen.getByLabelText('Notatki')).toHaveProperty('value', '')
})

it.each([
  ['is there', 0],
  ['comes late', 50],
])('begins in the first field of a form that %s, for whoever opens it by keyboard', async (_, delay) => {
  const user = userEvent.setup()
  const form = (
    <form>
      <input type="hidden" />
      <input aria-label="Notatki" />
    </form>
  )
  // Stands in for a form fetched on demand. With a delay of 0 it is never drawn, so its timer
  // never starts.
  const Late = lazy(
    () => new Promise<{ default: () => ReactNode }>((come) => setTimeout(come, delay, { default: () => form })),
  )
  render(
    <Drawer>
      <SheetTrigger>
        <button type="button">Dodaj</button>
      </SheetTrigger>
      <DrawerContent title="Kontrola">
        {delay ? (
          <Suspense>
            <Late />
          </Suspense>
        ) : (
          form
        )}
      </DrawerContent>
    </Drawer>,
  )
  // Opened by keys on purpose: after a press by mouse the sheet leaves the first focus to the
  // library. The hidden input ahead of "Notatki" has to be passed over.
  await user.tab()
  await user.keyboard('{Enter}')
  await waitFor(() => expect(document.activeElement).toBe(screen.getByLabelText('Notatki')))
})
