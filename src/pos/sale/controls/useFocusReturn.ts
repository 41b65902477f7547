import { useLayoutEffect } from 'react'

/** Gives the focus back to what had it, but only once the bill is drawn: finding it lays out the whole page. */
export function useFocusReturn(): void {
  useLayoutEffect(() => {
    const before = document.activeElement
    return () => {
      const giveBack = () => {
        if (document.activeElement === document.body && before instanceof HTMLElement)
          before.focus({ preventScroll: true })
      }
      requestAnimationFrame(() => setTimeout(giveBack))
    }
  }, [])
}
