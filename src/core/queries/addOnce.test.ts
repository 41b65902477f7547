/*
 * Plays lost answers and repeated sends against `addOnce`, whose memory of the last row lasts from
 * one step to the next, so their order matters.
 */
import { expect, it, vi } from 'vitest'
import { addOnce } from './addOnce'

it('changes a row that did arrive only when it is sent again with other contents', async () => {
  const answer = (code?: string, key = 'rows_pkey') =>
    Promise.resolve({ data: null, error: code ? { code, message: `violates "${key}"` } : null } as never)
  const change = vi.fn(() => answer())
  const send = (name: string, code: string) => {
    const row = { id: 'a', name }
    return addOnce(answer(code), change, row)
  }
  await expect(send('Ola', 'network')).rejects.toMatchObject({ code: 'network' })
  await send('Ola', '23505')
  expect(change).not.toHaveBeenCalled()
  await expect(send('Iga', 'network')).rejects.toMatchObject({ code: 'network' })
  await send('Iga', '23505')
  await send('Ola', '23505')
  // After Ola and Iga were both tried, either may have arrived, so each repeat has to write its
  // contents: two changes.
  expect(change).toHaveBeenCalledTimes(2)
  const twin = addOnce(answer('23505', 'rows_name_key'), change, { id: 'b' })
  await expect(twin).rejects.toMatchObject({ code: '23505' })
})
