import { dayAfter } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { nightShiftOf, shortTime, workedMinutes } from '../hoursOf'

type Named = { user_id: string; profiles: { full_name: string | null } | null }
export type PlannedRow = Named & Parameters<typeof nightShiftOf>[0] & { schedule_type: string | null }
export type WorkedRow = Named & {
  id: string
  clock_in: string
  clock_out: string | null
  worked_minutes: number | null
  /** Whether another entry of the same person has some of its time, too. */
  isTwice?: boolean
}

/** From one moment to another as clocks show them: "2026-06-12T22:00". */
export type Span = { start: string; end: string }
export type Shift = Span & {
  id: string
  user_id: string
  branch_id: string
  name: string
  date: string
  pause: number
}

const MINUTE_MS = 60_000
const momentOf = (wallClock: string) => Date.parse(`${wallClock.slice(0, 16)}Z`)
const nameOf = ({ profiles }: Named) => profiles?.full_name || '—'

/** The shifts among the rows of a schedule, each once, also where one night is kept as two rows. */
export function mergeNightShiftRows(rows: readonly PlannedRow[]): Shift[] {
  const work = rows.filter(({ schedule_type }) => schedule_type === 'work')
  const byId = new Map(work.map((row) => [row.id, row]))
  const mornings = new Map<string, PlannedRow>()
  const joined = new Set<string>()
  for (const row of work) {
    const other = row.linked_schedule_id && byId.get(row.linked_schedule_id)
    const night = other && nightShiftOf(row, other)
    if (!night || joined.has(night[1].id) || mornings.has(night[0].id)) continue
    mornings.set(night[0].id, night[1] as PlannedRow)
    joined.add(night[1].id)
  }
  return work
    .filter(({ id }) => !joined.has(id))
    .map((row) => {
      const morning = mornings.get(row.id)
      const from = shortTime(row.start_time) || '00:00'
      const to = shortTime((morning ?? row).end_time) || '00:00'
      return {
        id: row.id,
        user_id: row.user_id,
        branch_id: row.branch_id,
        name: nameOf(row),
        date: row.date,
        start: `${row.date}T${from}`,
        end: `${morning || to <= from ? dayAfter(row.date) : row.date}T${to}`,
        pause: (row.break_minutes ?? 0) + (morning?.break_minutes ?? 0),
      }
    })
}

export const DISCREPANCIES = [
  'missing_timesheet',
  'missing_schedule',
  'time_mismatch',
  'no_clock_out',
  'entered_twice',
  'match',
] as const

/** A planned shift beside the time worked in it, or one of them alone. */
export type TimesheetDiscrepancy = {
  id: string
  type: (typeof DISCREPANCIES)[number]
  date: string
  userId: string
  employeeName: string
  planned?: Span
  worked?: { start: string; end: string | null }
  /** Worked less planned minutes. */
  diffMinutes?: number
  /** The entry to look at. */
  timesheetId?: string
  /** The shift for which there is none. */
  missing?: Shift
}

const common = (one: Span, other: Span) =>
  Math.min(momentOf(one.end), momentOf(other.end)) - Math.max(momentOf(one.start), momentOf(other.start))

const dayKey = (person: string, day: string) => `${person} ${day}`

/** The shift that somebody came for: one of that day, or one of the night before or after that he worked in. */
function shiftOf(entry: WorkedRow, shifts: ReadonlyMap<string, readonly Shift[]>): Shift | undefined {
  const span = { start: entry.clock_in, end: entry.clock_out ?? entry.clock_in }
  const day = entry.clock_in.slice(0, 10)
  const near = [day, dayAfter(day, -1), dayAfter(day)]
    .flatMap((one) => shifts.get(dayKey(entry.user_id, one)) ?? [])
    .map((shift) => ({ shift, isToday: shift.date === day, together: common(span, shift) }))
    .filter(({ isToday, together }) => isToday || together > 0 || (!entry.clock_out && together === 0))
    .toSorted(
      (one, other) =>
        Number(other.together >= 0) - Number(one.together >= 0) ||
        Number(other.isToday) - Number(one.isToday) ||
        other.together - one.together,
    )
  return near[0]?.shift
}

/** What was worked in a shift, which may be several entries with a break between them. */
function compare(shift: Shift, entries: readonly WorkedRow[]): TimesheetDiscrepancy {
  const first = entries[0]!
  const open = entries.find(({ clock_out }) => !clock_out)
  const both = {
    date: shift.date,
    userId: shift.user_id,
    employeeName: shift.name,
    planned: { start: shift.start, end: shift.end },
  }
  if (open)
    return {
      ...both,
      id: `no_out_${open.id}`,
      type: 'no_clock_out',
      worked: { start: first.clock_in, end: null },
      timesheetId: open.id,
    }
  const worth = ({ worked_minutes, clock_in, clock_out }: WorkedRow) =>
    worked_minutes ?? workedMinutes(clock_in, clock_out!)
  const end = entries.map(({ clock_out }) => clock_out!).reduce((one, other) => (one > other ? one : other))
  const twice = entries.findLast(({ isTwice }) => isTwice)
  if (twice)
    return {
      ...both,
      id: `twice_${twice.id}`,
      type: 'entered_twice',
      worked: { start: first.clock_in, end },
      diffMinutes: entries.reduce((sum, entry) => sum + worth(entry), 0) - workedMinutes(shift.start, shift.end),
      timesheetId: twice.id,
    }
  const away = entries
    .slice(1)
    .reduce((sum, entry, before) => sum + workedMinutes(entries[before]!.clock_out!, entry.clock_in), 0)
  const beyondPause = Math.max(0, away - shift.pause)
  const present = entries.reduce((sum, entry) => sum + worth(entry), away - beyondPause)
  const agrees = first.clock_in.slice(0, 16) === shift.start && end.slice(0, 16) === shift.end && !beyondPause
  return {
    ...both,
    id: `${agrees ? 'match' : 'mismatch'}_${first.id}`,
    type: agrees ? 'match' : 'time_mismatch',
    worked: { start: first.clock_in, end },
    diffMinutes: present - workedMinutes(shift.start, shift.end),
    timesheetId: first.id,
  }
}

/** Holds what was planned against what was worked, newest first. A shift that is not over lacks nothing yet. */
export function compareWithSchedule(
  shifts: readonly Shift[],
  entries: readonly WorkedRow[],
  { first, last, now }: { first: string; last: string; now: string },
): TimesheetDiscrepancy[] {
  const byDay = groupBy(shifts, ({ user_id, date }) => dayKey(user_id, date))
  const inOrder = entries.toSorted((one, other) => (one.clock_in < other.clock_in ? -1 : 1))
  const worked = groupBy(inOrder, (entry) => shiftOf(entry, byDay))
  const unplanned = (worked.get(undefined) ?? []).map((entry): TimesheetDiscrepancy => ({
    id: `miss_sched_${entry.id}`,
    type: entry.isTwice ? 'entered_twice' : 'missing_schedule',
    date: entry.clock_in.slice(0, 10),
    userId: entry.user_id,
    employeeName: nameOf(entry),
    worked: { start: entry.clock_in, end: entry.clock_out },
    timesheetId: entry.id,
  }))
  const planned = shifts.flatMap((shift): TimesheetDiscrepancy[] => {
    const own = worked.get(shift)
    const isOver = shift.end <= now
    if (own) return isOver || own.every(({ clock_out }) => clock_out) ? [compare(shift, own)] : []
    if (!isOver) return []
    const { start, end, date, user_id, name } = shift
    const who = { date, userId: user_id, employeeName: name, planned: { start, end } }
    return [{ id: `miss_ts_${shift.id}`, type: 'missing_timesheet', ...who, missing: shift }]
  })
  const names = new Intl.Collator('pl')
  return [...planned, ...unplanned]
    .filter(({ date }) => date >= first && date <= last)
    .toSorted((one, other) =>
      one.date === other.date ? names.compare(one.employeeName, other.employeeName) : one.date < other.date ? 1 : -1,
    )
}

/** Somebody who was in the branch, or is to be. */
export type Present = Span & { id: string; user_id: string; name: string }

/** Those of the entries that have ended. */
export const presentOf = (entries: readonly WorkedRow[]): Present[] =>
  entries.flatMap((entry) =>
    entry.clock_out
      ? [{ id: entry.id, user_id: entry.user_id, name: nameOf(entry), start: entry.clock_in, end: entry.clock_out }]
      : [],
  )

/** Two people at the same time; `one` came first. */
export type EmployeeOverlap = { one: Present; other: Present }

/** The time that both were there. */
export const overlapRange = ({ one, other }: EmployeeOverlap): Span => ({
  start: other.start,
  end: one.end < other.end ? one.end : other.end,
})

const LEAST_OVERLAP = 15 * MINUTE_MS

/**
 * Who was there at the same time as somebody else, or as one of the two `userId`, for a quarter of an hour or longer. A large
 * team has a million such pairs in a year: they are counted, and made only for the page that shows them, newest first.
 */
export function findCrossEmployeeOverlaps(
  present: readonly Present[],
  { first, last, userId }: { first: string; last: string; userId: string | null },
) {
  const [begin, end] = [Date.parse(first), Date.parse(dayAfter(last))]
  const inOrder = present
    .map((who) => ({ who, from: momentOf(who.start), to: momentOf(who.end) }))
    .toSorted((one, other) => one.from - other.from)
  const longest = inOrder.reduce((length, { from, to }) => Math.max(length, to - from), 0)

  function walk(tell: (one: Present, other: Present) => boolean) {
    for (let place = inOrder.length - 1; place > 0; place--) {
      const { who: other, from, to } = inOrder[place]!
      if (from < begin || from >= end || to - from < LEAST_OVERLAP) continue
      for (let before = place - 1; before >= 0 && from - inOrder[before]!.from < longest; before--) {
        const { who: one, to: until } = inOrder[before]!
        const isPair = one.user_id !== other.user_id && until - from >= LEAST_OVERLAP
        if (!isPair || (userId && one.user_id !== userId && other.user_id !== userId)) continue
        if (!tell(one, other)) return
      }
    }
  }
  let count = 0
  walk(() => Boolean(++count))
  return {
    count,
    slice: (from: number, to: number) => {
      const found: EmployeeOverlap[] = []
      let place = 0
      walk((one, other) => {
        if (place >= from) found.push({ one, other })
        return ++place < to
      })
      return found
    },
  }
}
