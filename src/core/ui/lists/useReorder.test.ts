/*
 * Checks that shiftOf and withMoved agree: where rows stand aside during a move is the order that
 * comes out.
 */
import { expect, it } from 'vitest'
import { shiftOf, withMoved } from './useReorder'

it.each([
  [0, 0],
  [0, 3],
  [3, 1],
  [4, 0],
])('rows stand aside as the list will stand when %i is dropped at %i', (from, to) => {
  const rows = ['a', 'b', 'c', 'd', 'e']
  // From 3 to 1 the places are 0, 2, 3, 1, 4.
  const places = rows.map((_, index) => index + shiftOf(index, { from, to }))
  expect(withMoved(rows, from, to)).toEqual(places.map((_, place) => rows[places.indexOf(place)]))
  expect(withMoved(rows, from, to)[to]).toBe(rows[from])
})
