import { useEffect, useMemo, useState } from 'react'

/** More than a screen shows. */
const AT_ONCE = 12
const PAUSE_MS = 20

/** A long list in pieces: its beginning at once, the rest between what people press. */
export function useDrawn<Entry>(entries: readonly Entry[]): readonly Entry[] {
  const [most, setMost] = useState(AT_ONCE)
  const isWhole = most >= entries.length
  useEffect(() => {
    if (isWhole) return
    const timer = setTimeout(() => setMost(most + AT_ONCE), PAUSE_MS)
    return () => clearTimeout(timer)
  }, [most, isWhole])
  return useMemo(() => entries.slice(0, most), [entries, most])
}
