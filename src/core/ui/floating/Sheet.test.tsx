import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it } from 'vitest'
import { Drawer, DrawerContent } from './Sheet'

afterEach(cleanup)

it('opened again before it is gone, it holds nothing of what was entered before', async () => {
  const shown = (open: boolean) => (
    <Drawer open={open}>
      <DrawerContent title="Kontrola">
        <input aria-label="Notatki" />
      </DrawerContent>
    </Drawer>
  )
  const { rerender } = render(shown(true))
  await userEvent.type(screen.getByLabelText('Notatki'), 'mysz')
  rerender(shown(true))
  expect(screen.getByLabelText('Notatki')).toHaveProperty('value', 'mysz')
  rerender(shown(false))
  rerender(shown(true))
  expect(screen.getByLabelText('Notatki')).toHaveProperty('value', '')
})
