import { useEffect, useState } from 'react'

/** Gives the focus back to what had it, but only once the bill is drawn: finding it lays out the whole page. */
export function useFocusReturn(): void {
  const [before] = useState(() => document.activeElement)
  useEffect(
    () => () => {
      const giveBack = () => {
        if (document.activeElement === document.body && before instanceof HTMLElement)
          before.focus({ preventScroll: true })
      }
      requestAnimationFrame(() => setTimeout(giveBack))
    },
    [before],
  )
}
