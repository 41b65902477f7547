/*
 * Checks how stored columns become the ranges on screen and go back to columns, including gaps and
 * the limit of four.
 */
import { expect, it } from 'vitest'
import { availabilityOf, columnsOf, storedColumns } from './availability'

/**
 * Taken from the parameter of availabilityOf, as the row type is not exported.
 */
type Stored = NonNullable<Parameters<typeof availabilityOf>[0]>

it('closes the gap between two windows, and keeps them so', () => {
  const stored = {
    monday_start: '08:00:00',
    monday_end: '12:00:00',
    monday_start_3: '18:00:00',
    monday_end_3: '02:00:00',
  } as Stored
  const shown = availabilityOf(stored)
  expect(shown.days.monday).toEqual([
    { start: '08:00', end: '12:00' },
    { start: '18:00', end: '02:00' },
    { start: null, end: null },
  ])
  // A day with nothing stored still gets one blank range to type into.
  expect(shown.days.sunday).toHaveLength(1)
  expect(columnsOf(shown)).toMatchObject({ monday_start_2: '18:00', monday_end_2: '02:00', monday_start_3: null })
  // storedColumns keeps the gap at place 2, whereas columnsOf above has moved the evening window
  // there.
  expect(storedColumns(stored)).toMatchObject({ monday_start: '08:00', monday_start_2: null, monday_start_3: '18:00' })
})

it('has no room for a fifth window', () => {
  // Only starts are set: half a range counts as used, so four of them leave no room for the blank
  // one.
  const four = ['', '_2', '_3', '_4'].map((place) => [`friday_start${place}`, '10:00:00'])
  expect(availabilityOf(Object.fromEntries(four) as Stored).days.friday).toHaveLength(4)
})
