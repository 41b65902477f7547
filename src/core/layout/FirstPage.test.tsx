/*
 * Renders `FirstPage` at `/dashboard` and reads from the address printed beside it where it led.
 * The organisation and permission mocks share one `user` object, which each row of the table fills
 * anew, while the list of entries and the choice among them are the real ones.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter, useLocation } from 'react-router'
import { afterEach, expect, it, vi } from 'vitest'
import { FirstPage } from './FirstPage'

/**
 * Hoisted, since the `vi.mock` factories run before ordinary constants of this module exist.
 */
const user = vi.hoisted(() => ({
  loading: false,
  isTerminal: false,
  modules: [] as string[],
  currentOrganization: null as object | null,
}))
vi.mock('@/core/permissions', () => ({ usePermissions: () => user }))
// Without a module for the path, `useNavigation` skips the view right, which this user object does
// not offer.
vi.mock('@/core/routes/rooms', () => ({ moduleOf: () => undefined }))
vi.mock('@/core/assistant', () => ({ useAssistantAccess: () => true }))
vi.mock('@/core/organisation', () => ({
  usePosTerminal: () => user,
  useOrganization: () => ({ ...user, hasModuleAccess: (module: string) => user.modules.includes(module) }),
}))
afterEach(cleanup)

const Address = () => useLocation().pathname

it.each([
  ['the first page that the user may open', { modules: ['dashboard', 'pos', 'tasks'] }, '/dashboard/tasks', false],
  ['nowhere before the rights are known', { loading: true }, '/dashboard', false],
  ['nowhere on a shared till, which goes to the POS by itself', { isTerminal: true }, '/dashboard', false],
  ['the time clock, when that is all', { currentOrganization: {} }, '/dashboard/work-hours/nfc', false],
  ['a word to whoever may open nothing', {}, '/dashboard', true],
])('leads to %s', (_, who, address, isRefused) => {
  // The defaults come before the row's own values, so nothing carries over from the row before.
  Object.assign(user, { loading: false, isTerminal: false, modules: [], currentOrganization: null }, who)
  const { container } = render(
    <MemoryRouter initialEntries={['/dashboard']}>
      <FirstPage />
      <output>
        <Address />
      </output>
    </MemoryRouter>,
  )
  expect([container.querySelector('output')!.textContent, screen.queryByRole('alert') !== null]).toEqual([
    address,
    isRefused,
  ])
})
