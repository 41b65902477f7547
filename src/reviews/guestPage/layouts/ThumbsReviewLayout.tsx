/*
 * Asks for a thumb up or down in place of stars, and keeps its own choice and timer because there
 * is no grade to hand to useGrade. A press marks the thumb, waits, then calls onGoogleClick or
 * onPrivate without a rating.
 */
import { useEffect, useRef, useState } from 'react'
import { LogoLocationBlock, Page, wordsOf } from './LayoutParts'
import type { ReviewLayoutProps } from './props'

const WAIT = 300

export function ThumbsReviewLayout(props: ReviewLayoutProps) {
  const { tpl, form, locationName, hasGoogle, onGoogleClick, onPrivate, onTextEdit } = props
  const { say, text } = wordsOf(props)
  const [chosen, setChosen] = useState<'up' | 'down' | null>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  // A layout that goes away within the wait must not lead anybody on afterwards.
  useEffect(() => () => clearTimeout(timer.current), [])
  const choose = (thumb: 'up' | 'down') => {
    // While texts are edited, a press neither marks a thumb nor starts the timer.
    if (onTextEdit) return
    setChosen(thumb)
    // Only the last press counts: down pressed 100 milliseconds after up cancels the way to
    // Google.
    clearTimeout(timer.current)
    // Without Google, a thumb up also ends in a private message.
    timer.current = setTimeout(() => (thumb === 'up' && hasGoogle ? onGoogleClick() : onPrivate()), WAIT)
  }
  const thumb = (which: 'up' | 'down', picture: string, label: string) => (
    <button
      type="button"
      aria-label={label}
      aria-pressed={chosen === which}
      data-thumb={which}
      data-pressed={chosen === which ? '' : undefined}
      onClick={() => choose(which)}
    >
      {picture}
    </button>
  )
  return (
    <Page {...props}>
      <LogoLocationBlock form={form} locationName={locationName} color={tpl.locationColor} onEdit={onTextEdit} />
      <div>
        <h1>{text('form_title', 'Jak było?')}</h1>
        <p>{text('subtitle_text', 'Powiedz nam w jednym kliknięciu')}</p>
      </div>
      <div className="k-thumbs">
        {thumb('up', '👍', say('grade4', 'Dobrze'))}
        {thumb('down', '👎', say('grade1', 'Źle'))}
      </div>
      {(form.footer_text || onTextEdit) && (
        <small>{text('footer_text', 'Twoje dane są bezpieczne i nie będą udostępniane.', 'safe')}</small>
      )}
    </Page>
  )
}
