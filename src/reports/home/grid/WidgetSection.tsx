import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { useMayOpen } from '../useMayOpen'

/** The heading of a widget, and the page on which all of it stands if the user may go there. */
export function WidgetSection({
  title,
  note,
  link,
  children,
}: {
  title: string
  note?: ReactNode
  link?: { to: string; text: string }
  children: ReactNode
}) {
  const mayOpen = useMayOpen()
  return (
    <>
      <header>
        <h2>{title}</h2>
        {note}
        {link && mayOpen(link.to) && <Link to={link.to}>{link.text}</Link>}
      </header>
      {children}
    </>
  )
}
