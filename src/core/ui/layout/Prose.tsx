import type { ComponentProps } from 'react'
import { cx } from '../cx'
import './prose.css'

/** What an author wrote: lessons, instructions, articles. Its numbered steps carry large figures. */
export const Prose = ({ className, ...rest }: ComponentProps<'div'>) => (
  <div {...rest} className={cx('k-reading', className)} />
)
