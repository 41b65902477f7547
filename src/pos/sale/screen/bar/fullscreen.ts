import { useEffect, useLayoutEffect } from 'react'
import { screen, useScreen } from '../state'

/** Follows the button also where the browser refuses. */
export function toggleFullscreen(): void {
  const { isFullscreen } = screen.get()
  const asked = isFullscreen ? document.exitFullscreen?.() : document.documentElement.requestFullscreen?.()
  asked?.catch(() => undefined)
  screen.set({ isFullscreen: !isFullscreen })
}

/** The Escape key leaves it without the button. */
const followEscape = () => !document.fullscreenElement && screen.set({ isFullscreen: false })

/** The till's larger sizes. What floats beside the bill takes them, too, so they are said at the root. */
export function useFullscreen(): void {
  const isFullscreen = useScreen((state) => state.isFullscreen)
  useLayoutEffect(() => {
    const root = document.documentElement
    root.toggleAttribute('data-fullscreen', isFullscreen)
    return () => root.removeAttribute('data-fullscreen')
  }, [isFullscreen])
  // for good: the key may be pressed beside the till, at the tables
  useEffect(() => document.addEventListener('fullscreenchange', followEscape), [])
}
