import { useEffect, useRef } from 'react'
import { playTones } from '@/core/sound/tones'

const CHIME_EVERY_MS = 15_000
const MOST_CHIMES = 5

/** Three rising tones. */
export const playNewOrderChime = (): void =>
  playTones(
    [
      { hz: 600, at: 0 },
      { hz: 800, at: 0.15 },
      { hz: 1000, at: 0.3 },
    ],
    0.15,
  )

/** Chimes at each new order, and some times more while any waits. What came while the sound was off stays silent. */
export function useNewOrderChime(waiting: readonly { id: string }[], isOn: boolean): void {
  const known = useRef<ReadonlySet<string>>(new Set())
  const series = useRef<ReturnType<typeof setInterval>>(undefined)
  useEffect(() => {
    const before = known.current
    known.current = new Set(waiting.map(({ id }) => id))
    if (!isOn || waiting.length === 0) return clearInterval(series.current)
    if (waiting.every(({ id }) => before.has(id))) return
    clearInterval(series.current)
    playNewOrderChime()
    let played = 1
    series.current = setInterval(() => {
      if (played++ < MOST_CHIMES) playNewOrderChime()
      else clearInterval(series.current)
    }, CHIME_EVERY_MS)
  }, [waiting, isOn])
  useEffect(() => () => clearInterval(series.current), [])
}
