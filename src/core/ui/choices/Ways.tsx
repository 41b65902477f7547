import { ChevronRight, type LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import './ways.css'

/** Two or three ways to go on, where each needs a sentence to be told from the others. */
export const Ways = ({ children, 'aria-label': label }: { children: ReactNode; 'aria-label'?: string }) => (
  <ul className="k-crossing" aria-label={label}>
    {children}
  </ul>
)

export function Way({
  icon: Icon,
  title,
  note,
  ...leads
}: {
  icon: LucideIcon
  title: ReactNode
  note: ReactNode
} & ({ to: string } | { onOpen: () => void })) {
  const content = (
    <>
      <Icon aria-hidden />
      <b>{title}</b>
      <span>{note}</span>
      <ChevronRight aria-hidden />
    </>
  )
  return (
    <li>
      {'to' in leads ? (
        <Link to={leads.to}>{content}</Link>
      ) : (
        <button type="button" onClick={leads.onOpen}>
          {content}
        </button>
      )}
    </li>
  )
}
