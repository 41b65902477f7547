/*
 * Checks a location's opening hours and its order acceptance, turning each slot into minutes since
 * midnight so that overlaps can be found by comparing numbers, and returns the complaints as a
 * list that is empty when nothing is wrong.
 */
import { at, type Entry, entriesAt } from '../../payload/entries'
import type { Complaint } from './aggregator'

/**
 * '08:30' gives 510. A time in another form, such as '8:30' or '24:00', gives NaN, which
 * isWrongDay then reports.
 */
const minutesOf = (time: unknown): number => {
  const [, hours, minutes] = /^([01]\d|2[0-3]):([0-5]\d)$/.exec(String(time)) ?? []
  return hours === undefined ? NaN : Number(hours) * 60 + Number(minutes)
}
const DAY = 24 * 60
/** A slot that ends after midnight ends before this. */
const MORNING = 6 * 60

function isWrongDay(slots: readonly Entry[]): boolean {
  const spans = slots
    .map(({ from, to }) => {
      // 18:00 to 02:00 becomes 1080 to 1560, as 120 is moved a day on. 22:00 to 07:00 stays 1320
      // to 420 and is wrong.
      const [start, end] = [minutesOf(from), minutesOf(to)]
      return [start, end <= start && end < MORNING ? end + DAY : end] as const
    })
    .toSorted(([one], [other]) => one - other)
  // Written as !(end > start) because a comparison with NaN is false, so unreadable times count as
  // wrong too. Slots may touch but not overlap.
  return spans.some(([start, end], index) => !(end > start) || start < (spans[index - 1]?.[1] ?? 0))
}

/** What the aggregator finds wrong with how a restaurant takes orders. */
export function wrongInLocation(said: object): Complaint[] {
  const hours = at(said, 'opening_hours')
  const acceptance = at(said, 'order_acceptance')
  // An empty opening_hours object gives no days, and `every` holds for none, so it still draws the
  // complaint about a missing slot.
  const days = Object.keys((hours ?? {}) as object)
  const wrong = days.filter((day) => isWrongDay(entriesAt(hours, day)))
  return [
    ...wrong.map((day) => ({ field: `/opening_hours/${day}`, message: 'is invalid' })),
    ...(hours && days.every((day) => entriesAt(hours, day).length === 0)
      ? [{ field: '/opening_hours', message: 'must have at least one slot' }]
      : []),
    ...(at(acceptance, 'mode') === 'busy' && !at(acceptance, 'extra_preparation_time')
      ? [{ field: '/order_acceptance/extra_preparation_time', message: 'is required' }]
      : []),
  ]
}
