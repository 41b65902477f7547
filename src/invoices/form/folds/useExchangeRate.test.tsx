/*
 * Checks how useExchangeRate treats the rate in the field when the day of the sale changes. A
 * false backend answers from a small table of rates, and each case walks one form through four
 * days, noting the rate after each answer.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, renderHook, waitFor } from '@testing-library/react'
import type { ReactNode } from 'react'
import { useForm } from 'react-hook-form'
import { afterEach, expect, it, vi } from 'vitest'
import type { InvoiceFormValues } from '../invoice'
import { useExchangeRate } from './useExchangeRate'

/** The bank's rates by the day of the sale; of Thursday it knows none yet. */
const rates: Record<string, number> = { '2026-11-09': 4.218, '2026-11-10': 4.201 }
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    // Answers by the day of the sale alone. A day outside the table gets the reply for an
    // unpublished rate, which isn't an error.
    invoke: async (_: string, { body }: { body: { saleDate: string } }) => {
      const rate = rates[body.saleDate]
      return { data: rate ? { found: { rate, day: 'x' } } : { found: null, isUnpublished: true }, error: null }
    },
  },
}))
afterEach(cleanup)

/**
 * Shared by all cases, so a rate found in one may be served from the cache in the next.
 */
const client = new QueryClient()
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
)

// Each row gives the type, the rate at the start and the rate expected after each of the four
// days. The third day has no rate, so a filled field goes back to null, and the return to the
// first day fills it again.
it.each([
  ['a new invoice', 'VAT', null, [4.218, 4.201, null, 4.218]],
  ['an invoice opened again with the rate of the bank', 'VAT', 4.218, [4.218, 4.201, null, 4.218]],
  ['a typed rate', 'VAT', 4.5, [4.5, 4.5, 4.5, 4.5]],
  ['a correction, which keeps the rate of its invoice', 'KOR', 4.218, [4.218, 4.218, 4.218, 4.218]],
])('gives other days their own rate in %s', async (_, invoice_type, exchange_rate, expected) => {
  const { result } = renderHook(
    () => {
      const form = useForm<InvoiceFormValues>({
        defaultValues: {
          invoice_type: invoice_type as InvoiceFormValues['invoice_type'],
          currency_code: 'EUR',
          invoice_date: '2026-11-30',
          sale_date: '2026-11-09',
          exchange_rate,
        },
      })
      return { form, ...useExchangeRate(form as never) }
    },
    { wrapper },
  )
  const seen: unknown[] = []
  for (const day of ['2026-11-09', '2026-11-10', '2026-11-12', '2026-11-09']) {
    act(() => result.current.form.setValue('sale_date', day))
    // The field is read only after the answer for the day is in; before that it could still hold
    // the rate of the day before.
    await waitFor(() => expect(result.current.isUnpublished || Boolean(result.current.found)).toBe(true))
    seen.push(result.current.form.getValues('exchange_rate'))
  }
  expect(seen).toEqual(expected)
})
