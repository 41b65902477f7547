import { backendClient } from '@/core/client/backendClient'
import { dayAfter, warsawClock } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import { timeToMinutes } from '../../hoursOf'

const HOUR = 3_600_000

/** Whether an organisation that closes entries after a day still takes one with this start ("2026-06-12T07:30"). */
export function lockOf(start: string, now = Date.now()): 'past' | 'future' | null {
  const age = (warsawClock(now) - Date.parse(`${start.slice(0, 16)}Z`)) / HOUR
  return age > 24 ? 'past' : age < -1 ? 'future' : null
}

export type PlannedRow = {
  date: string
  schedule_type: string | null
  start_time: string | null
  end_time: string | null
}

/** Whether somebody was to work at this time, in a shift of this day or in one that began the night before. */
export function isPlanned(rows: readonly PlannedRow[], date: string, time: string): boolean {
  const at = timeToMinutes(time)
  return rows.some(({ schedule_type, start_time, end_time, ...row }) => {
    if (schedule_type !== 'work') return false
    const isToday = row.date === date
    if (!start_time || !end_time) return isToday
    const [start, end] = [timeToMinutes(start_time), timeToMinutes(end_time)]
    if (!isToday) return start > end && at <= end
    return at >= start && (start > end || at <= end)
  })
}

export async function isClockInWithinSchedule(date: string, time: string, userId: string, branchId: string) {
  const rows = await fetchRows(
    backendClient
      .from('schedules')
      .select(['id', 'schedule_type', 'date', 'start_time', 'end_time'])
      .eq('user_id', userId)
      .eq('branch_id', branchId)
      .in('date', [date, dayAfter(date, -1)])
      .range(0, 19),
  )
  return isPlanned(rows, date, time)
}
