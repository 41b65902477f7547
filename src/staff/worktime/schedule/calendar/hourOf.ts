/*
 * Sorts a shift by its start alone, compared as text: 15:00 is late, 20:00 and 03:59 are night,
 * 04:00 gives undefined.
 */
import { isWholeDay, shortTime } from '../../hoursOf'
import type { ListedEntry } from '../useScheduleEntries'

/** When a shift begins, for its ground. */
export function hourOf(entry: ListedEntry): 'away' | 'late' | 'night' | undefined {
  if (isWholeDay(entry)) return 'away'
  const start = shortTime(entry.start_time)
  if (start >= '20:00' || start < '04:00') return 'night'
  return start >= '15:00' ? 'late' : undefined
}
