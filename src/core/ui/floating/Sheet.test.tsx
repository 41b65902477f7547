import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it } from 'vitest'
import { Dialog, DialogContent } from './Dialog'
import { Drawer, DrawerContent } from './Sheet'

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
