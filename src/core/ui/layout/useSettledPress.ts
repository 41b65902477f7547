import { type MouseEvent, useCallback, useLayoutEffect, useRef } from 'react'

const STILL_MS = 350

/**
 * For a list whose entries leave by themselves, so that the next ones move up. A finger that was on its way when they moved
 * meant another entry: its press is dropped.
 */
export function useSettledPress(ids: readonly string[]) {
  const moved = useRef(-Infinity)
  const before = useRef<readonly string[]>([])
  const noteMove = useCallback(() => void (moved.current = performance.now()), [])
  useLayoutEffect(() => {
    if (before.current.some((id, index) => ids[index] !== id)) noteMove()
    before.current = ids
  }, [ids, noteMove])
  return {
    noteMove,
    dropMistaken: (event: MouseEvent) => {
      if (performance.now() - moved.current < STILL_MS) event.stopPropagation()
    },
  }
}
