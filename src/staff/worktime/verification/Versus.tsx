import type { CSSProperties } from 'react'
import type { TimesheetDiscrepancy } from './compare'
import './versus.css'

const FIRST_HOUR = 6
const LAST_HOUR = 30
const HOUR_MS = 3_600_000

/** What was planned as a band, what was worked as a bar on it, from six in the morning until six of the next day. */
export function Versus({ of: { date, planned, worked } }: { of: TimesheetDiscrepancy }) {
  const hourOf = (wallClock: string) =>
    Math.min(LAST_HOUR, Math.max(FIRST_HOUR, (Date.parse(`${wallClock.slice(0, 16)}Z`) - Date.parse(date)) / HOUR_MS))
  const place = (start: string, end: string) => ({ '--at': hourOf(start), '--to': hourOf(end) }) as CSSProperties
  const end = worked && (worked.end ?? planned?.end)
  return (
    <span className="k-versus" data-open={worked && !worked.end ? '' : undefined} aria-hidden>
      {planned && <i style={place(planned.start, planned.end)} />}
      {end && <b style={place(worked.start, end)} />}
    </span>
  )
}

export const VersusHours = () => (
  <span className="k-versus__hours" aria-hidden>
    {[6, 12, 18, 24, 30].map((hour) => (
      <span key={hour} style={{ '--at': hour } as CSSProperties}>
        {hour > 24 ? hour - 24 : hour}
      </span>
    ))}
  </span>
)
