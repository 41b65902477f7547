/*
 * Checks that useServedTable fills the sale's tableInfo from the query cache when every fetch
 * fails. The cached tables and the sale's tableId must be in place before the hook is rendered,
 * because no request can supply them afterwards.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { emptySale, sale } from '../cart/state'

vi.mock('../screen/TillProvider', () => ({ useTill: () => ({ organizationId: 'org', branchId: 'branch' }) }))
vi.mock('@/core/organisation', async (original) => ({
  ...(await original<object>()),
  useOrganization: () => ({ currentOrganization: { id: 'org' } }),
}))
const { useServedTable } = await import('./useServedTable')

afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

it('a table that is opened without a network heads its bill all the same', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  const client = new QueryClient()
  const table = { id: 'six', table_number: '6', name: null, seats: 4 }
  // The cached row has a status as well, and the comparison at the end fails if that is carried
  // into tableInfo.
  client.setQueryData(['pos-tables', 'org', 'branch', 'served'], [{ ...table, status: 'free' }])
  sale.set({ ...emptySale, tableId: 'six' })
  renderHook(useServedTable, {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  await waitFor(() => expect(sale.get().tableInfo).toEqual(table))
})
