/*
 * Checks which values `Echoes` knows again and when it forgets them.
 */
import { expect, it } from 'vitest'
import { Echoes } from './useEchoes'

it('takes no late drawing for a change by somebody else, and a discarded text for one', () => {
  const echoes = new Echoes<string>()
  expect(echoes.isEcho('saved')).toBe(false)
  for (const typed of ['a', 'ab', 'abc']) echoes.tell(typed)
  // "ab" was never drawn
  expect([echoes.isEcho('a'), echoes.isEcho('abc'), echoes.isEcho('abc')]).toEqual([true, true, true])
  // Finding "abc" has cut the list down to it, so "ab" is unknown by now.
  expect([echoes.isEcho('ab'), echoes.isEcho('saved')]).toEqual([false, false])
})
