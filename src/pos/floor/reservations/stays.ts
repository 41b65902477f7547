/*
 * Turns a booking's clock time and length into decimal hours, so that it can be drawn as a stay on
 * an axis of hours.
 */
import type { Stay } from '@/core/ui'
import type { Reservation } from './useReservations'

type Span = Pick<Reservation, 'reservation_time' | 'duration_minutes'>

/** "18:30" as 18.5 */
export function hourOf(time: string): number {
  // Seconds, as in "18:30:00", are split off and ignored.
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours + minutes / 60
}

export const endOf = ({ reservation_time, duration_minutes }: Span) => hourOf(reservation_time) + duration_minutes / 60

/** The hours that an axis needs for these bookings: six at least, and an evening's when there are none. */
export function hoursOf(spans: Span[]): { from: number; to: number } {
  // The 18 also keeps Math.min from giving Infinity without bookings: the axis then runs from 18
  // to 24.
  const from = Math.min(...spans.map(({ reservation_time }) => Math.floor(hourOf(reservation_time))), 18)
  // Hours do not wrap at midnight: 23:00 with 120 minutes ends at 25.
  return { from, to: Math.max(...spans.map((span) => Math.ceil(endOf(span))), from + 6) }
}

const tones: Partial<Record<Reservation['status'], Stay['tone']>> = { seated: 'good', pending: 'wait' }

export const stayOf = (reservation: Reservation): Stay => ({
  id: reservation.id,
  from: hourOf(reservation.reservation_time),
  to: endOf(reservation),
  tone: tones[reservation.status],
})
