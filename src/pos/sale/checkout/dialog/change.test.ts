/*
 * Checks how an amount breaks down into notes and coins, and what it becomes key by key from an
 * empty start.
 */
import { expect, test } from 'vitest'
import { inPieces, typed } from './change'

test.each([
  [104.1, '100 zł, 2 × 2 zł, 10 gr'],
  [0.3, '20 gr, 10 gr'],
  [0, ''],
])('%d is given as "%s"', (amount, pieces) => expect(inPieces(amount)).toBe(pieces))

test.each([
  ['1 0 , 5 0 9', '10,50'],
  [', 5', '0,5'],
  ['0 7', '7'],
  ['1 , , 2 Backspace Backspace 3', '13'],
])('keys %s give %s', (keys, amount) => expect(keys.split(' ').reduce(typed, '')).toBe(amount))
