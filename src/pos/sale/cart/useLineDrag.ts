import { type KeyboardEvent, type PointerEvent, useEffect, useRef } from 'react'
import { moveCartLine } from './sections'
import { sale } from './state'

/** How far a pointer moves before it drags. */
const THRESHOLD = 8
/** Near its edges the bill scrolls along. */
const EDGE = 48

const gripIn = (target: EventTarget) => Number((target as Element).closest<HTMLElement>('[data-grip]')?.dataset.grip)

/** Moves a line of the bill by its grip: with a finger, a mouse or the arrow keys. */
export function useLineDrag() {
  const stop = useRef<() => void>(undefined)
  useEffect(() => () => stop.current?.(), [])

  function onPointerDown({ target, currentTarget, clientY: start, pointerId, isPrimary }: PointerEvent<HTMLElement>) {
    const lineId = gripIn(target)
    if (!lineId || !isPrimary) return
    const bill = currentTarget
    const lines = () => [...bill.querySelectorAll<HTMLElement>('[data-line]')]
    const idOf = (line: HTMLElement | undefined) => Number(line?.dataset.line)
    let over: HTMLElement | undefined

    const mark = (next: HTMLElement | undefined) => {
      if (next === over) return
      delete over?.dataset.drop
      over = next
      const places = lines().map(idOf)
      if (over) over.dataset.drop = places.indexOf(idOf(over)) < places.indexOf(lineId) ? 'above' : 'below'
    }
    const move = (event: globalThis.PointerEvent) => {
      if (event.pointerId !== pointerId || (!over && Math.abs(event.clientY - start) < THRESHOLD)) return
      const { top, bottom } = bill.getBoundingClientRect()
      if (event.clientY < top + EDGE) bill.scrollTop -= EDGE / 4
      if (event.clientY > bottom - EDGE) bill.scrollTop += EDGE / 4
      const target = lines().findLast((line) => line.getBoundingClientRect().top <= event.clientY) ?? lines()[0]
      mark(idOf(target) === lineId ? undefined : target)
    }
    const end = () => {
      mark(undefined)
      window.removeEventListener('pointermove', move)
      window.removeEventListener('pointerup', drop)
      window.removeEventListener('pointercancel', end)
    }
    const drop = () => {
      const target = idOf(over)
      end()
      if (target) moveCartLine(lineId, target)
    }
    window.addEventListener('pointermove', move)
    window.addEventListener('pointerup', drop)
    window.addEventListener('pointercancel', end)
    stop.current = end
  }

  function onKeyDown(event: KeyboardEvent) {
    const lineId = gripIn(event.target)
    const step = { ArrowUp: -1, ArrowDown: 1 }[event.key]
    if (!lineId || !step) return
    event.preventDefault()
    const { cart } = sale.get()
    const neighbour = cart[cart.findIndex((line) => line.lineId === lineId) + step]
    if (neighbour) moveCartLine(lineId, neighbour.lineId)
  }

  return { onPointerDown, onKeyDown }
}
