import { type RefObject, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { scrollerOf } from './scrollerOf'

const isNarrow = () => !window.matchMedia('(min-width: 64rem)').matches

/** Narrow screens show a list or what was chosen from it; whoever comes back finds the list where it was. */
export function useListOrPane(root: RefObject<HTMLElement | null>) {
  const [isPaneOpen, setPaneOpen] = useState(false)
  const left = useRef(0)
  const turn = (open: boolean) => {
    if (!isNarrow() || !root.current) return setPaneOpen(open)
    const scroller = scrollerOf(root.current)
    if (open) left.current = scroller.scrollTop
    flushSync(() => setPaneOpen(open))
    scroller.scrollTop = open ? 0 : left.current
  }
  return { isPaneOpen, openPane: () => turn(true), backToList: () => turn(false), closePane: () => setPaneOpen(false) }
}
