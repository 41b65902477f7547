import type { ReactNode } from 'react'
import { cx } from '../cx'
import './prose.css'

/** What an author wrote: lessons, instructions, articles. Its numbered steps carry large figures. */
export const Prose = ({ className, children }: { className?: string; children: ReactNode }) => (
  <div className={cx('k-reading', className)}>{children}</div>
)
