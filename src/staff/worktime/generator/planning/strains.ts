import type { PlannedShift } from './generateSchedule'
import { type Shift, stretchOf } from './worker'

const [LONGEST, LEAST_REST] = [12 * 60, 11 * 60]

/** What somebody's shifts ask of him beyond twelve hours of work and eleven of rest, with the hours that come to it. */
interface Strain {
  userId: string
  shift: PlannedShift
  kind: 'long' | 'unrested'
  minutes: number
}

/** Finds the planned shifts that are very long, and those before or after which there is little time to rest. */
export function strainsOf(
  planned: readonly PlannedShift[],
  employees: readonly { user_id: string; otherShifts?: readonly Shift[] }[],
): Strain[] {
  const [first] = planned
  if (!first) return []
  return employees.flatMap(({ user_id: userId, otherShifts = [] }) => {
    const own = planned.filter((shift) => shift.user_id === userId)
    const place = (shift: Shift, made: PlannedShift | null) => {
      const stretch = stretchOf(shift, first.date)
      return stretch ? [{ start: stretch[0], end: stretch[1], made }] : []
    }
    const inOrder = [
      ...own.flatMap((shift) => place(shift, shift)),
      ...otherShifts.flatMap((shift) => place(shift, null)),
    ].toSorted((one, other) => one.start - other.start)
    return inOrder.flatMap(({ start, end, made }, index): Strain[] => {
      const before = inOrder[index - 1]
      const rest = before ? start - before.end : LEAST_REST
      const unrested = made ?? before?.made
      return [
        ...(made && end - start > LONGEST
          ? [{ userId, shift: made, kind: 'long' as const, minutes: end - start }]
          : []),
        ...(unrested && rest < LEAST_REST
          ? [{ userId, shift: unrested, kind: 'unrested' as const, minutes: Math.max(0, rest) }]
          : []),
      ]
    })
  })
}
