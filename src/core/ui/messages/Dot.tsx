import { cx } from '../cx'

/** The colour that people gave to something: a category, a station, a calendar. */
export const Dot = ({ colour, className }: { colour: string; className?: string }) => (
  <span aria-hidden className={cx('k-dot', className)} style={{ background: colour }} />
)
