import type { ReactNode } from 'react'
import { Link } from 'react-router'
import './matters.css'

/** What waits for somebody on this page, each with the step that is due. */
export const Matters = ({ children, 'aria-label': label }: { children: ReactNode; 'aria-label'?: string }) => (
  <ul className="k-alerts" aria-label={label}>
    {children}
  </ul>
)

export const Matter = ({
  title,
  tone = 'wait',
  to,
  action,
  answers,
  below,
  children,
}: {
  title: ReactNode
  tone?: 'wait' | 'wrong'
  /** The page on which it is settled; a press anywhere on it leads there. */
  to?: string
  /** One Button. */
  action?: ReactNode
  /** Two Buttons of equal weight in its place. */
  answers?: ReactNode
  /** What an answer asks for, such as a Field. */
  below?: ReactNode
  /** The second line. */
  children?: ReactNode
}) => (
  <li data-tone={tone}>
    <p>
      <b>{to ? <Link to={to}>{title}</Link> : title}</b>
      {children}
    </p>
    {action}
    {answers && <span>{answers}</span>}
    {below && <div>{below}</div>}
  </li>
)
