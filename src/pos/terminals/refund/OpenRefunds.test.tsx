/*
 * Renders the branch's list of open refunds over two faked rows, of which the polled payment
 * service knows one and has not heard of the other. Only the unheard one may lead to a question to
 * staff.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { render, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { SignedInContext } from '@/core/signedIn'
import { OpenRefundsOfBranch } from './OpenRefunds'

/**
 * The amount tells the two rows apart on screen, as they share all else but the id.
 */
const refund = (id: string, amount: number) => ({
  id,
  amount,
  status: 'waiting',
  channel: 'cloud',
  created_at: '2027-01-03T18:00:00Z',
  payment_terminals: { name: 'Ogród', provider: 'gptom' },
})
vi.mock('@/core/client/backendClient', () => {
  // Any method call on the fake client returns the client again, so query chains of any length
  // work. It must have no then: await would take it for a promise and wait forever.
  const query: object = new Proxy({}, { get: (_, name) => (name === 'then' ? undefined : () => query) })
  return { backendClient: query }
})
vi.mock('@/core/queries', async (original) => ({
  ...(await original<object>()),
  // vi.mock is hoisted above the constants, which does no harm here because refund is first called
  // when rows are fetched.
  fetchRows: async () => [refund('lost', 20), refund('asked', 30)],
}))
vi.mock('../payment/serverPayment', async (original) => ({
  ...(await original<object>()),
  // Both answers say waiting; the error message alone makes the difference.
  pollServerPayment: async (id: string) => ({
    status: 'waiting',
    error_message: id === 'lost' ? 'UNHEARD' : null,
  }),
}))

it('asks staff how a refund ended of which the payment service has never heard', async () => {
  render(
    <SignedInContext value={{ user: null, loading: false, signOut: async () => {} }}>
      <QueryClientProvider client={new QueryClient()}>
        <OpenRefundsOfBranch branchId="b" />
      </QueryClientProvider>
    </SignedInContext>,
  )
  expect(await screen.findByText(/nie potwierdził zwrotu 20,00/)).toBeTruthy()
  // Looked for after the first banner has appeared, so the list has been loaded by then.
  expect(screen.queryByText(/30,00/)).toBeNull()
})
