import type { ListedEntry } from '../useScheduleEntries'

export interface CalendarProps {
  /** Any day of the month or week. */
  day: string
  entries: readonly ListedEntry[]
  /** The entries are still on their way. */
  isWaiting: boolean
  ofOnePerson: boolean
  /** Missing for who may not plan. */
  onAdd?: (day: string) => void
  onOpen: (id: string) => void
}
