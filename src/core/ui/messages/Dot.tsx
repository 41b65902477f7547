import type { ReactNode } from 'react'
import { cx } from '../cx'

/** The colour that people gave to something: a category, a station, a calendar. */
export const Dot = ({ colour, className }: { colour: string; className?: string }) => (
  <span aria-hidden className={cx('k-dot', className)} style={{ background: colour }} />
)

/** What the marks of a calendar, a plan or a rota mean. */
export const Legend = ({ marks }: { marks: { label: ReactNode; colour: string }[] }) => (
  <ul className="k-legend">
    {marks.map(({ label, colour }) => (
      <li key={colour}>
        <Dot colour={colour} />
        {label}
      </li>
    ))}
  </ul>
)

/** Goes on right now: an open shift, a place that takes orders. */
export const Live = ({ good = false, children }: { good?: boolean; children: ReactNode }) => (
  <span className="k-live" data-tone={good ? 'good' : undefined}>
    {children}
  </span>
)
