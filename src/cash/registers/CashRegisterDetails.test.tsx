/*
 * Checks the register's page against a simulated backend: that a tick set in an opened movement
 * stays, and that the report covers everything found. `open` replaces the backend's calls and
 * renders the page under a route with an ID. The numbers in the answers differ with and without a
 * search, so a test can tell which answer it is looking at.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { MemoryRouter, Route, Routes } from 'react-router'
import { afterEach, expect, it, vi } from 'vitest'
import { backendClient } from '@/core/client/backendClient'
import CashRegisterDetails from './CashRegisterDetails'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
vi.mock('@/core/organisation', () => ({ useOrganization: () => ({}), useUserBranches: () => ({}) }))
// The gate renders nothing, so the buttons for adding and moving cash are absent. A null limit
// means that no range of days is imposed.
vi.mock('@/core/permissions', () => ({
  PermissionGate: () => null,
  useOrganizationAccessCheck: () => {},
  useModulePermissions: () => ({}),
  usePermissions: () => ({ getDateRangeLimit: () => null, isRestrictedToOwnRecords: () => false, loading: false }),
}))

/**
 * `vi.mock` is moved above the other statements, so the function that its factory uses has to be
 * hoisted too.
 */
const reported = vi.hoisted(() =>
  vi.fn<(reported: Promise<{ movements: unknown[]; balance?: number; search?: object }>) => void>(),
)
vi.mock('../papers/downloadPapers', () => ({ downloadCashReportPdf: reported }))

/**
 * Shared by all tests and changed in place by the simulated update, so that a later read gives the
 * stored tick back.
 */
const movement = {
  transaction_id: 'x',
  transaction_type: 'receipt',
  transaction_date: '2027-01-05',
  amount: 20,
  description: 'Zaliczka',
  is_verified: false,
}
const answer = (data: unknown) => Promise.resolve({ data, error: null })

/** The page of a register with so many movements; the last of all is none of those that a search finds. */
function open(count: number) {
  // Gives the rows of the asked page, at most `p_limit` and none past the count. With 45, a search
  // reports a total of 45 and a balance of 28; without one the total is 52 and the balance 35. Any
  // other call is answered with an empty list.
  const call = (name: string, { p_limit = 0, p_offset = 0, p_search_query = null } = {}) =>
    answer(
      name === 'get_cash_register_transactions_paginated'
        ? Array.from({ length: Math.min(p_limit, count - p_offset) }, (_, index) => ({
            ...movement,
            transaction_id: `x${p_offset + index}`,
            balance_after: p_search_query ? 28 : 35,
            total_count: p_search_query ? count : count + 7,
          }))
        : [],
    )
  vi.spyOn(backendClient, 'call').mockImplementation(call as never)
  // Reading gives the register; updating merges the changes into the shared movement and returns
  // it.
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
}

afterEach(cleanup)

it('keeps the tick of an opened movement once it is stored', async () => {
  open(1)
  fireEvent.click(await screen.findByText('Zaliczka'))
  const sheet = await screen.findByRole('dialog')
  fireEvent.click(sheet.querySelector('input[type=checkbox]')!)
  // The open dialog hides the rest of the page from assistive technology, so the table and its
  // boxes are found only with `hidden`.
  const list = within(screen.getByRole('table', { hidden: true }))
  await waitFor(() => list.getAllByRole('checkbox', { checked: true, hidden: true }))
  // Lets updates that are still pending finish, as one of them could take the tick away again.
  await act(async () => {})
  within(sheet).getByRole('checkbox', { checked: true })
})

// Runs once without a period and once after clicking through the choice of days.
it.each([[[]], [['Każdy dzień', 'Poprzedni miesiąc']]])(
  'reports all that was found (%j), not only the page in sight, the balance at its end, and how much a search left out',
  async (days) => {
    open(45)
    await screen.findAllByText('Zaliczka')
    for (const text of days) fireEvent.click(screen.getByText(text))
    fireEvent.change(screen.getByRole('searchbox'), { target: { value: 'zaliczka' } })
    // The search is applied with a delay. 28,00 appears only in answers to a search, so the report
    // is not asked for too early.
    await screen.findAllByText('28,00')
    fireEvent.click(screen.getByText('Pobierz raport PDF'))
    // The page hands over a promise, which has to be awaited. The last call counts, as calls of an
    // earlier case are still recorded.
    const { movements, balance, search } = await reported.mock.lastCall![0]
    // All 45 movements are there, the balance of 35 comes from the reading without a search, and
    // 52 less 45 leaves 7 out.
    expect([movements.length, balance, search]).toEqual([45, 35, { words: 'zaliczka', leftOut: 7 }])
  },
)
