import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { cx } from '../cx'

/** The colour that people gave to something: a category, a station, a calendar. */
export const Dot = ({ colour, className }: { colour: string; className?: string }) => (
  <span aria-hidden className={cx('k-dot', className)} style={{ background: colour }} />
)

/** What the marks of a calendar, a plan or a rota mean. */
export const Legend = ({
  marks,
}: {
  marks: readonly ({ label: string } & ({ colour: string } | { icon?: LucideIcon }))[]
}) => (
  <ul className="k-legend">
    {marks.map((mark, place) => (
      // branches may call their calendars the same
      <li key={place}>
        {'colour' in mark ? <Dot colour={mark.colour} /> : mark.icon && <mark.icon size={16} aria-hidden />}
        {mark.label}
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
