import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import type { BackendError } from '@/core/client/connection'
import { useWrite } from './useWrite'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))

it('books the same amount once more after it was booked, but not after an answer was lost', async () => {
  const client = new QueryClient()
  const { result } = renderHook(() => useWrite(), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  const { write, idFor } = result.current
  const entries = { amount: 300, to: 'safe' }
  const send = async (status?: number) => {
    const id = idFor({ ...entries })
    const error = status === undefined ? null : ({ status, code: '', message: '' } as BackendError)
    await write(Promise.resolve({ error }), 'Przeniesiono', 'Nie przeniesiono')
    return id
  }
  const lost = await send(0)
  expect(await send()).toBe(lost)
  expect(await send()).not.toBe(lost)
})
