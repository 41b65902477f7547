import { startTransition, useEffect, useState } from 'react'
import { afterPaint } from '../floating/focusReturn'

let isStarting = false

/** From now until the first page stands, pages are drawn in parts: the frame of the application calls it as it starts. */
export const startInParts = () => void (isStarting = true)

const REST_MS = 1000

/** To be called by that frame: later pages come as a whole. */
export function useEndOfStart(isPageDrawn: boolean): void {
  useEffect(() => {
    if (isPageDrawn) afterPaint(() => setTimeout(() => (isStarting = false), REST_MS))
  }, [isPageDrawn])
}

/**
 * False only while the application starts, until what is drawn now has been painted. A page that is opened by its address so
 * shows its frame first, and a weak device is never busy with all of it in one go.
 */
export function useAfterFrame(): boolean {
  const [isDue, setDue] = useState(!isStarting)
  useEffect(() => {
    if (isDue) return
    const draw = () => startTransition(() => setDue(true))
    // nobody sees a tab in the background, and it paints nothing
    if (document.hidden) draw()
    else afterPaint(draw)
  }, [isDue])
  return isDue
}
