/*
 * Checks through the real hook and toaster that an id lives exactly as long as its booking is
 * unsettled. Three sends of equal entries follow one another: one without an answer, one that
 * succeeds, and one after that success.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, renderHook, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import type { BackendError } from '@/core/client/connection'
import { NotifyToaster } from '@/core/ui'
import { useWrite } from './useWrite'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
afterEach(cleanup)

it('books the same amount once more after it was booked, but not after an answer was lost', async () => {
  const client = new QueryClient()
  const { result } = renderHook(() => useWrite(), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={client}>
        {children}
        <NotifyToaster />
      </QueryClientProvider>
    ),
  })
  const { write, idFor } = result.current
  const entries = { amount: 300, to: 'safe' }
  const send = async (status?: number) => {
    // Copied on purpose: the id must depend on the content of the entries, not on the identity of
    // the object.
    const id = idFor({ ...entries })
    // Status 0 is what `write` takes for no answer; leaving the status out means success.
    const error = status === undefined ? null : ({ status, code: '', message: '' } as BackendError)
    await write(Promise.resolve({ error }), 'Przeniesiono', 'Nie przeniesiono')
    return id
  }
  const toldToTryAgain = () => screen.queryAllByText(/Spróbuj jeszcze raz/).length > 0
  // Takes about a second, since `write` pauses 1000 ms and awaits the call again before it gives
  // up.
  const lost = await send(0)
  await waitFor(() => expect(toldToTryAgain()).toBe(true))
  // The second send still gets the first id; its success then makes `write` forget it, so the
  // third send below gets a new one.
  expect(await send()).toBe(lost)
  await waitFor(() => expect(toldToTryAgain()).toBe(false))
  expect(await send()).not.toBe(lost)
})
