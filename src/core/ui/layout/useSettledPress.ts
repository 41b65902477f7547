import { type MouseEvent, useCallback, useEffect, useLayoutEffect, useRef } from 'react'

const STILL_MS = 350
/** An impatient finger comes down again sooner than anybody reads what has moved there. */
const AGAIN_MS = 1000
const SAME_PLACE_PX = 40

const never = { at: -Infinity, x: 0, y: 0, isMistaken: false }

/**
 * For a list whose entries leave by themselves, so that the next ones move up. A finger that was on its way when they moved
 * meant another entry: its press is dropped, and so is each further one of a finger that goes on tapping there.
 */
export function useSettledPress(ids: readonly string[]) {
  const moved = useRef(-Infinity)
  const before = useRef<readonly string[]>([])
  const cameDown = useRef(-Infinity)
  const last = useRef(never)
  const noteMove = useCallback(() => void (moved.current = performance.now()), [])
  useLayoutEffect(() => {
    if (before.current.some((id, index) => ids[index] !== id)) noteMove()
    before.current = ids
  }, [ids, noteMove])
  useEffect(() => {
    const note = () => void (cameDown.current = performance.now())
    window.addEventListener('pointerdown', note, true)
    return () => window.removeEventListener('pointerdown', note, true)
  }, [])
  return {
    noteMove,
    dropMistaken: (event: MouseEvent) => {
      // keys press without a finger
      const at = event.detail === 0 ? performance.now() : cameDown.current
      const { clientX: x, clientY: y } = event
      const { current: press } = last
      const isAgain = at - press.at < AGAIN_MS && Math.hypot(x - press.x, y - press.y) < SAME_PLACE_PX
      const isMistaken = at - moved.current < STILL_MS || (isAgain && (press.isMistaken || moved.current > press.at))
      last.current = { at, x, y, isMistaken }
      if (isMistaken) event.stopPropagation()
    },
  }
}
