/*
 * Checks which links the sidebar shows to whom, which of them it marks as current, and how groups
 * open on a rail. The real list of entries runs against mocked rights: `user.modules` gives access
 * to a module, and `unseen.module` takes away the right to view one. Each test sets these before
 * it renders.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ModuleName } from '@/core/permissions'
import { Sidebar } from './Sidebar'

const user = vi.hoisted(() => ({ isSuperAdmin: false, modules: [] as string[], isTerminal: false }))
const unseen = vi.hoisted(() => ({ module: '' }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
vi.mock('@/core/version', () => ({ UpdateButton: () => null }))
// `/dashboard/employees` gives `employees`; `/dashboard` has no third part and gives undefined, so
// its entry needs no view right.
vi.mock('@/core/routes/rooms', () => ({ moduleOf: (path: string) => path.split('/')[2] }))
vi.mock('@/core/permissions', () => ({
  usePermissions: () => ({ hasModulePermission: (module: string) => module !== unseen.module }),
}))
vi.mock('@/core/assistant', () => ({ useAssistantAccess: () => true }))
vi.mock('@/core/organisation', () => ({
  useOrganization: () => ({
    currentOrganization: null,
    isSuperAdmin: user.isSuperAdmin,
    hasModuleAccess: (module: ModuleName) => user.isSuperAdmin || user.modules.includes(module),
  }),
  usePosTerminal: () => ({ isTerminal: user.isTerminal }),
}))

const open = ({ at = '/dashboard', isRail = false } = {}) =>
  render(
    <MemoryRouter initialEntries={[at]}>
      <Sidebar isRail={isRail} />
    </MemoryRouter>,
  )
/** All links but the product's name. */
const entries = () =>
  screen
    .getAllByRole('link')
    .map((link) => link.textContent)
    .slice(1)

beforeEach(() => {
  Object.assign(user, { isSuperAdmin: false, modules: [], isTerminal: false })
  unseen.module = ''
})
afterEach(cleanup)

it('shows the entries that the user may open, in their order', () => {
  // somebody whom a check lets into everything is still not of the operator's staff
  user.modules = ['settings', 'haccp', 'dashboard', 'inventory']
  open()
  expect(entries()).toEqual(['Panel główny', 'HACCP', 'Magazyn', 'Ustawienia'])
  cleanup()
  user.isSuperAdmin = true
  open()
  // The list holds 29 entries. The one for KSeF goes because expenses may be opened, and the
  // subscription because this mock names no administrator, which leaves 27.
  expect([entries().length, ...entries().slice(-2)]).toEqual([27, 'WhatsApp', 'Administracja SaaS'])
  cleanup()
  // `isSuperAdmin` is still true here, so the empty result comes from the till alone.
  user.isTerminal = true
  open()
  expect(entries()).toEqual([])
})

it('leaves out an entry whose page would refuse the user', () => {
  user.modules = ['dashboard', 'employees', 'pos']
  // Access to the module remains; only the right to view it is gone.
  unseen.module = 'employees'
  open()
  expect(entries()).toEqual(['Panel główny', 'Sprzedaż POS'])
})

it('leads to invoices from KSeF whoever has no page of expenses that does', () => {
  user.modules = ['dashboard', 'invoices_ksef']
  open()
  expect(entries()).toEqual(['Panel główny', 'Faktury z KSeF'])
  cleanup()
  user.modules = ['dashboard', 'invoices_ksef', 'expenses']
  open()
  expect(entries()).toEqual(['Panel główny', 'Faktury zakupowe'])
})

it.each([
  ['/dashboard/employees', ['Pracownicy']],
  ['/dashboard/employees/7b5f', []],
])('marks the page at %s, and its group', (at, marked) => {
  user.modules = ['dashboard', 'employees']
  open({ at })
  // On the profile's path `end` keeps the link unmarked, while `isAt` still counts the path as
  // part of the group.
  expect(screen.queryAllByRole('link', { current: 'page' }).map((link) => link.textContent)).toEqual(marked)
  expect(document.querySelector('[data-current] > .k-group__name')?.textContent).toBe('Zespół')
})

it('opens one group at a time on a rail; Escape gives the keyboard back to its button', () => {
  user.modules = ['dashboard', 'employees', 'tasks', 'invoices', 'expenses']
  open({ isRail: true })
  // The dashboard is the single entry of its group, so the rail shows it as a link without a
  // press.
  expect(entries()).toEqual(['Panel główny'])
  fireEvent.click(screen.getByRole('button', { name: 'Zespół' }))
  fireEvent.click(screen.getByRole('button', { name: 'Finanse' }))
  expect(entries()).toEqual(['Panel główny', 'Faktury sprzedażowe', 'Faktury zakupowe'])
  const entry = screen.getByRole('link', { name: 'Faktury zakupowe' })
  entry.focus()
  fireEvent.keyDown(entry, { key: 'Escape' })
  // The panel has gone with its two links, and the dashboard is left.
  expect(entries()).toHaveLength(1)
  expect(document.activeElement).toBe(screen.getByRole('button', { name: 'Finanse' }))
})
