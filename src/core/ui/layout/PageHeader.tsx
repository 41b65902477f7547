import { ArrowLeft } from 'lucide-react'
import { createContext, use, type ReactNode } from 'react'
import { Link } from 'react-router'
import { PageTools, type PageToolsProps } from './PageTools'
import { useSaidAtRoot } from './useSaidAtRoot'

/** What the frame around all pages puts beside every title: search, notifications, who is here. */
export const HeaderExtras = createContext<ReactNode>(null)

export function PageHeader({
  title,
  note,
  documentation,
  face,
  back,
  inside,
  children,
  ...tools
}: {
  title: ReactNode
  /** A quiet word after the title: the position of a person, when a draft was saved. */
  note?: ReactNode
  /** The link to what explains the page, under its title. */
  documentation?: ReactNode
  /** An Avatar before the title. */
  face?: ReactNode
  /** Where the arrow before the title leads, and what else is done on that way. */
  back?: { to: string; label: string; onLeave?: () => void }
  /** On narrow screens, the way out of what lies over the page; the title then steps back. */
  inside?: ReactNode
  /** Stands between the title and what the frame adds. */
  children?: ReactNode
} & PageToolsProps) {
  useSaidAtRoot('header')
  const heading = (
    <h1>
      {title} {note && <small>{note}</small>}
    </h1>
  )
  return (
    <>
      <header className="k-header" data-inside={inside ? '' : undefined}>
        {inside && <span className="k-header__inside">{inside}</span>}
        {back && (
          <Link
            className="k-btn k-btn--plain k-btn--icon"
            to={back.to}
            aria-label={back.label}
            title={back.label}
            onClick={back.onLeave}
          >
            <ArrowLeft aria-hidden />
          </Link>
        )}
        {face}
        {documentation ? (
          <div className="k-header__title">
            {heading}
            {documentation}
          </div>
        ) : (
          heading
        )}
        {children}
        {use(HeaderExtras)}
      </header>
      <PageTools {...tools} />
    </>
  )
}
