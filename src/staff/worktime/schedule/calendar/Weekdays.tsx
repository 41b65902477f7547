/*
 * Writes the weekday names of the first seven days, so the heads begin on the same day as the
 * columns below, however many weeks follow.
 */
import { useWording } from '../useWording'
import type { DayOfPlan } from './Day'

/** Over the columns of a calendar. */
export function Weekdays({ days, small = false }: { days: readonly DayOfPlan[]; small?: boolean }) {
  const { weekday } = useWording()
  return (
    <ol className="k-plan__names" data-small={small ? '' : undefined} aria-hidden>
      {days.slice(0, 7).map(({ day }) => (
        <li key={day}>{weekday(day)}</li>
      ))}
    </ol>
  )
}
