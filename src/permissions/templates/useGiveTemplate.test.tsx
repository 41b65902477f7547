/*
 * Checks what is left when giving a template stops halfway: the first person is reported as given
 * and the cached rights are marked stale, although the mutation as a whole fails.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { useGiveTemplate } from './useGiveTemplate'

vi.mock('@/core/texts', () => ({ useLanguage: () => ({ t: (key: string) => key }) }))
vi.mock('@/core/ui', () => ({ notify: { success: vi.fn(), error: vi.fn() } }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    // One person is accepted and anybody else is refused, with the error in the result as the real
    // client returns it.
    call: async (_: string, { p_target_user_id }: { p_target_user_id: string }) =>
      p_target_user_id === 'ola' ? { data: null, error: null } : { data: null, error: { message: 'refused' } },
  },
}))

it('reads the rights of whoever got the template again, also when somebody after him was refused it', async () => {
  const client = new QueryClient()
  const rights = ['user-permissions', 'ola']
  // Only a query that is in the cache can be marked as invalidated, hence the seeded value.
  client.setQueryData(rights, 'before')
  const given: string[] = []
  const { result } = renderHook(() => useGiveTemplate('company', 'waiter', (person) => given.push(person)), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  // The rejection is expected. Swallowing it lets the test go on to the state left behind.
  await act(() => result.current.mutateAsync(['ola', 'jan']).catch(() => {}))
  expect([given, client.getQueryState(rights)?.isInvalidated]).toEqual([['ola'], true])
})
