/*
 * Checks both time formats on the same seconds, around the minute and hour boundaries where their
 * output starts or stops differing.
 */
import { expect, it } from 'vitest'
import { formatLessonTime, formatTimeSpent } from './times'

it.each([
  [0, '0 s', '0 s'],
  [59, '59 s', '59 s'],
  [75, '1 min', '1 min 15 s'],
  [3599, '59 min', '59 min 59 s'],
  [3600, '1 h', '1 h 0 min'],
  [3660, '1 h 1 min', '1 h 1 min'],
])('%i seconds are "%s" in a list and "%s" of a lesson', (seconds, listed, ofLesson) => {
  expect([formatTimeSpent(seconds), formatLessonTime(seconds)]).toEqual([listed, ofLesson])
})
