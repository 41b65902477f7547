import { useCallback, useLayoutEffect, useRef, useState } from 'react'
import { useSettledPress } from '@/core/ui'

/** Sizes of the tickets: the largest that shows them all is taken. */
const SIZES = ['large', 'medium', 'small']

const isTooWide = (box: HTMLElement) => box.scrollWidth > box.clientWidth + 1

/** Takes the largest size that fits; tells whether that changed anything. */
function fit(box: HTMLElement): boolean {
  const before = box.getAttribute('data-size')
  for (const size of SIZES) {
    box.setAttribute('data-size', size)
    if (!isTooWide(box)) break
  }
  return before !== null && before !== box.getAttribute('data-size')
}

function countBeyond(box: HTMLElement): number {
  if (!isTooWide(box)) return 0
  const edge = box.scrollLeft + box.clientWidth - 8
  return [...box.children].filter((ticket) => (ticket as HTMLElement).offsetLeft >= edge).length
}

/**
 * Fits the tickets to the screen and says how many stand beyond its right edge. A finger that was on its way when they
 * moved meant another one: its press is dropped.
 */
export function useFittingTickets(ids: readonly string[], content: string) {
  const place = useRef<HTMLDivElement>(null)
  const [beyond, setBeyond] = useState(0)
  const { noteMove, dropMistaken } = useSettledPress(ids)

  const look = useCallback(() => {
    if (place.current) setBeyond(countBeyond(place.current))
  }, [])
  // each try lays all tickets out, so only other words ask for it
  useLayoutEffect(() => {
    if (place.current && fit(place.current)) noteMove()
    const drawn = requestAnimationFrame(look)
    return () => cancelAnimationFrame(drawn)
  }, [content, look, noteMove])
  const isEmpty = ids.length === 0
  useLayoutEffect(() => {
    const box = place.current
    if (!box) return
    const watch = new ResizeObserver(() => {
      fit(box)
      look()
    })
    watch.observe(box)
    return () => watch.disconnect()
  }, [isEmpty, look])

  return {
    place,
    beyond,
    look,
    dropMistaken,
    /** The next tickets, or the first ones again. */
    goOn: () => {
      const box = place.current
      box?.scrollTo({ left: beyond > 0 ? box.scrollLeft + box.clientWidth : 0 })
    },
  }
}
