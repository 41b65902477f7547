/*
 * Pins down the rules for weekly staffing rows: when two windows overlap, how rows become shifts
 * and rows again, how two people's edits are merged, and which template rows a month replaces. All
 * cases build their rows with need, so each shows only the values that matter to it.
 */
import { expect, it } from 'vitest'
import { requirementsInForce } from '@/core/requirementsInForce'
import { windowsOverlap } from './overlaps'
import { countChanges, mergeChanges, type Requirement, toRequirements, toShifts } from './requirements'

const [monday, tuesday, sunday] = [0, 1, 6]
/**
 * Hours are written "10:00-14:00" and split at the hyphen; one cook is the default.
 */
const need = (day_of_week: number, hours: string, required_staff_count = 1, position_id = 'cook'): Requirement => {
  const [start_time = '', end_time = ''] = hours.split('-')
  return { day_of_week, position_id, substitute_position_ids: [], start_time, end_time, required_staff_count }
}

// The Sunday case covers the turn of the week: 22:00–06:00 becomes minutes 9960 to 10080 and 0 to
// 360, and Monday 05:00 is minute 300, so they overlap.
it.each([
  [monday, '10:00-14:00', monday, '14:00-18:00', false],
  [monday, '10:00-14:00', monday, '13:00-18:00', true],
  [monday, '10:00-14:00', tuesday, '10:00-14:00', false],
  [monday, '22:00-06:00', monday, '05:00-10:00', false],
  [monday, '22:00-06:00', tuesday, '05:00-10:00', true],
  [sunday, '22:00-06:00', monday, '05:00-10:00', true],
  [monday, '22:00-00:00', tuesday, '00:00-06:00', false],
])('day %i %s and day %i %s overlap: %s', (day, hours, otherDay, otherHours, overlap) => {
  expect(windowsOverlap(need(day, hours), need(otherDay, otherHours))).toBe(overlap)
})

it('shows a week as shifts and stores it as rows; equal rows add up', () => {
  // The two equal Monday rows, one person each, become a single count of 2.
  const shifts = toShifts([need(monday, '10:00-14:00'), need(tuesday, '10:00-14:00', 2), need(monday, '10:00-14:00')])
  expect(shifts.map(({ counts }) => counts)).toEqual([[2, 2, null, null, null, null, null]])
  expect(toRequirements(shifts)).toEqual([need(monday, '10:00-14:00', 2), need(tuesday, '10:00-14:00', 2)])
})

it("keeps a colleague's changes beside one's own", () => {
  const before = [need(monday, '10:00-14:00'), need(tuesday, '10:00-14:00'), need(sunday, '10:00-14:00')]
  const mine = [need(monday, '10:00-14:00', 3), need(tuesday, '10:00-14:00')]
  const theirs = [need(monday, '10:00-14:00'), need(tuesday, '10:00-14:00', 5), need(sunday, '10:00-14:00')]
  // Monday's number and the missing Sunday row belong to the same shift, so they count as one
  // change.
  expect(countChanges(before, mine)).toBe(1)
  expect(mergeChanges(before, mine, theirs)).toEqual([need(monday, '10:00-14:00', 3), need(tuesday, '10:00-14:00', 5)])
})

it("lets a month's row take the place of the template's, whatever its hours", () => {
  const template = [
    need(monday, '10:00-18:00', 2),
    need(monday, '10:00-18:00', 1, 'waiter'),
    need(tuesday, '10:00-18:00'),
  ]
  const december = [need(monday, '10:00-22:00', 4)]
  // Only Monday's cook is replaced; the waiter of that day and Tuesday's cook still come from the
  // template.
  expect(requirementsInForce(december, template)).toEqual([...december, ...template.slice(1)])
})
