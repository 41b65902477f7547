/*
 * Offers the view of the products and fullscreen as icon buttons. Both components read the
 * screen's state and write back to it, so they stay in step with other controls of the same
 * fields.
 */
import { LayoutGrid, List, Maximize, Minimize } from 'lucide-react'
import { IconButton } from '@/core/ui'
import { screen, useScreen } from '../state'
import { toggleFullscreen } from './fullscreen'

/**
 * The const assertion keeps each view as the literal "grid" or "list" rather than a string.
 */
export const views = [
  { view: 'grid', icon: LayoutGrid, label: 'Produkty jako kafelki' },
  { view: 'list', icon: List, label: 'Produkty jako lista' },
] as const

export function ViewButtons() {
  const viewMode = useScreen((state) => state.viewMode)
  return (
    <div className="k-board__views">
      {views.map(({ view, icon, label }) => (
        <IconButton
          key={view}
          icon={icon}
          label={label}
          variant="quiet"
          aria-pressed={viewMode === view}
          className="aria-pressed:bg-ink aria-pressed:text-sheet"
          onClick={() => screen.set({ viewMode: view })}
        />
      ))}
    </div>
  )
}

/**
 * Icon and label follow the stored flag, not the document, so they change with the press even if
 * the browser refuses. Below the md width the button is hidden.
 */
export function FullscreenButton() {
  const isFullscreen = useScreen((state) => state.isFullscreen)
  return (
    <IconButton
      icon={isFullscreen ? Minimize : Maximize}
      label={isFullscreen ? 'Wyjdź z pełnego ekranu' : 'Pełny ekran'}
      variant="quiet"
      className="max-md:hidden"
      onClick={toggleFullscreen}
    />
  )
}
