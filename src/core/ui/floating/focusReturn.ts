import { useLayoutEffect } from 'react'

let due: (() => void)[] = []

/** Once the frame is painted: to find out what may have the focus lays out the whole page. */
export function afterPaint(work: () => void): void {
  due.push(work)
  if (due.length > 1) return
  requestAnimationFrame(() => {
    const all = due
    due = []
    setTimeout(() => all.forEach(queueMicrotask))
  })
}

/** Gives the focus back to what has it now, unless something else has taken it. */
export function rememberFocus(): () => void {
  const before = document.activeElement
  return () =>
    afterPaint(() => {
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
