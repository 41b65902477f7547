/*
 * Checks settleBranch by a table of cases, in falling order of precedence: shift, stored branch,
 * selection, first branch. It needs neither storage nor React.
 */
import { expect, it } from 'vitest'
import { type Choice, settleBranch } from './posBranch'

/**
 * The state in which the POS area is entered: the selection starts as the stored id, or empty.
 */
const entering = (stored: string | null): Choice => ({ selected: stored ?? '', stored, isSettled: false })

it.each<[string, Choice, branches: string[], shifts: string[], selected: string, stored: string | null]>([
  ['the branch of the shift before the stored one', entering('a'), ['a', 'b'], ['b'], 'b', 'b'],
  ['no shift in a branch that the user may not use', entering('a'), ['a', 'b'], ['c'], 'a', 'a'],
  ['the stored branch', entering('b'), ['a', 'b'], [], 'b', 'b'],
  ['the first branch', entering(null), ['a', 'b'], [], 'a', 'a'],
  ['the first branch in place of another organisation’s', entering('x'), ['a', 'b'], [], 'a', 'a'],
  ['what was chosen after the shift', { selected: 'a', stored: 'a', isSettled: true }, ['a', 'b'], ['b'], 'a', 'a'],
  ['what the warehouse chose meanwhile', { selected: 'a', stored: 'b', isSettled: true }, ['a', 'b'], [], 'b', 'b'],
  [
    'the selection when the storage forgot it',
    { selected: 'b', stored: null, isSettled: true },
    ['a', 'b'],
    [],
    'b',
    'b',
  ],
])('takes %s', (_, choice, branches, shifts, selected, stored) => {
  // Whatever the case, the result is settled; a second pass with it would no longer look at the
  // shifts.
  expect(settleBranch(choice, branches, shifts)).toEqual({ selected, stored, isSettled: true })
})
