/*
 * Draws the row of buttons that leads to the categories of the price list and marks the one now in
 * view. The list scrolls in an element of the parent, reached through the `list` ref, and the
 * category headings are found by the element ids that `categoryPlace` builds. The parent owns
 * `shown`, while the category in view is kept here.
 */
import { type RefObject, useEffect, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Count } from '@/core/ui'
import type { DeliveryCategory } from './catalogue/useMenuReads'
import type { MenuRow } from './items/menuRows'
import type { Shown } from './items/PriceList'

/**
 * The list has to give its headings this same id, or neither the jump nor the marking finds them.
 */
export const categoryPlace = (id: string) => `delivery-category-${id}`

/** Leads to each category of the list; on narrow screens also to what waits to be sent. */
export function CategoryIndex({
  categories,
  rows,
  setsIn,
  modified,
  shown,
  onShow,
  list,
}: {
  categories: readonly DeliveryCategory[]
  rows: ReadonlyMap<string, MenuRow[]>
  setsIn: (categoryId: string) => number
  modified: number
  shown: Shown
  onShow: (shown: Shown) => void
  list: RefObject<HTMLDivElement | null>
}) {
  const { t } = useLanguage()
  const [current, setCurrent] = useState<string | null>(null)
  const first = categories[0]?.id ?? null
  // Refs are attached before effects run, so `list.current` can be read here although the parent
  // places that element after this one.
  useEffect(() => {
    const scroller = list.current
    if (!scroller) return
    const look = () => {
      const top = scroller.getBoundingClientRect().top + 120
      const passed = categories.filter(
        ({ id }) => (document.getElementById(categoryPlace(id))?.getBoundingClientRect().top ?? Infinity) < top,
      )
      setCurrent(passed.at(-1)?.id ?? first)
    }
    scroller.addEventListener('scroll', look, { passive: true })
    return () => scroller.removeEventListener('scroll', look)
  }, [categories, first, list])
  if (categories.length === 0) return <nav />
  // Until the first scroll nothing has been measured, so the first category is marked.
  const at = current ?? first
  return (
    <nav className="k-offer__index" aria-label={t('deliveryMenu.index')}>
      {(modified > 0 || shown === 'modified') && (
        <button
          type="button"
          className="lg:!hidden"
          aria-current={shown === 'modified' || undefined}
          onClick={() => onShow(shown === 'modified' ? 'all' : 'modified')}
        >
          <span>{t('deliveryMenu.shown.modified')}</span> <Count value={modified} waiting />
        </button>
      )}
      {categories.map(({ id, name }) => (
        <button
          key={id}
          type="button"
          aria-current={(id === at && shown === 'all') || undefined}
          onClick={() => {
            onShow('all')
            // the list is whole again only after the next frame
            requestAnimationFrame(() => document.getElementById(categoryPlace(id))?.scrollIntoView({ block: 'start' }))
          }}
        >
          <span>{name}</span> <Count value={(rows.get(id)?.length ?? 0) + setsIn(id)} />
        </button>
      ))}
    </nav>
  )
}
