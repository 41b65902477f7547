/*
 * Renders the hook against a backend kept in memory and pays out of the drawer three times under
 * one operation id. The inserted rows stay in a Map that outlives the separate calls, so a later
 * payment meets the row of the earlier one. A mock takes the place of the toast and shows what the
 * cashier is told.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { useCashierShift } from './useCashierShift'

/**
 * The vi.mock calls are hoisted above the imports, so what their factories share has to be hoisted
 * with them.
 */
const { told, drawer } = vi.hoisted(() => ({ told: vi.fn(), drawer: new Map<string, object>() }))

vi.mock('@/auth', () => ({ useAuth: () => ({ user: { id: 'cashier' } }) }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
vi.mock('./useShiftStats', () => ({ useShiftStats: () => ({ stats: null, refreshStats: async () => undefined }) }))
vi.mock('@/core/organisation', () => ({
  useOrganization: () => ({ currentOrganization: { id: 'organisation' } }),
  startingFromLastKnown: (queryKey: unknown, queryFn: unknown) => ({ queryKey, queryFn }),
}))
vi.mock('@/core/ui', async (actual) => ({ ...(await actual<object>()), toast: told }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    from: (table: string) => {
      // Belongs to one query chain: eq remembers the id here for maybeSingle, and conditions on
      // other columns are ignored.
      let id = ''
      const rows = {
        select: () => rows,
        eq: (column: string, value: string) => {
          if (column === 'id') id = value
          return rows
        },
        maybeSingle: async () => ({
          data: table === 'pos_cashier_shifts' ? { id: 'shift', organization_id: 'organisation' } : drawer.get(id),
          error: null,
        }),
        insert: async (row: { id: string }) => {
          const message = 'duplicate key value violates unique constraint "pos_shift_cash_operations_pkey"'
          if (drawer.has(row.id)) return { error: { code: '23505', status: 409, message } }
          drawer.set(row.id, row)
          return { error: null }
        },
      }
      return rows
    },
  },
}))

it('says in words that an earlier version of a payment out of the drawer stands, and takes the same one once', async () => {
  const client = new QueryClient()
  const { result } = renderHook(() => useCashierShift('branch'), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  await waitFor(() => expect(result.current.activeShift).not.toBeNull())
  const pay = (amount: number) => result.current.addCashOperation('cash_out', amount, 'cytryny', 'operation')
  expect(await pay(20)).toBe(true)
  expect(await pay(20)).toBe(true)
  // The stored row holds 20, so the repeated 20 counted as done, while 30 under the same id is
  // refused and changes nothing.
  expect(await pay(30)).toBe(false)
  expect(told).toHaveBeenLastCalledWith(
    expect.objectContaining({ description: expect.stringContaining('Zapisano już poprzednią wersję') }),
  )
  expect(drawer.get('operation')).toMatchObject({ amount: 20 })
})
