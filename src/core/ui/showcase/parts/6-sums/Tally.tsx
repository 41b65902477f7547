/*
 * Holds the counts of a drawer in state and spreads each change over them, so `onChange` may name
 * only the denominations that changed.
 */
import { useState } from 'react'
import { Tally } from '../../..'

export const about =
  'The cash of a drawer, counted by its notes and coins. `isMarked` says that something was taken out since and has to be counted again.'

export function Counted() {
  const [counts, setCounts] = useState<Record<string, number | null>>({ 100: 17, 20: 4, 5: 3, 0.5: 12 })
  return <Tally counts={counts} onChange={(changed) => setCounts({ ...counts, ...changed })} />
}
