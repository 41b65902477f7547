/*
 * Draws the top-level categories as a row of toggles, led by one for the whole menu whose id is
 * null, the same value that stands for no category chosen. The parent owns the choice; the bar
 * reports taps and scrolls the pressed chip into view.
 */
import { useEffect, useRef } from 'react'
import { brand } from '../colours'
import type { QRMenuCategory } from '../records'

interface QRMenuCategoryBarProps {
  categories: readonly QRMenuCategory[]
  chosen: string | null
  onChoose: (id: string | null) => void
}

/** Stays at the top while the dishes pass below. */
export function QRMenuCategoryBar({ categories, chosen, onChoose }: QRMenuCategoryBarProps) {
  const bar = useRef<HTMLElement>(null)
  const isFirst = useRef(true)
  useEffect(() => {
    // The first run is skipped, so opening the menu scrolls nothing. Later runs come after the
    // commit, when aria-pressed already marks the new chip.
    if (isFirst.current) isFirst.current = false
    else
      bar.current
        ?.querySelector('[aria-pressed="true"]')
        ?.scrollIntoView({ behavior: 'smooth', inline: 'center', block: 'nearest' })
  }, [chosen])

  const top = categories.filter(({ parent_category_id }) => !parent_category_id)
  if (top.length === 0) return null
  const chips = [{ id: null, name: 'Wszystko', icon: null, color: null }, ...top]
  return (
    <nav ref={bar} className="g-bar" aria-label="Kategorie">
      {chips.map(({ id, name, icon, color }) => (
        <button
          key={id}
          type="button"
          aria-pressed={id === chosen}
          style={id === chosen && color ? brand(color) : undefined}
          onClick={() => onChoose(id)}
        >
          {icon && <span aria-hidden>{icon} </span>}
          {name}
        </button>
      ))}
    </nav>
  )
}
