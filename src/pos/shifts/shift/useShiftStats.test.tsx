/*
 * Checks that refreshStats resolves at once without a network, where a paused query would
 * otherwise keep the cashier waiting.
 */
import { onlineManager, QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import type { CashierShift } from './records'
import { useShiftStats } from './useShiftStats'

vi.mock('@/core/client/backendClient', () => ({ backendClient: { call: async () => ({ data: {}, error: null }) } }))
// With the branch channel enabled the hook opens no channel of its own, which the mocked client
// could not offer.
vi.mock('@/pos/floor', () => ({ isBranchChannelEnabled: () => true, useBranchChannel: () => undefined }))
afterEach(() => onlineManager.setOnline(true))

it('lets a cashier go on to the count of the drawer while there is no network', async () => {
  const client = new QueryClient()
  const shift = { id: 'shift', organization_id: 'organisation' } as CashierShift
  const { result } = renderHook(() => useShiftStats(shift, 'branch', () => undefined), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  // The first read has to finish while still online.
  await waitFor(() => expect(client.getQueryData(['shift-stats', 'shift'])).toBeDefined())
  onlineManager.setOnline(false)
  // If the refresh hung, this text would win the race and fail the assertion.
  const waited = new Promise((resolve) => setTimeout(resolve, 10_000, 'still waiting'))
  expect(await Promise.race([result.current.refreshStats(), waited])).toBeUndefined()
})
