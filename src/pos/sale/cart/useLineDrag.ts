/*
 * Turns pointer and key events on a bill's grips into one `moveCartLine` call. A press collects
 * the lines and listens on the window, so the drag goes on outside the bill; `over` holds the line
 * that would take the drop. Releasing moves the line, cancelling or unmounting only cleans up.
 */
import { type KeyboardEvent, type PointerEvent, useEffect, useRef } from 'react'
import { moveCartLine } from './sections'
import { sale } from './state'

/** How far a pointer moves before it drags. */
const THRESHOLD = 8
/** Near its edges the bill scrolls along. */
const EDGE = 48

const LINE = 'cart-item-'
/**
 * `cart-item-3` gives 3; without a line it gives NaN, which equals no place.
 */
const placeOf = (line: HTMLElement | undefined) => Number(line?.id.slice(LINE.length))
const gripIn = (target: EventTarget) => {
  const grip = (target as Element).closest<HTMLElement>('[data-grip]')
  return grip ? Number(grip.dataset.grip) : undefined
}

function move(from: number, to: number): void {
  const { cart } = sale.get()
  // A place outside the cart reads undefined, so an arrow key at either end of the bill moves
  // nothing.
  const [line, target] = [cart[from], cart[to]]
  if (line && target) moveCartLine(line.lineId, target.lineId)
}

/** Moves a line of the bill by its grip: with a finger, a mouse or the arrow keys. */
export function useLineDrag() {
  const stop = useRef<() => void>(undefined)
  useEffect(() => () => stop.current?.(), [])

  function onPointerDown({ target, currentTarget, clientY: start, pointerId, isPrimary }: PointerEvent<HTMLElement>) {
    const from = gripIn(target)
    if (from === undefined || !isPrimary) return
    const bill = currentTarget
    const lines = [...bill.querySelectorAll<HTMLElement>(`[id^=${LINE}]`)]
    let over: HTMLElement | undefined

    const mark = (next: HTMLElement | undefined) => {
      if (next === over) return
      delete over?.dataset.drop
      over = next
      if (over) over.dataset.drop = placeOf(over) < from ? 'above' : 'below'
    }
    const follow = (event: globalThis.PointerEvent) => {
      // The threshold counts only while no line is marked; after that small movements are followed
      // too.
      if (event.pointerId !== pointerId || (!over && Math.abs(event.clientY - start) < THRESHOLD)) return
      const { top, bottom } = bill.getBoundingClientRect()
      if (event.clientY < top + EDGE) bill.scrollTop -= EDGE / 4
      if (event.clientY > bottom - EDGE) bill.scrollTop += EDGE / 4
      const target = lines.findLast((line) => line.getBoundingClientRect().top <= event.clientY) ?? lines[0]
      // Back over its own line the mark goes, and letting go there moves nothing.
      mark(placeOf(target) === from ? undefined : target)
    }
    const end = () => {
      mark(undefined)
      window.removeEventListener('pointermove', follow)
      window.removeEventListener('pointerup', drop)
      window.removeEventListener('pointercancel', end)
    }
    const drop = () => {
      // Read before `end`, which clears `over`.
      const to = over
      end()
      if (to) move(from, placeOf(to))
    }
    window.addEventListener('pointermove', follow)
    window.addEventListener('pointerup', drop)
    window.addEventListener('pointercancel', end)
    stop.current = end
  }

  function onKeyDown(event: KeyboardEvent) {
    const from = gripIn(event.target)
    const step = { ArrowUp: -1, ArrowDown: 1 }[event.key]
    if (from === undefined || !step) return
    event.preventDefault()
    move(from, from + step)
  }

  return { onPointerDown, onKeyDown }
}
