import { useState } from 'react'
import { useLanguage } from '@/core/texts'

/** The words as they stand on the reader's phone; long ones open whole. */
export function MessageText({
  text,
  lines,
  letters,
  countsLines = false,
}: {
  text: string
  /** How much is shown at first. */
  lines: number
  letters: number
  countsLines?: boolean
}) {
  const { t, count } = useLanguage()
  const [isWhole, setWhole] = useState(false)
  const length = text.split('\n').length
  const isLong = length > lines || text.length > letters
  const more = countsLines ? ` (${count(length, 'notices.lines')})` : ''
  return (
    <div className="wa-bubble">
      <p style={isLong && !isWhole ? { WebkitLineClamp: lines } : undefined}>{text}</p>
      {isLong && (
        <button type="button" aria-expanded={isWhole} onClick={() => setWhole(!isWhole)}>
          {isWhole ? t('notices.fold') : t('notices.showWhole') + more}
        </button>
      )}
    </div>
  )
}
