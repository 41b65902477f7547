import { useLayoutEffect } from 'react'

/** Once the frame is painted: to find out what may have the focus lays out the whole page. */
export const afterPaint = (work: () => void) => requestAnimationFrame(() => setTimeout(work))

/** Gives the focus back to what has it now, unless something else has taken it. */
export function rememberFocus(): () => void {
  const before = document.activeElement
  return () =>
    void afterPaint(() => {
      const { activeElement, body } = document
      // what is hidden may keep the focus for a moment
      const isFree =
        activeElement === body ||
        activeElement?.closest('[data-waiting]') ||
        activeElement?.getClientRects().length === 0
      if (isFree && before instanceof HTMLElement) before.focus({ preventScroll: true })
    })
}

/** Gives the focus back, when the component has gone, to what had it before. */
export const useFocusReturn = (): void => useLayoutEffect(rememberFocus, [])
