import type { ListedEntry } from '../useScheduleEntries'

export interface CalendarProps {
  /** Any day of the month or week. */
  day: string
  entries: readonly ListedEntry[]
  ofOnePerson: boolean
  /** Missing for who may not plan. */
  onAdd?: (day: string) => void
  onOpen: (id: string) => void
}
