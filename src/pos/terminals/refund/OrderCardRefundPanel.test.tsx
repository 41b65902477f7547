/*
 * Opens the refund dialog of an order paid with two cards, where part of one payment has gone back
 * already. It checks which amount the form proposes at first and after the other card is chosen.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { SignedInContext } from '@/core/signedIn'
import { OrderCardRefundPanel } from './OrderCardRefundPanel'

const terminal = { id: 't', name: 'Bar', provider: 'eservice' }
/**
 * Makes a card payment of 20 by default; the last argument overrides fields, which turns a row
 * into a refund.
 */
const moved = (id: string, masked_pan: string, of: object = {}) => ({
  id,
  masked_pan,
  amount: 20,
  transaction_type: 'CARD',
  terminal_transaction_number: id,
  branch_id: 'b',
  created_at: '2027-01-03T18:00:00Z',
  refunded_payment_id: null,
  payment_terminals: terminal,
  ...of,
})
/**
 * Row 3 gives 5 back from payment 1, so 15 of its 20 is left, while payment 2 is untouched. The
 * refund has to be counted against its payment and not offered as one.
 */
const rows = [
  moved('3', '', { transaction_type: 'REFUND', amount: 5, refunded_payment_id: '1' }),
  moved('2', '**** 9876'),
  moved('1', '**** 1234'),
]
vi.mock('@/core/client/backendClient', () => {
  // Without a then of its own the fake client can be awaited; other names give a function that
  // returns the client again, which keeps query chains going.
  const query: object = new Proxy({}, { get: (_, name) => (name === 'then' ? undefined : () => query) })
  return { backendClient: query }
})
vi.mock('@/core/queries', async (original) => ({ ...(await original<object>()), fetchRows: async () => rows }))
// With no open refunds RefundBody shows the form at once, and isPending false leaves its main
// button enabled.
vi.mock('./useOpenRefunds', () => ({ useOpenRefunds: () => ({ refunds: [], isPending: false }) }))

it('names what is left of each card’s payment, and offers no more of the chosen one', async () => {
  render(
    <SignedInContext value={{ user: null, loading: false, signOut: async () => {} }}>
      <QueryClientProvider client={new QueryClient()}>
        <OrderCardRefundPanel orderId="o" orderNumber={7} orderIsVoided={false} />
      </QueryClientProvider>
    </SignedInContext>,
  )
  fireEvent.click(await screen.findByRole('button', { name: 'Zwrot na kartę' }))
  const amount = () => screen.getByLabelText<HTMLInputElement>(/Kwota zwrotu/).value
  // Card 9876 comes first and can be reversed, so the whole 20 is proposed.
  expect(amount()).toBe('20,00')
  fireEvent.click(screen.getByRole('radio', { name: /1234.*zostało 15,00/ }))
  // Choosing the other card must replace the amount too: 20 less the 5 returned.
  expect(amount()).toBe('15,00')
  // The button names a plain refund, since a payment that was partly returned can no longer be
  // reversed.
  expect(screen.getByRole('button', { name: 'Wykonaj zwrot' })).toBeTruthy()
})
