import type { CSSProperties, ReactNode } from 'react'
import { clockTime } from './days'
import './hourLine.css'

export type Stay = {
  id: string
  /** Hours since midnight: 16.5 is half past four, 26 is two at night. */
  from: number
  to: number
  /** `good` goes on now, `wait` waits for somebody, `wrong` is in the way. */
  tone?: 'good' | 'wait' | 'wrong'
  label?: ReactNode
}

/**
 * One line of hours. In a column of a Table with the class `k-hours` the lines go on from row to row, so that the same hour
 * stands in the same place everywhere, and the ink line is now.
 */
export function HourLine({
  from,
  to,
  now,
  stays = [],
  named = false,
}: {
  from: number
  to: number
  /** Left out for another day than today. */
  now?: number
  stays?: Stay[]
  /** Writes the hours above: for the head of a column, or a line that stands alone. */
  named?: boolean
}) {
  const step = Math.ceil((to - from) / 6)
  const at = (hour: number) => `${((Math.min(to, Math.max(from, hour)) - from) / (to - from)) * 100}%`
  const hours = Array.from({ length: Math.ceil((to - from) / step) }, (_, place) => from + place * step)
  return (
    <span className="k-hourline" data-named={named || undefined} style={{ '--step': at(from + step) } as CSSProperties}>
      {named &&
        hours.map((hour) => (
          <small key={hour} style={{ left: at(hour) }}>
            {hour % 24}
          </small>
        ))}
      {stays.map((stay) => (
        <i
          key={stay.id}
          data-tone={stay.tone}
          style={{ left: at(stay.from), width: `calc(${at(stay.to)} - ${at(stay.from)} - 2px)` }}
        >
          {stay.label}
        </i>
      ))}
      {now !== undefined && now >= from && now <= to && (
        <b style={{ left: at(now) }}>{named && <time>{clockTime(now)}</time>}</b>
      )}
    </span>
  )
}
