import { useEffect, useState } from 'react'

type Range = readonly [from: number, to: number]

/** Draws rows that were not there before one by one, each in a frame of its own: scrolling never waits for them. */
export function useRowByRow([from, to]: Range): Range {
  const [drawn, setDrawn] = useState<Range>([from, to])
  const start = Math.max(drawn[0], from)
  const end = Math.min(drawn[1], to)
  const [first, last] = start < end ? [start, end] : [from, Math.min(from + 1, to)]
  useEffect(() => {
    if (first === from && last === to) return
    const frame = requestAnimationFrame(() => setDrawn(last < to ? [first, last + 1] : [first - 1, last]))
    return () => cancelAnimationFrame(frame)
  }, [first, last, from, to])
  return [first, last]
}
