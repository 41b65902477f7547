import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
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
  rerender(shown(true))
  expect(screen.getByLabelText('Notatki')).toHaveProperty('value', 'mysz')
  rerender(shown(false))
  rerender(shown(true))
  expect(screen.getByLabelText('Notatki')).toHaveProperty('value', '')
})

it('begins in the first field for whoever opens a form by keyboard', async () => {
  const user = userEvent.setup()
  render(
    <Drawer>
      <SheetTrigger>
        <button type="button">Dodaj</button>
      </SheetTrigger>
      <DrawerContent title="Kontrola">
        <form>
          <input type="hidden" />
          <input aria-label="Notatki" />
        </form>
      </DrawerContent>
    </Drawer>,
  )
  await user.tab()
  await user.keyboard('{Enter}')
  await waitFor(() => expect(document.activeElement).toBe(screen.getByLabelText('Notatki')))
})
