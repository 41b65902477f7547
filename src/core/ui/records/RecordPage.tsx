import { ArrowLeft } from 'lucide-react'
import { useEffect, useRef, type ReactNode } from 'react'
import { Link } from 'react-router'
import { cx } from '../cx'
import { IconButton } from '../buttons/Button'
import { PageHeader } from '../layout/PageHeader'
import type { PageBranch } from '../layout/PageTools'
import { HeadingLevel } from '../layout/Section'
import { isStuck, Skeleton, SkeletonLines, Trouble, type QueryLike } from '../messages/Loading'
import { useKitTexts } from '../texts/KitTexts'
import './record.css'

export type RecordPart<Value extends string = string> = {
  value: Value
  label: string
  /** What is in it, so that most questions are answered before it is opened. */
  note?: ReactNode
  tone?: 'wait' | 'wrong'
  /** Neighbours with the same group stand together under its name. */
  group?: string
  /** A part that is a page of its own leads there. */
  to?: string
  /** Stands apart at the end: "Usuń dane". */
  last?: boolean
}

/**
 * Everything about one person, one restaurant, one account: an index of its parts, beside it the open one. On narrow
 * screens the index is the page, and a part opens over it. Up to six parts without notes are Tabs.
 */
export function RecordPage<Value extends string>({
  title,
  note,
  face,
  back,
  branch,
  actions,
  parts,
  value,
  onValueChange,
  from,
  lead,
  wide = false,
  keeps = false,
  children,
}: {
  title: string
  note?: ReactNode
  /** An Avatar before the title. */
  face?: ReactNode
  back?: { to: string; label: string }
  /** Whose record it is, where one branch is chosen for all such pages. */
  branch?: PageBranch
  /** At the title: what one comes for every day, such as ButtonLinks to a phone number or a letter. */
  actions?: ReactNode
  parts: RecordPart<Value>[]
  /**
   * Null shows the index on a phone, and with room for both the first part; a part that is not there leaves the index
   * alone. `useAddressPart` keeps it in the address.
   */
  value: Value | null
  onValueChange: (value: Value | null) => void
  /** The query that brings the record: the page then also says that it loads, or why it cannot. */
  from?: QueryLike<unknown>
  /** Figures that a phone shows over the index; with room for both, they stand in the first part. */
  lead?: ReactNode
  /** The parts hold tables, and take all the room there is. */
  wide?: boolean
  /** One content for all parts: it hides those that are not open, so that what was typed in them stays. */
  keeps?: boolean
  /** A RecordHead and Sections, by the part that is open. */
  children: (part: Value) => ReactNode
}) {
  const texts = useKitTexts()
  const open = parts.find((part) => part.value === value)
  const shown = value === null ? parts[0] : open
  const page = useRef<HTMLDivElement>(null)
  const index = useRef<HTMLElement>(null)
  const last = useRef(value)

  useEffect(() => {
    if (last.current === value) return
    const left = last.current
    last.current = value
    if (!page.current || getComputedStyle(page.current).display === 'grid') return
    // one has taken the other's place: the keyboard goes along, and the page begins at its top
    page.current.closest('.k-app')?.scrollTo(0, 0)
    const next = value === null ? `[data-part="${left}"]` : '.k-file__part'
    page.current.querySelector<HTMLElement>(next)?.focus({ preventScroll: value !== null })
  }, [value])

  const isLoading = from !== undefined && from.data === undefined
  const header = (
    <PageHeader
      title={title}
      note={note}
      face={face}
      back={back}
      branch={branch}
      inside={open && <IconButton icon={ArrowLeft} label={texts.back} onClick={() => onValueChange(null)} />}
    >
      {actions}
    </PageHeader>
  )
  if (isLoading && isStuck(from))
    return (
      <>
        {header}
        <Trouble from={from} />
      </>
    )
  return (
    <>
      {header}
      <div ref={page} className={cx('k-file', wide && 'k-file--wide')} data-open={open ? '' : undefined}>
        <nav ref={index} className="k-index" aria-label={title}>
          {lead && <div>{lead}</div>}
          {parts.map((part, place) => (
            <IndexEntry
              key={part.value}
              part={part}
              heading={part.group !== parts[place - 1]?.group ? part.group : undefined}
              isShown={part === shown}
              isLoading={isLoading}
              onOpen={() => onValueChange(part.value)}
            />
          ))}
        </nav>
        {shown && (
          // a part that opened over the index takes the keyboard
          <section key={keeps ? '' : shown.value} className="k-file__part" tabIndex={-1} aria-label={shown.label}>
            <HeadingLevel value={3}>{isLoading ? <SkeletonLines lines={6} /> : children(shown.value)}</HeadingLevel>
          </section>
        )}
      </div>
    </>
  )
}

function IndexEntry({
  part: { value, label, note, tone, to, last },
  heading,
  isShown,
  isLoading,
  onOpen,
}: {
  part: RecordPart
  heading?: string
  isShown: boolean
  isLoading: boolean
  onOpen: () => void
}) {
  const entry = {
    'data-part': value,
    'data-last': last ? '' : undefined,
    'data-active': isShown ? '' : undefined,
    'aria-current': isShown ? ('page' as const) : undefined,
    children: (
      <>
        <b>{label}</b>
        {isLoading && !last ? <Skeleton width="60%" /> : note && <span data-tone={tone}>{note}</span>}
      </>
    ),
  }
  return (
    <>
      {heading && <h2>{heading}</h2>}
      {to ? <Link {...entry} to={to} /> : <button {...entry} type="button" onClick={onOpen} />}
    </>
  )
}

/** What stands in one part of a record: its title, a sentence on it, then Sections. */
export const RecordHead = ({
  title,
  tools,
  children,
}: {
  title: ReactNode
  /** The one thing one does there: a primary Button. */
  tools?: ReactNode
  children?: ReactNode
}) => (
  <header className="k-file__head">
    <h2>{title}</h2>
    {tools}
    {children && <p>{children}</p>}
  </header>
)
