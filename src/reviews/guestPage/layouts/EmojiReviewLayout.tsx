/*
 * Draws the template on which a guest rates by touching a face. There is no button to go on:
 * useGrade gets the props with their callbacks, and its grade drives both the faces and the
 * caption below them.
 */
import { Grades } from './Grades'
import { LogoLocationBlock, Page, Rated, wordsOf } from './LayoutParts'
import type { ReviewLayoutProps } from './props'
import { useGrade } from './useGrade'

/**
 * From worst to best, as a rating picks its face by position: 4 takes faces[3], 🙂.
 */
const faces = ['😠', '😕', '😐', '🙂', '😍']

export function EmojiReviewLayout(props: ReviewLayoutProps) {
  const { tpl, form, locationName, onTextEdit } = props
  const { say, text } = wordsOf(props)
  const grade = useGrade(props, 400)
  // Grades draws one button per caption, so this list must stay as long as faces and in the same
  // order. When 4 is shown, captions[3], Dobrze, stands between the two ends.
  const captions = [
    say('grade1', 'Słabo'),
    say('grade2', 'Mogło być lepiej'),
    say('grade3', 'Przeciętnie'),
    say('grade4', 'Dobrze'),
    say('grade5', 'Świetnie!'),
  ]
  return (
    <Page {...props}>
      <LogoLocationBlock form={form} locationName={locationName} color={tpl.locationColor} onEdit={onTextEdit} />
      <p className="k-feedback__hello">{text('greeting_text', 'Dziękujemy za wizytę ✨')}</p>
      <section className="k-feedback__card">
        <div>
          <h1>{text('form_title', 'Jak oceniasz wizytę?')}</h1>
          <p>{text('subtitle_text', 'Dotknij minki, która najlepiej oddaje Twoje odczucia')}</p>
        </div>
        <Grades grade={grade} label={say('rating', 'Ocena')} captions={captions} look="k-grade--faces">
          {(rating) => faces[rating - 1]}
        </Grades>
        <p className="k-grade__ends">
          <span aria-hidden>{captions[0]}</span>
          <output>{grade.shown && captions[grade.shown - 1]}</output>
          <span aria-hidden>{captions[4]}</span>
        </p>
      </section>
      <Rated props={props} polish="{count} gości już nas oceniło" />
    </Page>
  )
}
