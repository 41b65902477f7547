/** A reply that comes at once tells that nobody wrote it. */
const LEAST_HOURS = 2
const SPREAD_HOURS = 6

export interface Delay {
  min: number
  max: number
}

/** Hours that a reply can wait: at least two, and six more to choose from. */
export function soundDelay({ min, max }: { min: number | null; max: number | null }): Delay {
  const least = Math.max(LEAST_HOURS, min ?? 0)
  return { min: least, max: Math.max(least + SPREAD_HOURS, max ?? 0) }
}
