import { minutesOf, nightShiftOf } from '../../hoursOf'
import type { ListedEntry } from '../useScheduleEntries'

export interface HoursOfEmployee {
  id: string
  name: string | null
  days: number
  minutes: number
  /** Null when nobody said how much he wants to work. */
  wished: number | null
}

export const hoursIn = (minutes: number) => Math.round(minutes / 6) / 10

/** What everybody's shifts of the month come to, both halves of a night too. */
export function minutesByPerson(
  entries: readonly (Parameters<typeof minutesOf>[0] & Pick<ListedEntry, 'user_id' | 'date'>)[],
  month: string,
): ReadonlyMap<string, number> {
  const sums = new Map<string, number>()
  for (const entry of entries)
    if (entry.date.startsWith(month)) sums.set(entry.user_id, (sums.get(entry.user_id) ?? 0) + minutesOf(entry))
  return sums
}

/** How much everybody is planned in a month. A night shift in two halves is one shift, of the day on which it starts. */
export function monthlyHours(
  entries: readonly ListedEntry[],
  month: string,
  wishes: ReadonlyMap<string, number>,
): HoursOfEmployee[] {
  const own = entries.filter(({ date }) => date.startsWith(month))
  const byId = new Map(own.map((entry) => [entry.id, entry]))
  const mornings = new Set<string>()
  for (const entry of own) {
    const other = entry.linked_schedule_id ? byId.get(entry.linked_schedule_id) : undefined
    const night = other && nightShiftOf(entry, other)
    if (night) mornings.add(night[1].id)
  }

  const minutes = minutesByPerson(entries, month)
  const people = new Map<string, HoursOfEmployee & { dates: Set<string> }>()
  for (const entry of own) {
    if (mornings.has(entry.id)) continue
    let person = people.get(entry.user_id)
    if (!person) {
      const [id, name] = [entry.user_id, entry.profiles?.full_name ?? null]
      person = { id, name, days: 0, minutes: minutes.get(id) ?? 0, wished: wishes.get(id) || null, dates: new Set() }
      people.set(id, person)
    }
    person.dates.add(entry.date)
  }
  return [...people.values()]
    .map(({ dates, ...person }) => ({ ...person, days: dates.size }))
    .toSorted((one, other) => (one.name ?? '').localeCompare(other.name ?? '', 'pl'))
}
