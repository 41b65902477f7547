import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import type { TableWithStatus } from '../tables/useTables'
import { acknowledge, forget, readAcknowledged } from './acknowledged'
import { type Call, callsOf, takenOf } from './calls'
import { playReadySound } from './readySound'

/** Those that stood there already keep their places, for somebody may be about to press one; new ones come after them. */
export function inPlace(before: Call[], now: Call[]): Call[] {
  const placeOf = ({ key }: Call) => {
    const place = before.findIndex((call) => call.key === key)
    return place < 0 ? before.length : place
  }
  return now.toSorted((one, other) => placeOf(one) - placeOf(other))
}

/** What the kitchen calls for and nobody here has seen yet; each new call is heard. */
export function useCalls(tables: TableWithStatus[]) {
  const [seen, setSeen] = useState(readAcknowledged)
  const taken = useMemo(() => takenOf(tables, seen), [tables, seen])
  if (taken.length > 0) setSeen(new Set([...seen].filter((key) => !taken.includes(key))))
  const found = useMemo(() => callsOf(tables).filter(({ key }) => !seen.has(key)), [tables, seen])
  const [shown, setShown] = useState({ found, calls: found })
  if (shown.found !== found) setShown({ found, calls: inPlace(shown.calls, found) })
  const { calls } = shown

  const heard = useRef<ReadonlySet<string>>(new Set())
  useEffect(() => {
    if (calls.some(({ key }) => !heard.current.has(key))) playReadySound()
    heard.current = new Set(calls.map(({ key }) => key))
  }, [calls])

  useEffect(() => {
    const past = takenOf(tables, readAcknowledged())
    if (past.length > 0) forget(past)
  }, [tables])

  const markSeen = useCallback((keys: string[]) => {
    acknowledge(keys)
    setSeen((before) => new Set([...before, ...keys]))
  }, [])
  return { calls, markSeen }
}
