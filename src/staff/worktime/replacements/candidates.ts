import type { Row } from '@/core/client/tables'
import { daysBetween, shortTime, timeToMinutes } from '../hoursOf'
import { availabilityOf, type Range, weekdays } from '../preferences/availability'

type Times = { start_time: string | null; end_time: string | null }
type Preferences = Row<'employee_schedule_preferences'>

/** A shift or an absence, as it stands in the schedule. */
export type Planned = Times & { user_id: string; date: string }

export interface Candidate {
  id: string
  full_name: string | null
  /** He said that he can work then, and has nothing else. */
  isAvailable: boolean
  busy: boolean
  matchesPosition: boolean
  availabilityNote: string
}

const DAY_MINUTES = 1440

/** In minutes from midnight; an end that is not after its start lies on the next day. */
function spanOf(start: string, end: string, daysLater = 0): [start: number, end: number] {
  const [from, to] = [timeToMinutes(start), timeToMinutes(end)]
  const shift = daysLater * DAY_MINUTES
  return [from + shift, to + shift + (to > from ? 0 : DAY_MINUTES)]
}
const shiftSpan = ({ start_time, end_time }: Times) => spanOf(start_time ?? '00:00', end_time ?? '23:59')
const written = (start: string, end: string) => `${shortTime(start)}–${shortTime(end)}`
const isAllDay = ({ start_time, end_time }: Times) => shortTime(start_time) === shortTime(end_time)

/** The first entry of somebody that lies at the same time, on the day itself or the days beside it. */
export function findShiftConflict(shift: Planned, entries: readonly Planned[]): Planned | undefined {
  const [start, end] = shiftSpan(shift)
  return entries.find(({ date, start_time, end_time }) => {
    const [from, to] = spanOf(start_time ?? '00:00', end_time ?? '00:00', daysBetween(date, shift.date))
    return start < to && from < end
  })
}

/** The window in which somebody said that he can work and that holds the whole shift. */
export function checkDeclaredAvailability(shift: Planned, preferences: Preferences) {
  const [start, end] = shiftSpan(shift)
  const day = weekdays[(new Date(shift.date).getUTCDay() + 6) % 7]!
  const isWhole = (range: Range): range is { start: string; end: string } => Boolean(range.start && range.end)
  return availabilityOf(preferences)
    .days[day].filter(isWhole)
    .find((range) => {
      const [from, to] = spanOf(range.start, range.end)
      return start >= from && end <= to
    })
}

const classOf = ({ busy, isAvailable, matchesPosition }: Candidate) =>
  busy ? 3 : !isAvailable ? 2 : matchesPosition ? 0 : 1

/** Who may take a shift over: first who can and does the same work, last who works elsewhere at that time. */
export function rankCandidates(
  shift: Planned,
  colleagues: readonly { id: string; full_name: string | null }[],
  known: {
    entries: readonly Planned[]
    preferences: readonly Preferences[]
    positions: readonly { user_id: string; position_id: string }[]
  },
  words: Record<'busy' | 'allDay' | 'available' | 'unavailable' | 'undeclared', string>,
): Candidate[] {
  const positionsOf = (id: string) =>
    known.positions.filter(({ user_id }) => user_id === id).map(({ position_id }) => position_id)
  const wanted = positionsOf(shift.user_id)
  return colleagues
    .map(({ id, full_name }): Candidate => {
      const conflict = findShiftConflict(
        shift,
        known.entries.filter(({ user_id }) => user_id === id),
      )
      const said = known.preferences.find(({ user_id }) => user_id === id)
      const declared = said && checkDeclaredAvailability(shift, said)
      return {
        id,
        full_name,
        busy: conflict !== undefined,
        isAvailable: !conflict && declared !== undefined,
        matchesPosition: !wanted.length || positionsOf(id).some((position) => wanted.includes(position)),
        availabilityNote: conflict
          ? `${words.busy}: ${isAllDay(conflict) ? words.allDay : written(conflict.start_time ?? '00:00', conflict.end_time ?? '00:00')}`
          : declared
            ? `${words.available}: ${written(declared.start, declared.end)}`
            : said
              ? words.unavailable
              : words.undeclared,
      }
    })
    .toSorted(
      (one, other) => classOf(one) - classOf(other) || (one.full_name ?? '').localeCompare(other.full_name ?? '', 'pl'),
    )
}
