import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { cx } from '../cx'
import './rows.css'

/** A short list that opens things or acts on them; a long one, or one that is compared by columns, is a Table. */
export const Rows = ({
  large = false,
  className,
  children,
  'aria-label': label,
}: {
  /** The list is what the page is about. */
  large?: boolean
  className?: string
  children: ReactNode
  'aria-label'?: string
}) => (
  <ul className={cx('k-rows', large && 'k-rows--large', className)} aria-label={label}>
    {children}
  </ul>
)

export type RowProps = {
  title: ReactNode
  /** The second line. */
  note?: ReactNode
  /** Right: the one thing worth knowing before. */
  value?: ReactNode
  /** The value weighs as much as the title. */
  heavy?: boolean
  tone?: 'wrong'
  /** Where the row leads. */
  to?: string
  /** What the row does when it is pressed. */
  onOpen?: () => void
  /** Its details are open beside the list. */
  selected?: boolean
  /** What one does with it: a Button, an ActionMenu. */
  children?: ReactNode
}

export function Row({ title, note, value, heavy = false, tone, to, onOpen, selected = false, children }: RowProps) {
  const Value = heavy ? 'strong' : 'span'
  const content = (
    <>
      <b>{title}</b>
      {value !== undefined && <Value className="k-rows__value">{value}</Value>}
      {note && <small>{note}</small>}
    </>
  )
  const main = { className: 'k-rows__main', 'aria-current': selected || undefined, children: content }
  return (
    <li data-selected={selected ? '' : undefined} data-tone={tone}>
      {to ? (
        <Link {...main} to={to} />
      ) : onOpen ? (
        <button {...main} type="button" onClick={onOpen} />
      ) : (
        <div {...main} />
      )}
      {children}
    </li>
  )
}
