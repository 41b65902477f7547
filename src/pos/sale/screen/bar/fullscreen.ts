import { screen } from '../state'

/** Follows the button also where the browser refuses. */
export function toggleFullscreen(): void {
  const { isFullscreen } = screen.get()
  const asked = isFullscreen ? document.exitFullscreen?.() : document.documentElement.requestFullscreen?.()
  asked?.catch(() => undefined)
  screen.set({ isFullscreen: !isFullscreen })
}
