import { ArrowLeft, Ellipsis, SlidersHorizontal } from 'lucide-react'
import { createContext, use, type ReactNode } from 'react'
import { Link } from 'react-router'
import { Button } from '../buttons/Button'
import { cx } from '../cx'
import { Drawer, DrawerContent, SheetTrigger } from '../floating/Sheet'
import { useKitTexts } from '../texts/KitTexts'
import { useSaidAtRoot } from './useSaidAtRoot'

/** What the frame around all pages puts beside every title: search, notifications, who is here. */
export const HeaderExtras = createContext<ReactNode>(null)

export function PageHeader({
  title,
  note,
  face,
  back,
  inside,
  children,
  ...tools
}: {
  title: ReactNode
  /** A quiet word after the title: the position of a person, when a draft was saved. */
  note?: ReactNode
  /** An Avatar before the title. */
  face?: ReactNode
  /** Where the arrow before the title leads. */
  back?: { to: string; label: string }
  /** On narrow screens, the way out of what lies over the page; the title then steps back. */
  inside?: ReactNode
  /** Stands between the title and what the frame adds. */
  children?: ReactNode
} & PageToolsProps) {
  useSaidAtRoot('header')
  return (
    <>
      <header className="k-header" data-inside={inside ? '' : undefined}>
        {inside && <span className="k-header__inside">{inside}</span>}
        {back && (
          <Link className="k-btn k-btn--plain k-btn--icon" to={back.to} aria-label={back.label} title={back.label}>
            <ArrowLeft aria-hidden />
          </Link>
        )}
        {face}
        <h1>
          {title} {note && <small>{note}</small>}
        </h1>
        {children}
        {use(HeaderExtras)}
      </header>
      <PageTools {...tools} />
    </>
  )
}

export type PageToolsProps = {
  /** A DayStepper or a MonthStepper: what the page shows. */
  when?: ReactNode
  /** A SearchInput. */
  search?: ReactNode
  /** Selects and the like that narrow the list; on narrow screens a button opens them. */
  filters?: ReactNode
  /** Plain buttons: download, print, settings. */
  tools?: ReactNode
  /** A Button with an icon for what is done nearly as often as the action; narrow screens keep it in sight as its icon. */
  second?: ReactNode
  /** The one green action of the screen: a primary Button with an icon. */
  action?: ReactNode
}

export function PageTools({
  when,
  search,
  filters,
  tools,
  second,
  action,
  className,
}: PageToolsProps & { className?: string }) {
  const texts = useKitTexts()
  if (!when && !search && !filters && !tools && !second && !action) return null
  const more = filters ? texts.filters : texts.more
  return (
    <div className={cx('k-tools', className)}>
      {when}
      {search}
      {filters && <div className="k-tools__filters">{filters}</div>}
      {(filters || tools) && (
        <Drawer>
          <SheetTrigger>
            <Button className="k-tools__filter" icon={filters ? SlidersHorizontal : Ellipsis} title={more}>
              {more}
            </Button>
          </SheetTrigger>
          <DrawerContent title={more}>
            <div className="k-lines">
              {filters}
              {tools}
            </div>
          </DrawerContent>
        </Drawer>
      )}
      {(tools || second || action) && (
        <div className="k-tools__end">
          {tools}
          {second && <div className="k-tools__second">{second}</div>}
          {action}
        </div>
      )}
    </div>
  )
}
