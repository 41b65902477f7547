/*
 * Simulates several loads of one page over a single fake IndexedDB and checks what each load gets
 * back from the store. Each load imports the module anew, so its in-memory map starts empty, while
 * the database lives through the whole test.
 */
import 'fake-indexeddb/auto'
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'

let me = 'ola'
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: { id: me } }) }))

async function loadPage() {
  // Without the reset, the import would give the same module with its map still filled.
  vi.resetModules()
  const { useUnsent } = await import('./unsent')
  return (subject: string) => {
    const { result } = renderHook(() => useUnsent<string>(subject))
    return { read: () => result.current[0], keep: (value?: string) => act(() => result.current[1](value)) }
  }
}

it('keeps for each user what is not sent, until it is, also when the page is loaded anew', async () => {
  const first = await loadPage()
  first('comment').keep('Jeszcze ciepły')
  first('answer').keep('Pasuje')

  const second = await loadPage()
  const comment = second('comment')
  await waitFor(() => expect(comment.read()).toBe('Jeszcze ciepły'))
  comment.keep(undefined)
  me = 'jan'
  expect(second('answer').read()).toBeUndefined()
  me = 'ola'

  const third = await loadPage()
  const answer = third('answer')
  await waitFor(() => expect(answer.read()).toBe('Pasuje'))
  expect(third('comment').read()).toBeUndefined()
})
