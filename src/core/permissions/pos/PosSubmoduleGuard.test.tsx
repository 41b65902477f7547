/*
 * Renders the guard of the tables screen with rights made up for each case and compares the text
 * that is left on the page. The mocked hook reads `rights.current` when it is called, so a case
 * must set it before rendering.
 */
import { cleanup, render } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, it, vi } from 'vitest'
import { PosSubmoduleGuard } from './PosSubmoduleGuard'

/**
 * `vi.mock` is moved above the imports, so the object that its factory uses has to be hoisted as
 * well.
 */
const rights = vi.hoisted(() => ({ current: {} }))
vi.mock('./usePosPermissions', () => ({ usePosPermissions: () => rights.current }))
afterEach(cleanup)

/**
 * `textContent` puts no space between elements, hence the joined words.
 */
const refusal =
  'Brak dostępuNie masz uprawnień do modułu Kelner i Stoliki.Skontaktuj się z administratorem, aby uzyskać dostęp.Wróć do POS'

it.each([
  ['nothing while the rights are not known', { loading: true, canAccessTables: true }, undefined, ''],
  ['the screen to whoever may use it', { canAccessTables: true }, undefined, 'Sala'],
  ['the screen to whoever may only arrange it', { canManageTables: true }, undefined, 'Sala'],
  ['the way back to others', { canAccessSales: true }, undefined, refusal],
  ['something else to others, where there is something', {}, 'Menu', 'Menu'],
])('shows %s', (_, granted, fallback, shown) => {
  // The case is spread last, so its own `loading: true` replaces the `false`.
  rights.current = { loading: false, ...granted }
  const { container } = render(
    <PosSubmoduleGuard submodule="tables" fallback={fallback}>
      Sala
    </PosSubmoduleGuard>,
    { wrapper: MemoryRouter },
  )
  expect(container.textContent).toBe(shown)
})
