import { type RefObject, useLayoutEffect, useState } from 'react'
import { scrollerOf } from '@/core/ui'

/** Rows beyond the window that stand ready, and the step in which the window moves over the list. */
const ahead = 5
const step = 3

/**
 * From which row to which a list of rows of one height has to be drawn: those in the window, whatever scrolls them there.
 * Measures anew after each drawing, as what stands above the list may have grown.
 */
export function useVisibleRows(list: RefObject<HTMLElement | null>, count: number, rowHeight: number) {
  const [range, setRange] = useState<readonly [from: number, to: number]>([0, 24])
  useLayoutEffect(() => {
    const scroller = scrollerOf(list.current!)
    const measure = () => {
      if (!list.current) return
      const { top } = list.current.getBoundingClientRect()
      const frame = scroller.getBoundingClientRect()
      const above = Math.max(frame.top, 0) - top
      const below = Math.min(frame.bottom, window.innerHeight) - top
      const from = Math.max(0, Math.floor((above / rowHeight - ahead) / step) * step)
      const to = Math.max(from, Math.ceil((below / rowHeight + ahead) / step) * step)
      setRange((known) => (known[0] === from && known[1] === to ? known : [from, to]))
    }
    measure()
    window.addEventListener('scroll', measure, { capture: true, passive: true })
    window.addEventListener('resize', measure)
    return () => {
      window.removeEventListener('scroll', measure, { capture: true })
      window.removeEventListener('resize', measure)
    }
  })
  return [Math.min(range[0], count), Math.min(range[1], count)] as const
}
