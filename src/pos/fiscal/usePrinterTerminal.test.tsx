/*
 * Checks which station's printer usePrinterTerminal picks for reports, with the station query
 * replaced by fixed rows and the till's own station remembered in local storage.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { rememberStation } from '@/core/organisation'
import { usePrinterTerminal } from './usePrinterTerminal'

/**
 * Hoisted because vi.mock is moved above the imports and its factory needs this object.
 */
const stations = vi.hoisted(() => ({ rows: [] as object[] }))
vi.mock('@/core/queries', async (original) => ({
  ...(await original<object>()),
  fetchRows: () => Promise.resolve(stations.rows),
}))

// A station remembered by one case would otherwise decide the next.
afterEach(() => {
  cleanup()
  localStorage.clear()
})

const bar = { id: 'bar', printer_ip: '10.0.0.1' }
const garden = { id: 'garden', printer_ip: '10.0.0.2' }
/**
 * Has no printer, so a till set to it gets undefined rather than the bar's printer.
 */
const door = { id: 'door', printer_ip: null }

it.each([
  ['of this till', [bar, garden], 'garden', 'garden'],
  ['of no other till', [bar, door], 'door', undefined],
  ['of the only one, in the office', [door, bar], null, 'bar'],
  ['of nobody knows which, in the office', [bar, garden], null, undefined],
])('reports are printed by the printer %s', async (_, rows, own, expected) => {
  stations.rows = rows
  if (own) rememberStation('branch', own)
  const client = new QueryClient()
  const { result } = renderHook(() => usePrinterTerminal('branch'), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  // Waits for the query to settle, as undefined is also the value before any rows arrive.
  await waitFor(() => expect(client.isFetching()).toBe(0))
  expect(result.current?.id).toBe(expected)
})
