import { type RefObject, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { scrollerOf } from '@/core/ui'

const isNarrow = () => !window.matchMedia('(min-width: 64rem)').matches

/** Narrow screens show a list or what was chosen from it; whoever comes back finds the list where it was. */
export function useListOrPane(root: RefObject<HTMLElement | null>) {
  const [isPaneOpen, setPaneOpen] = useState(false)
  const left = useRef(0)
  // asked while the list is there: what is chosen may be too short to scroll
  const scroller = () => scrollerOf(root.current!)
  const openPane = () => {
    if (!isNarrow()) return setPaneOpen(true)
    const page = scroller()
    left.current = page.scrollTop
    flushSync(() => setPaneOpen(true))
    page.scrollTop = 0
  }
  const backToList = () => {
    flushSync(() => setPaneOpen(false))
    scroller().scrollTop = left.current
  }
  return { isPaneOpen, openPane, backToList, closePane: () => setPaneOpen(false) }
}
