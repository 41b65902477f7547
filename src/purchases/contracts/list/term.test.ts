/*
 * Pins the edges of termOf with a fixed today: the last day itself and the thirtieth day after it
 * both still count as soon.
 */
import { expect, it } from 'vitest'
import { termOf } from './term'

it('says how a contract stands', () => {
  const ends = [null, '2027-01-01', '2027-01-02', '2027-02-01', '2027-02-02']
  expect(ends.map((end) => termOf(end, '2027-01-02'))).toEqual(['indefinite', 'expired', 'soon', 'soon', 'active'])
})
