/*
 * Turns an employee's booklet row into one state key, with a day or a number of days where the
 * text needs it. The checks run from "not needed" to the dates, and the first that fits decides.
 */
import { getPolishToday } from '@/core/dates'
import type { Row } from '@/core/client/tables'

const DAY = 86_400_000
/** From here on somebody should see to it. */
const SOON = 30

export interface BookletState {
  /** after "sanepidTab.state." */
  key:
    | 'notNeeded'
    | 'missing'
    | 'inProgress'
    | 'overdue'
    | 'held'
    | 'validUntil'
    | 'expiring'
    | 'expiresToday'
    | 'expired'
  /** Somebody has to do something. */
  waits?: boolean
  day?: string | null
  daysLeft?: number
}

/** How it stands with the booklet that an employee needs. */
export function bookletState(
  info: Pick<
    Row<'employee_sanepid_info'>,
    'is_required' | 'has_certificate' | 'certificate_to_date' | 'in_progress_until_date'
  >,
  today = getPolishToday(),
): BookletState {
  if (!info.is_required) return { key: 'notNeeded' }
  if (info.has_certificate === 'nie') return { key: 'missing', waits: true }
  if (info.has_certificate === 'w_trakcie') {
    const due = info.in_progress_until_date
    // Days written as YYYY-MM-DD sort as text in calendar order. A due day of today, or none at
    // all, still counts as in progress.
    return due && due < today ? { key: 'overdue', waits: true } : { key: 'inProgress' }
  }
  const day = info.certificate_to_date
  if (!day) return { key: 'held' }
  // Date-only strings are read as midnight UTC, so a change of clocks adds no odd hour: 2027-03-28
  // to 2027-04-27 is exactly 30.
  const daysLeft = Math.round((Date.parse(day) - Date.parse(today)) / DAY)
  if (daysLeft < 0) return { key: 'expired', waits: true }
  if (daysLeft === 0) return { key: 'expiresToday', waits: true }
  return daysLeft <= SOON ? { key: 'expiring', waits: true, daysLeft } : { key: 'validUntil', day }
}
