import { memo } from 'react'
import type { ListedEntry } from '../useScheduleEntries'
import type { Wording } from '../useWording'
import { hourOf } from './hourOf'

/** Who works when; opens the entry. */
export const Shift = memo(function Shift({
  entry,
  words,
  withBranch = false,
  onOpen,
}: {
  entry: ListedEntry
  words: Wording
  withBranch?: boolean
  onOpen: (id: string) => void
}) {
  const name = words.name(entry)
  return (
    <button type="button" className="k-shift" data-hour={hourOf(entry)} title={name} onClick={() => onOpen(entry.id)}>
      <b>{name}</b>
      {`\n${words.times(entry)}${withBranch ? `\n${entry.branches?.name ?? ''}` : ''}`}
    </button>
  )
})
