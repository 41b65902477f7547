export interface Span {
  id: string
  from: string
  /** the day after the last one, or null while it goes on */
  to: string | null
  /** who had it, or what was wrong */
  name: string
}

interface Life {
  /** the first day, and the end of the axis */
  from: string
  to: string
  years: string[]
  /** How far along the axis a day stands, in per cent. */
  at: (day: string) => number
}

const SHORTEST_DAYS = 60
const DAY_MS = 86_400_000

/** The time that one line shows: from the first thing that is known of a piece until today, or until its warranty ends. */
export function lifeOf(days: (string | null)[], today: string): Life | null {
  const known = days.filter((day) => day !== null)
  const [from, to] = [[...known, today].toSorted()[0]!, [...known, today].toSorted().at(-1)!]
  const length = Date.parse(to) - Date.parse(from)
  if (length < SHORTEST_DAYS * DAY_MS) return null
  const [first, last] = [Number(from.slice(0, 4)), Number(to.slice(0, 4))]
  return {
    from,
    to,
    years: Array.from({ length: last - first }, (_, place) => String(first + 1 + place)),
    at: (day) => Math.min(100, Math.max(0, ((Date.parse(day) - Date.parse(from)) / length) * 100)),
  }
}
