/** So many people of one position on one weekday, 0 for Monday, from one time to another: "22:00" to "06:00" is a night. */
export interface Requirement {
  day_of_week: number
  position_id: string
  /** Positions that may stand in. */
  substitute_position_ids: string[]
  start_time: string
  end_time: string
  required_staff_count: number
}

/** The same people at the same hours, with their number on each weekday. */
export type Shift = Omit<Requirement, 'day_of_week' | 'required_staff_count'> & { counts: (number | null)[] }

const shiftOf = (row: Omit<Shift, 'counts'>) =>
  [row.position_id, row.start_time, row.end_time, row.substitute_position_ids.toSorted().join()].join(' ')
const placeOf = (row: Requirement) => `${row.day_of_week} ${shiftOf(row)}`

/** The week as a table has it. Equal rows of one day add up. */
export function toShifts(rows: Requirement[]): Shift[] {
  const shifts = new Map<string, Shift>()
  for (const { day_of_week, required_staff_count, ...row } of rows) {
    const key = shiftOf(row)
    const shift = shifts.get(key) ?? { ...row, counts: Array<number | null>(7).fill(null) }
    shift.counts[day_of_week] = (shift.counts[day_of_week] ?? 0) + required_staff_count
    shifts.set(key, shift)
  }
  return [...shifts.values()]
}

export const toRequirements = (shifts: Shift[]): Requirement[] =>
  shifts.flatMap(({ counts, ...shift }) =>
    counts.flatMap((count, day_of_week) =>
      count
        ? {
            ...shift,
            substitute_position_ids: shift.substitute_position_ids.filter((id) => id !== shift.position_id),
            day_of_week,
            required_staff_count: count,
          }
        : [],
    ),
  )

const byPlace = (rows: Requirement[]) => new Map(rows.map((row) => [placeOf(row), row]))

/** The rows of one week that another lacks, or has with another number of people. */
function onlyIn(rows: Requirement[], others: Requirement[]): Requirement[] {
  const known = byPlace(others)
  return rows.filter((row) => known.get(placeOf(row))?.required_staff_count !== row.required_staff_count)
}

/** How many shifts of the week were changed. */
export function countChanges(before: Requirement[], now: Requirement[]): number {
  const shifts = (rows: Requirement[]) => new Set(rows.map(shiftOf)).size
  return Math.max(shifts(onlyIn(now, before)), shifts(onlyIn(before, now)))
}

/** What was changed here, in the week as somebody else has saved it meanwhile. */
export function mergeChanges(before: Requirement[], now: Requirement[], theirs: Requirement[]): Requirement[] {
  const merged = byPlace(theirs)
  const kept = byPlace(now)
  for (const place of byPlace(before).keys()) if (!kept.has(place)) merged.delete(place)
  for (const row of onlyIn(now, before)) merged.set(placeOf(row), row)
  return [...merged.values()]
}
