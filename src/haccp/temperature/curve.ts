import { formatClock, shortDay, toPolishDay } from '@/core/dates'

/** When, in any unit that runs evenly, and how warm. */
export type Point = readonly [at: number, temperature: number]

/** Up to so many readings somebody took each by hand. */
const FEW = 12

/** Whether each reading is drawn by itself. */
export const isByHand = (points: readonly Point[]) => points.length <= FEW

/** A thermometer that was silent for hours measured nothing then: its curve has a gap there. */
export function runsOf(points: readonly Point[]): Point[][] {
  const pauses = points.slice(1).map(([at], index) => at - points[index]![0])
  const usual = pauses.toSorted((a, b) => a - b)[Math.floor(pauses.length / 2)] ?? 0
  const longest = isByHand(points) ? Infinity : 4 * usual
  const runs: Point[][] = []
  for (const [index, point] of points.entries()) {
    const last = runs.at(-1)
    if (last && pauses[index - 1]! <= longest) last.push(point)
    else runs.push([point])
  }
  return runs
}

/** The pieces of a curve that keep the range and those that leave it, cut where it crosses a bound. */
export function cutAtBounds(points: readonly Point[], min: number, max: number) {
  const inside: Point[][] = []
  const outside: Point[][] = []
  for (const [index, to] of points.slice(1).entries()) {
    const from = points[index]!
    const crossings = [min, max]
      .map((bound) => (bound - from[1]) / (to[1] - from[1]))
      .filter((share) => share > 0 && share < 1)
      .toSorted((a, b) => a - b)
      .map((share): Point => [from[0] + share * (to[0] - from[0]), from[1] + share * (to[1] - from[1])])
    const stops = [from, ...crossings, to]
    for (const [place, end] of stops.slice(1).entries()) {
      const start = stops[place]!
      const middle = (start[1] + end[1]) / 2
      const side = middle < min || middle > max ? outside : inside
      const last = side.at(-1)
      // goes on where the last piece ended
      if (last?.at(-1) === start) last.push(end)
      else side.push([start, end])
    }
  }
  return { inside, outside }
}

const HOUR = 3_600_000
const dayOf = (moment: number) => shortDay(toPolishDay(new Date(moment).toISOString()))

/**
 * What stands under a time axis, each with its share of the way: hours of a day or two, else days, or months where a day
 * could be of several years.
 */
export function ticksOf(from: number, to: number): { at: number; label: string }[] {
  const shareOf = (moment: number) => (moment - from) / (to - from)
  const hours = (to - from) / HOUR
  const firstHour = Math.ceil(from / HOUR) * HOUR
  const clock = (moment: number) => Number(formatClock(moment).slice(0, 2))
  const isDay = hours <= 48
  const isYears = hours > 24 * 300
  const found: { at: number; label: string }[] = []
  for (let moment = firstHour; moment < to; moment += HOUR) {
    const hour = clock(moment)
    if (isDay ? hour % 3 === 0 : hour === 0)
      found.push({
        at: shareOf(moment),
        label: isDay ? String(hour) : isYears ? dayOf(moment).slice(3) : dayOf(moment).slice(0, 5),
      })
    // the next midnight is a day away, give or take an hour when clocks change
    if (!isDay && hour === 0) moment += 22 * HOUR
  }
  const step = Math.ceil(found.length / 9)
  return found.filter((_, index) => index % step === 0)
}
