import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import type { TableWithStatus } from '../tables/useTables'
import { acknowledge, readAcknowledged } from './acknowledged'
import { callsOf } from './calls'
import { playReadySound } from './readySound'

/** What the kitchen calls for and nobody here has seen yet; each new call is heard. */
export function useCalls(tables: TableWithStatus[]) {
  const [seen, setSeen] = useState(readAcknowledged)
  const calls = useMemo(() => callsOf(tables).filter(({ key }) => !seen.has(key)), [tables, seen])

  const heard = useRef<ReadonlySet<string>>(new Set())
  useEffect(() => {
    if (calls.some(({ key }) => !heard.current.has(key))) playReadySound()
    heard.current = new Set(calls.map(({ key }) => key))
  }, [calls])

  const markSeen = useCallback((keys: string[]) => {
    acknowledge(keys)
    setSeen((before) => new Set([...before, ...keys]))
  }, [])
  return { calls, markSeen }
}
