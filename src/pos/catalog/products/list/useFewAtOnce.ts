import { useEffect, useState } from 'react'

type Range = readonly [from: number, to: number]

/** Rows with many controls that one frame can take. */
const few = 2

/** Draws the rows of a range that were not there before a few with each frame, so that scrolling never waits for them. */
export function useFewAtOnce([from, to]: Range): Range {
  const [drawn, setDrawn] = useState<Range>([from, to])
  const start = Math.max(drawn[0], from)
  const end = Math.min(drawn[1], to)
  const [first, last] = start < end ? [start, end] : [from, Math.min(from + few, to)]
  useEffect(() => {
    if (first === from && last === to) return
    const frame = requestAnimationFrame(() =>
      setDrawn(last < to ? [first, Math.min(last + few, to)] : [Math.max(first - few, from), last]),
    )
    return () => cancelAnimationFrame(frame)
  }, [first, last, from, to])
  return [first, last]
}
