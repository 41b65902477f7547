import { useEffect, useState } from 'react'

/**
 * What the value was until so many frames have passed: a month of forty people is drawn piece after piece, and a weak machine
 * has no frame that takes long.
 */
export function useLater<Value>(value: Value, frames: number): Value | null {
  const [shown, setShown] = useState<Value | null>(null)
  useEffect(() => {
    let left = frames
    let waiting = requestAnimationFrame(function wait() {
      if (left-- > 0) waiting = requestAnimationFrame(wait)
      else setShown(value)
    })
    return () => cancelAnimationFrame(waiting)
  }, [value, frames])
  return shown
}

/** How many of so many pieces are drawn by now: some more in each frame. */
export function useGrowing(pieces: number, inOneFrame: number): number {
  const [drawn, setDrawn] = useState(inOneFrame)
  useEffect(() => {
    if (drawn >= pieces) return
    const next = requestAnimationFrame(() => setDrawn(drawn + inOneFrame))
    return () => cancelAnimationFrame(next)
  }, [drawn, pieces, inOneFrame])
  return drawn
}
