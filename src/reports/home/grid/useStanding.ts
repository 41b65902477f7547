import { useState } from 'react'

/**
 * Keeps what stands where it is: whatever has something to say only later comes below it, until the dashboard is opened or
 * arranged anew.
 */
export function useStanding(ids: readonly string[], arrangement: string): readonly string[] {
  const [standing, setStanding] = useState({ ids, arrangement })
  if (arrangement !== standing.arrangement) {
    setStanding({ ids, arrangement })
    return ids
  }
  const kept = standing.ids.filter((id) => ids.includes(id))
  const next = [...kept, ...ids.filter((id) => !kept.includes(id))]
  if (next.join() !== standing.ids.join()) setStanding({ ids: next, arrangement })
  return next
}
