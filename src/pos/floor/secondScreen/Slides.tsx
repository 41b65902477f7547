import { type CSSProperties, useEffect, useState } from 'react'
import { cx } from '@/core/ui'
import type { ShownFile } from './useSecondScreen'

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
  const isAlone = files.length === 1
  const file = files[place % files.length]!
  const seconds = secondsOf(file)
  const next = () => {
    setLeaving(false)
    setPlace((now) => (now + 1) % files.length)
  }

  useEffect(() => {
    if (isAlone || file.type === 'video') return
    const fade = setTimeout(setLeaving, seconds * 1000, true)
    const end = setTimeout(
      () => {
        setLeaving(false)
        setPlace((now) => (now + 1) % files.length)
      },
      seconds * 1000 + fadeMs,
    )
    return () => {
      clearTimeout(fade)
      clearTimeout(end)
    }
  }, [isAlone, file.type, place, seconds, fadeMs, files.length])

  const shown = { key: `${file.id} ${place}`, src: file.url, className: cx(isLeaving && 'k-slides__leaving') }
  return (
    <div className="k-slides" style={{ '--fade': `${fadeMs}ms` } as CSSProperties}>
      {file.type === 'video' ? (
        <video {...shown} key={shown.key} autoPlay muted playsInline loop={isAlone} onEnded={next} onError={next} />
      ) : (
        <img {...shown} key={shown.key} alt="" />
      )}
      {!isAlone && (
        <ol aria-hidden>
          {files.map(({ id }, index) => (
            <li key={id} aria-current={index === place ? 'true' : undefined} />
          ))}
        </ol>
      )}
    </div>
  )
}
