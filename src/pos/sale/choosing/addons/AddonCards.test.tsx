/*
 * Checks with the keyboard alone that focus survives when an add-on's button is replaced by its
 * amount, and the reverse. A small stateful parent feeds every change back into the cards, since
 * the swap happens only once the new choice is rendered.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { addon } from '../menu.fixture'
import { AddonCards } from './AddonCards'
import type { ChosenAddons } from './addons'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
afterEach(cleanup)

it('leaves the keyboard with the add-on that it has taken or given back', async () => {
  const user = userEvent.setup()
  function Addons() {
    const [chosen, setChosen] = useState<ChosenAddons>(new Map())
    const addons = [addon('ser', 3), addon('sos', 2, { pricing_mode: 'weight_based' })]
    return <AddonCards addons={addons} chosen={chosen} onChange={setChosen} takesWeights />
  }
  render(<Addons />)
  const press = (key: string) => user.keyboard(key)
  await user.tab()
  const [cheese] = screen.getAllByRole('button')
  expect(document.activeElement).toBe(cheese)
  await press('{Enter}')
  expect(document.activeElement).toBe(screen.getByRole('button', { name: 'Więcej' }))
  await user.tab()
  await press('{Enter}')
  expect(document.activeElement).toBe(screen.getByRole('textbox'))
  // Two steps back from the kilograms lead to the cheese's stepper, where the press takes its
  // quantity from 1 to 0 and so removes it.
  await user.tab({ shift: true })
  await user.tab({ shift: true })
  await press('{Enter}')
  expect(document.activeElement).toBe(screen.getAllByRole('button')[0])
})
