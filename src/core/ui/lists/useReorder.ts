import { type KeyboardEvent, type PointerEvent, type RefObject, useEffect, useRef, useState } from 'react'
import { scrollerOf } from './scrollerOf'

/** How far a pointer moves before it drags. */
const threshold = 8
/** Near the edge of the window the list scrolls by itself, so many pixels a frame at most. */
const edge = 72
const fastest = 18

interface Move {
  from: number
  to: number
  /** a row is carried by the pointer, moved by keys, or dropped and waits for the list's new order */
  by: 'pointer' | 'keys' | 'drop'
}

/** By how many places each row stands aside while one is moved. */
export function shiftOf(index: number, { from, to }: Pick<Move, 'from' | 'to'>): number {
  if (index === from) return to - from
  if (from < index && index <= to) return -1
  return to <= index && index < from ? 1 : 0
}

/** The list with one item at another place. */
export function withMoved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const rest = items.filter((_, index) => index !== from)
  return [...rest.slice(0, to), items[from]!, ...rest.slice(to)]
}

/** A list inside one of the rows has handles of its own. */
const placeOf = (target: EventTarget, list: Element | null): number | null => {
  const handle = (target as Element).closest<HTMLElement>('[data-handle]')
  return handle?.closest('ul') === list && handle ? Number(handle.dataset.handle) : null
}

/**
 * Moves the rows of a list by their handles (elements with the row's place in data-handle): by finger, mouse or keys. All
 * rows have one height while one is moved, so their places are known also while most of them are not drawn. `carried`
 * belongs on the row that the pointer carries; where the row stands is left to its transform.
 */
export function useReorder<Item>(
  list: RefObject<HTMLElement | null>,
  items: readonly Item[],
  rowHeight: number,
  onReorder: (items: Item[]) => void,
) {
  const [move, setMove] = useState<Move | null>(null)
  const carried = useRef<HTMLLIElement>(null)
  const stop = useRef<(() => void) | null>(null)
  useEffect(() => () => stop.current?.(), [])

  const [known, setKnown] = useState(items)
  if (items !== known) {
    setKnown(items)
    if (move?.by === 'drop') setMove(null)
  }
  const drop = (from: number, to: number) => {
    setMove(from === to ? null : { from, to, by: 'drop' })
    if (from !== to) onReorder(withMoved(items, from, to))
  }

  const grab = (event: PointerEvent) => {
    const from = placeOf(event.target, list.current)
    if (from === null || !event.isPrimary || event.button !== 0) return
    const { pointerId, clientX: startX, clientY: startY } = event
    const grip = startY - (event.target as Element).closest('li')!.getBoundingClientRect().top
    const scroller = scrollerOf(list.current!)
    let [across, pointer] = [startX, startY]
    let to = from
    let isDragging = false
    let frame = 0

    const follow = () => {
      const { top, bottom, left, right } = list.current!.getBoundingClientRect()
      const place = Math.min(Math.max((pointer - top - grip) / rowHeight, 0), items.length - 1)
      if (carried.current) carried.current.style.translate = `0 ${(place - from) * rowHeight}px`
      // a row that is dropped well away from the list goes back
      const isAway = Math.max(top - pointer, pointer - bottom, left - across, across - right) > rowHeight
      const next = isAway ? from : Math.round(place)
      if (next !== to) setMove({ from, to: (to = next), by: 'pointer' })
    }
    const scroll = () => {
      const beyond = Math.max(pointer - (window.innerHeight - edge), 0) - Math.max(edge - pointer, 0)
      if (beyond) {
        scroller.scrollTop += Math.max(-fastest, Math.min(beyond / 4, fastest))
        follow()
      }
      frame = requestAnimationFrame(scroll)
    }
    const end = () => {
      cancelAnimationFrame(frame)
      for (const [name, listener] of listeners) window.removeEventListener(name, listener as EventListener)
      stop.current = null
      if (carried.current) carried.current.style.translate = ''
      setMove(null)
    }
    const ofPointer = (listener: (event: globalThis.PointerEvent) => void) => (moved: globalThis.PointerEvent) => {
      if (moved.pointerId === pointerId) listener(moved)
    }
    const listeners = [
      [
        'pointermove',
        ofPointer(({ clientX, clientY }) => {
          across = clientX
          pointer = clientY
          if (!isDragging) {
            if (Math.hypot(clientX - startX, clientY - startY) < threshold) return
            isDragging = true
            setMove({ from, to, by: 'pointer' })
            frame = requestAnimationFrame(scroll)
          }
          follow()
        }),
      ],
      [
        'pointerup',
        ofPointer(() => {
          end()
          drop(from, to)
        }),
      ],
      ['pointercancel', ofPointer(end)],
      ['keydown', ({ key }: globalThis.KeyboardEvent) => key === 'Escape' && end()],
    ] as const
    for (const [name, listener] of listeners) window.addEventListener(name, listener as EventListener)
    stop.current = end
  }

  /** Scrolls no further than the row needs. */
  const reveal = (place: number) => {
    const top = list.current!.getBoundingClientRect().top + place * rowHeight
    const below = top + rowHeight + edge - window.innerHeight
    const above = top - edge
    scrollerOf(list.current!).scrollTop += below > 0 ? below : Math.min(above, 0)
  }

  const press = (event: KeyboardEvent) => {
    const place = placeOf(event.target, list.current)
    const isMoving = move?.by === 'keys'
    if (place === null || (move && !isMoving)) return
    const steps: Record<string, number> = { ArrowUp: -1, ArrowDown: 1, Home: -items.length, End: items.length }
    const wanted = steps[event.key]
    if (event.key === ' ' || event.key === 'Enter') {
      if (isMoving) {
        drop(move.from, move.to)
        // rows are known by their places: the keys go on with the one that they have moved
        list.current!.querySelector<HTMLElement>(`[data-handle="${move.to}"]`)?.focus({ preventScroll: true })
      } else setMove({ from: place, to: place, by: 'keys' })
    } else if (isMoving && wanted) {
      const to = Math.min(Math.max(move.to + wanted, 0), items.length - 1)
      setMove({ ...move, to })
      reveal(to)
    } else if (isMoving && event.key === 'Escape') {
      event.stopPropagation()
      setMove(null)
    } else return
    event.preventDefault()
  }
  /** Who leaves a lifted row leaves it where it was. */
  const leave = () => setMove((now) => (now?.by === 'keys' ? null : now))

  return { move, carried, grab, press, leave }
}
