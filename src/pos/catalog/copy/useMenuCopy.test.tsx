/*
 * Runs the hook through a copy to three branches of which the second refuses, with the session,
 * the organisation, the network and the notifications replaced. The fake fetch reads the target id
 * out of the request body and answers by it, so the order of calls, the text for the user, the log
 * lines and the cleared progress can all be checked.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import type { Branch } from '@/core/organisation'
import { notify } from '@/core/ui'
import { useMenuCopy } from './useMenuCopy'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null, loading: false }) }))
vi.mock('@/core/organisation', () => ({ useOrganization: () => ({ currentOrganization: { id: 'north' } }) }))

const branches = ['Rynek', 'Dworzec', 'Port'].map((name) => ({ id: name.toLowerCase(), name })) as Branch[]

it('goes on after a branch that refuses the menu, and says which one it was', async () => {
  const asked: unknown[] = []
  vi.stubGlobal('fetch', async (_: unknown, { body }: { body: string }) => {
    const target = body.match(/"p_target_branch_id":"(\w+)"/)?.[1]
    asked.push(target)
    return target === 'dworzec'
      ? Response.json({ code: 'XX000', message: 'za mało miejsca' }, { status: 500 })
      : Response.json({ data: {}, count: null })
  })
  vi.spyOn(console, 'info').mockReturnValue()
  const log = vi.spyOn(console, 'error').mockReturnValue()
  const said = vi.spyOn(notify, 'error').mockReturnValue('')
  const queryClient = new QueryClient()
  const { result } = renderHook(() => useMenuCopy(branches), {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  })

  const targets = branches.map(({ id }) => id)
  const kinds = { categories: true, products: true, sets: true, discounts: true, deleteExisting: false }
  result.current.copy.mutate({ source: 'molo', targets, ...kinds })
  await waitFor(() => expect(said).toHaveBeenCalledOnce())
  expect(asked).toEqual(targets)
  // Two of three copies succeed, so the text must hold 2, then 3, then the refusing branch by name
  // with the server's message; the wording around them is left open.
  expect(said.mock.calls[0]![0]).toMatch(/ 2 .* 3 .*: Dworzec: za mało miejsca$/)
  // One refusal is logged three times: as the returned error, as the exception it is turned into,
  // and once more when the whole mutation fails.
  expect(log.mock.calls.map(([text]) => String(text).match(/\] (.*?) (copying|error)/)?.[1])).toEqual([
    'Error',
    '✗ Exception',
    'Mutation',
  ])
  expect(result.current.progress).toBeNull()
})
