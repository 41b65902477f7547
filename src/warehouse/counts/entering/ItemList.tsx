/*
 * Draws the items of a count as one foldable group for each section that sectionsOf gives, and
 * cuts an open group into chunks of at most CHUNK items. ItemList holds only which sections are
 * folded; Chunk decides for itself whether its rows are drawn, and the caller's children function
 * draws each row. The reached id passes down through both, so it can open its section and have its
 * chunk drawn.
 */
import { ChevronDown } from 'lucide-react'
import { type CSSProperties, type ReactNode, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Dot, useNear } from '@/core/ui'
import type { CountItem } from '../countItem'
import { type Section, sectionsOf } from './sections'

const CHUNK = 40

/** The products of a count by their categories, which fold. Of thousands, those near the window are drawn. */
export function ItemList({
  items,
  reached,
  children,
}: {
  items: readonly CountItem[]
  /** A product that has to be drawn wherever it stands. */
  reached?: string
  children: (item: CountItem) => ReactNode
}) {
  const [folded, setFolded] = useState<ReadonlySet<string>>(new Set())
  const sections = sectionsOf(items)
  return sections.map((section, place) => {
    const isReached = reached !== undefined && section.items.some(({ id }) => id === reached)
    // A reached product overrides the fold without altering it, so a folded section closes again
    // once reached moves elsewhere.
    const isOpen = !folded.has(section.id) || isReached
    const fold = () => {
      const next = new Set(folded)
      // delete is true when the id was there, so one call tells which way to toggle. The copy is
      // needed because React skips a state that is the same object.
      if (!next.delete(section.id)) next.add(section.id)
      setFolded(next)
    }
    // 95 items give 0, 40 and 80; the last slice simply ends at item 95.
    const starts = Array.from({ length: Math.ceil(section.items.length / CHUNK) }, (_, index) => index * CHUNK)
    return (
      <section key={section.id} className="k-counting__group">
        <Head section={section} isOpen={isOpen} onFold={fold} />
        {isOpen &&
          starts.map((start) => (
            <Chunk
              key={start}
              items={section.items.slice(start, start + CHUNK)}
              isFirst={place === 0 && start === 0}
              reached={isReached ? reached : undefined}
            >
              {children}
            </Chunk>
          ))}
      </section>
    )
  })
}

function Head({ section, isOpen, onFold }: { section: Section; isOpen: boolean; onFold: () => void }) {
  const { t } = useLanguage()
  return (
    <button type="button" aria-expanded={isOpen} onClick={onFold}>
      <ChevronDown aria-hidden />
      {section.colour && <Dot colour={section.colour} />}
      <b>{section.name ?? t('stocktaking.noCategory')}</b>
      <span className="k-count">
        {section.counted}/{section.items.length}
      </span>
    </button>
  )
}

function Chunk({
  items,
  isFirst,
  reached,
  children,
}: {
  items: CountItem[]
  isFirst: boolean
  reached: string | undefined
  children: (item: CountItem) => ReactNode
}) {
  const list = useRef<HTMLUListElement>(null)
  const isDrawn = useNear(list, isFirst) || items.some(({ id }) => id === reached)
  // Set whether or not the rows are drawn: 5 items give 5 rows and a half of 3.
  const style = { '--rows': items.length, '--half': Math.ceil(items.length / 2) } as CSSProperties
  return (
    <ul ref={list} style={style}>
      {isDrawn && items.map(children)}
    </ul>
  )
}
