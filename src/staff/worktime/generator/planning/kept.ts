import { DAY_MINUTES, GRID_MINUTES, parseTimeToMinutes } from './minutes'
import type { Fit } from './need'

export interface KeptShift {
  date: string
  start_time: string | null
  end_time: string | null
  /** What the one who comes can do. */
  positionIds: readonly string[]
}

/** Takes off a day's needs who comes anyway: each for one of them at a time, and first for what he is made for. */
export function coverByKept(shifts: readonly KeptShift[], needs: readonly { lacking: Int16Array; fit: Fit }[]) {
  for (const { start_time, end_time, positionIds } of shifts) {
    const [start, end] = [parseTimeToMinutes(start_time), parseTimeToMinutes(end_time)]
    if (start === null || end === null) continue
    const fitting = needs.filter(({ fit }) => fit.isEligible(positionIds))
    const inOrder = fitting.toSorted(
      (one, other) => Number(other.fit.isExact(positionIds)) - Number(one.fit.isExact(positionIds)),
    )
    const last = Math.min(end > start ? end : end + DAY_MINUTES, GRID_MINUTES)
    for (let minute = start; minute < last; minute++) {
      const need = inOrder.find(({ lacking }) => lacking[minute]! > 0)
      if (need) need.lacking[minute]!--
    }
  }
}
