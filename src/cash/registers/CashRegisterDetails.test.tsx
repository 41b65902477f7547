import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { MemoryRouter, Route, Routes } from 'react-router'
import { it, vi } from 'vitest'
import { backendClient } from '@/core/client/backendClient'
import CashRegisterDetails from './CashRegisterDetails'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
vi.mock('@/core/organisation', () => ({ useOrganization: () => ({}), useUserBranches: () => ({}) }))
vi.mock('@/core/permissions', () => ({
  PermissionGate: () => null,
  useOrganizationAccessCheck: () => {},
  useModulePermissions: () => ({}),
  usePermissions: () => ({ getDateRangeLimit: () => null, isRestrictedToOwnRecords: () => false, loading: false }),
}))

it('keeps the tick of an opened movement once it is stored', async () => {
  const movement = {
    transaction_id: 'x',
    transaction_type: 'receipt',
    transaction_date: '2027-01-05',
    amount: 20,
    balance_after: 20,
    description: 'Zaliczka',
    is_verified: false,
    total_count: 1,
  }
  const answer = (data: unknown) => Promise.resolve({ data, error: null })
  vi.spyOn(backendClient, 'call').mockImplementation(((name: string) =>
    answer(name === 'get_cash_register_transactions_paginated' ? [{ ...movement }] : [])) as never)
  vi.spyOn(backendClient, 'from').mockReturnValue({
    select: () => ({ eq: () => ({ single: () => answer({ id: 'k', name: 'Kasa', current_balance: 20 }) }) }),
    update: (changes: object) => ({
      eq: () => ({ select: () => ({ single: () => answer(Object.assign(movement, changes)) }) }),
    }),
  } as never)
  render(
    <QueryClientProvider client={new QueryClient()}>
      <MemoryRouter initialEntries={['/k']}>
        <Routes>
          <Route path="/:id" element={<CashRegisterDetails />} />
        </Routes>
      </MemoryRouter>
    </QueryClientProvider>,
  )
  fireEvent.click(await screen.findByText('Zaliczka'))
  const sheet = screen.getByRole('dialog')
  fireEvent.click(sheet.querySelector('input[type=checkbox]')!)
  const list = within(screen.getByRole('table', { hidden: true }))
  await waitFor(() => list.getAllByRole('checkbox', { checked: true, hidden: true }))
  await act(async () => {})
  within(sheet).getByRole('checkbox', { checked: true })
})
