import { type PointerEvent, useRef, useState } from 'react'
import type { Table } from '../tables/useTables'
import type { Place } from './moving'

/** So far a finger may slip while it only taps. */
const SLIP = 5

interface Drag {
  table: Table
  from: Place
  by: Place
}

/** Moves a table under the pointer; `onDrop` gets the way that it went, in pixels of the screen. */
export function useDragging(onDrop: (table: Table, by: Place) => void) {
  const [drag, setDrag] = useState<Drag | null>(null)
  const held = useRef<Drag | null>(null)

  const show = (next: Drag | null) => {
    held.current = next
    setDrag(next && Math.hypot(next.by.x, next.by.y) >= SLIP ? next : null)
  }
  const handlersOf = (table: Table) => ({
    onPointerDown: (event: PointerEvent<HTMLButtonElement>) => {
      if (event.button !== 0) return
      event.currentTarget.setPointerCapture(event.pointerId)
      held.current = { table, from: { x: event.clientX, y: event.clientY }, by: { x: 0, y: 0 } }
    },
    onPointerMove: (event: PointerEvent<HTMLButtonElement>) => {
      const now = held.current
      if (now) show({ ...now, by: { x: event.clientX - now.from.x, y: event.clientY - now.from.y } })
    },
    onPointerUp: () => {
      if (drag) onDrop(table, drag.by)
      show(null)
    },
    onPointerCancel: () => show(null),
  })
  return { drag, handlersOf }
}
