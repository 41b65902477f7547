import type { ListedEntry } from '../useScheduleEntries'
import { useWording } from '../useWording'
import { hourOf } from './hourOf'

/** Who works when; opens the entry. */
export function Shift({
  entry,
  withBranch = false,
  onOpen,
}: {
  entry: ListedEntry
  withBranch?: boolean
  onOpen: (id: string) => void
}) {
  const { name, times } = useWording()
  return (
    <button
      type="button"
      className="k-shift"
      data-hour={hourOf(entry)}
      title={name(entry)}
      onClick={() => onOpen(entry.id)}
    >
      <b>{name(entry)}</b>
      <span>{times(entry)}</span>
      {withBranch && <span>{entry.branches?.name}</span>}
    </button>
  )
}
