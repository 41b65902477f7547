import { type CSSProperties, useCallback, useEffect, useState } from 'react'
import { cx } from '@/core/ui'
import type { ShownFile } from './useSecondScreen'

/** So long a file that cannot be shown is waited for: without a network none can, and they must not chase each other. */
const BROKEN_S = 2

/** Pictures and videos of the house, one after the other; a file that cannot be shown is passed over. */
export function Slides({
  files,
  secondsOf,
  fadeMs,
}: {
  files: readonly ShownFile[]
  secondsOf: (file: ShownFile) => number
  fadeMs: number
}) {
  const [place, setPlace] = useState(0)
  const [isLeaving, setLeaving] = useState(false)
  const [isBroken, setBroken] = useState(false)
  const isAlone = files.length === 1
  const file = files[place % files.length]!
  const seconds = isBroken ? BROKEN_S : secondsOf(file)
  const next = useCallback(() => {
    setLeaving(false)
    setBroken(false)
    setPlace((now) => now + 1)
  }, [])

  useEffect(() => {
    if (!isBroken && (isAlone || file.type === 'video')) return
    const fade = setTimeout(setLeaving, seconds * 1000, true)
    const end = setTimeout(next, seconds * 1000 + fadeMs)
    return () => {
      clearTimeout(fade)
      clearTimeout(end)
    }
  }, [isAlone, isBroken, file.type, place, seconds, fadeMs, next])

  const key = `${file.id} ${place}`
  const shown = { src: file.url, className: cx(isLeaving && 'k-slides__leaving'), onError: () => setBroken(true) }
  return (
    <div className="k-slides" style={{ '--fade': `${fadeMs}ms` } as CSSProperties}>
      {file.type === 'video' ? (
        <video key={key} {...shown} autoPlay muted playsInline loop={isAlone} onEnded={next} />
      ) : (
        <img key={key} {...shown} alt="" />
      )}
      {!isAlone && (
        <ol aria-hidden>
          {files.map(({ id }, index) => (
            <li key={id} aria-current={index === place % files.length ? 'true' : undefined} />
          ))}
        </ol>
      )}
    </div>
  )
}
