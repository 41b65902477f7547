/*
 * Drives `useRegisterWrites` against a stubbed client, to show that a stored record still gets its
 * alert after the first attempt did not reach the server. One mock counts the alert inserts and
 * another the record inserts.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { backendClient } from '@/core/client/backendClient'
import { useRegisterWrites } from './useRegisterWrites'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
vi.mock('@/core/organisation', () => ({ useOrganization: () => ({ currentOrganization: { id: 'o' } }) }))

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

it('tells of a record once the network is back that went after it was stored', async () => {
  // The fake clock has to stand before `add` starts the wait for the next try.
  vi.useFakeTimers()
  const alerts = vi
    .fn()
    .mockResolvedValueOnce({ data: null, error: { status: 0 } })
    .mockResolvedValue({ data: null, error: null })
  const records = vi.fn().mockResolvedValue({ data: null, error: null })
  vi.spyOn(backendClient, 'from').mockImplementation(((name: string) => ({
    insert: name === 'haccp_alerts' ? alerts : records,
  })) as never)
  const { result } = renderHook(() => useRegisterWrites('haccp_thermal_processing'), {
    wrapper: ({ children }) => <QueryClientProvider client={new QueryClient()}>{children}</QueryClientProvider>,
  })
  const alert = { severity: 'critical', title: 'Za słaba obróbka', message: '72°C' } as const
  // `add` gives true although the alert failed: the retry runs on without being awaited.
  expect(await result.current.add('r', 'b', { product_name: 'Kurczak' }, 'Zapisane', alert)).toBe(true)
  expect(alerts).toHaveBeenCalledTimes(1)
  // The hook waits 10 seconds between tries, so a minute would leave room for more; the second
  // insert succeeds, and the count stops at 2.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(records).toHaveBeenCalledTimes(1)
  expect(alerts).toHaveBeenCalledTimes(2)
  expect(alerts.mock.lastCall![0]).toMatchObject({ branch_id: 'b', source_id: 'r', title: 'Za słaba obróbka' })
})
