/*
 * Checks which entries of a day come first: capitals are events, small letters tasks, and the
 * space follows the third place.
 */
import { expect, it } from 'vitest'
import { inSightFirst } from './inSight'

it.each([
  ['A', 'abcd', 'Aab cd'],
  ['ABCD', 'a', 'ABa CD'],
  ['ABCD', '', 'ABC D'],
  ['', 'abcd', 'abc d'],
])('shows of the events %s and the tasks %s %s', (events, tasks, shown) => {
  const entries = inSightFirst(Array.from(events), Array.from(tasks)).join('')
  expect(`${entries.slice(0, 3)} ${entries.slice(3)}`).toBe(shown)
})
