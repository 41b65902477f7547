import type { CSSProperties, ReactNode } from 'react'
import { clockTime } from './days'
import './timeAxis.css'

export type TimeSpan = {
  id: string
  title: string
  note?: ReactNode
  /** Hours since midnight: 16.5 is half past four, 26 is two at night. */
  from: number
  to: number
  /** Somebody is missing. */
  waiting?: ReactNode
  /** On the right: the hours in figures. */
  end?: ReactNode
  /** Over, or still to come; without it, it goes on or lies on another day. */
  state?: 'done' | 'coming' | undefined
}

/** What happens at the same time stands under the same hour; the ink line is now. Anything else may lie in it. */
export function TimeAxis({
  from,
  to,
  now,
  spans = [],
  children,
}: {
  from: number
  to: number
  /** Left out for another day than today. */
  now?: number
  spans?: TimeSpan[]
  /** Above the spans, as wide as the axis: a chart of the same hours. */
  children?: ReactNode
}) {
  const at = (hour: number) => `${((Math.min(to, Math.max(from, hour)) - from) / (to - from)) * 100}%`
  const isNow = now !== undefined && now >= from && now <= to
  // the time of now takes the place of the hour that it would cover
  const isCovered = (hour: number) => isNow && hour - now > (from - to) / 25 && hour - now < (to - from) / 10
  const hours = Array.from({ length: Math.ceil((to - from) / 2) }, (_, place) => from + place * 2).filter(
    (hour) => !isCovered(hour),
  )
  return (
    <div className="k-clock">
      <p className="k-clock__hours" aria-hidden>
        {hours.map((hour) => (
          <span key={hour} style={{ left: at(hour) }}>
            {hour % 24}
          </span>
        ))}
      </p>
      {children}
      <ul>
        {spans.map((span) => (
          <li
            key={span.id}
            data-tone={span.waiting ? 'wait' : undefined}
            data-state={span.state}
            style={{ marginLeft: at(span.from), width: `calc(${at(span.to)} - ${at(span.from)})` } as CSSProperties}
          >
            <b>{span.title}</b>
            {span.note && <span className="k-clock__fits">{span.note}</span>}
            {span.waiting && <em>{span.waiting}</em>}
            {span.end && <small>{span.end}</small>}
          </li>
        ))}
      </ul>
      {isNow && (
        <span className="k-clock__now" style={{ left: at(now) }}>
          {clockTime(now)}
        </span>
      )}
    </div>
  )
}
