import { type MouseEvent, type PointerEvent, useEffect, useRef } from 'react'

const LONG_MS = 800

/** Tells a tap from a long press for all that lies inside of one element. A long press is no tap as well. */
export function useLongPress(onTap: (target: Element) => void, onLongPress: (target: Element) => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const wasLong = useRef(false)
  const stop = () => clearTimeout(timer.current)
  useEffect(() => stop, [])

  return {
    onPointerDown({ target, isPrimary }: PointerEvent) {
      stop()
      wasLong.current = false
      if (!isPrimary) return
      timer.current = setTimeout(() => {
        wasLong.current = true
        navigator.vibrate?.(40)
        onLongPress(target as Element)
      }, LONG_MS)
    },
    onPointerUp: stop,
    onPointerOut: stop,
    // scrolling by finger takes the pointer away
    onPointerCancel: stop,
    onContextMenu: (event: MouseEvent) => event.preventDefault(),
    onClick({ target }: MouseEvent) {
      if (!wasLong.current) onTap(target as Element)
      wasLong.current = false
    },
  }
}
