/*
 * Pins down the borders between expired, due and valid, with a fixed today so that the result does
 * not depend on the day it runs.
 */
import { expect, it } from 'vitest'
import { dueOf, getExpiryState } from './expiry'

it('counts the days of an insurance, of which the last one is still valid', () => {
  const today = '2027-03-20'
  const days = ['2027-03-19', '2027-03-20', '2027-03-29', '2027-04-03', '2027-04-04']
  expect(days.map((day) => getExpiryState(day, today))).toEqual([
    { state: 'expired', days: -1 },
    { state: 'due', days: 0 },
    { state: 'due', days: 9 }, // over the change of the clocks
    { state: 'due', days: 14 },
    { state: 'valid', days: 15 },
  ])
  // Insurance ends today (0 days) and the inspection ended yesterday (-1), so the inspection comes
  // first although `dueOf` lists insurance first.
  const car = { insurance_expiry_date: days[1]!, technical_inspection_date: days[0]! }
  expect(dueOf({ ...car, status: 'aktywny' }, today).map(({ kind }) => kind)).toEqual([
    'technicalInspection',
    'insurance',
  ])
  expect(dueOf({ ...car, status: 'sprzedany' }, today)).toEqual([])
})
