/*
 * Checks that a schedule begins next month, cut to its last day, across leap February and New
 * Year.
 */
import { expect, it } from 'vitest'
import { firstDay } from './schedule'

it.each([
  [31, '2027-01-10', '2027-02-28'],
  [31, '2028-01-31', '2028-02-29'],
  [20, '2027-03-05', '2027-04-20'],
  [1, '2027-12-31', '2028-01-01'],
])('a schedule for day %i that is made on %s begins on %s', (day, today, first) => {
  expect(firstDay(day, today)).toBe(first)
})
