/*
 * Renders a review form as a card with star tiles, under a pill that names the place. Stars lead
 * on by themselves through useGrade, and the Google button stays off until one has been pressed.
 * The private button works without a grade and sends none.
 */
import { Grades } from './Grades'
import { Go, Logo, Page, Rated, Star, wordsOf } from './LayoutParts'
import type { ReviewLayoutProps } from './props'
import { useGrade } from './useGrade'

export function PatisserieReviewLayout(props: ReviewLayoutProps) {
  const { form, locationName, hasGoogle, onGoogleClick, onPrivate, onTextEdit } = props
  const { say, text } = wordsOf(props)
  // Waits 400 milliseconds after a press, so the chosen caption can be seen before the guest is
  // led on. A second press within that time replaces the first.
  const grade = useGrade(props, 400)
  // Read by grade.shown - 1, so a 1 takes the first entry; with no grade shown, the output stays
  // empty.
  const captions = [
    say('grade1', 'Słaba wizyta 😔'),
    say('grade2', 'Mogło być lepiej 😕'),
    say('grade3', 'Przeciętnie 🤔'),
    say('grade4', 'Bardzo dobrze 😄'),
    say('grade5', 'Doskonale! 🌟'),
  ]
  // The Google button looks at grade.chosen and not at grade.shown, so merely pointing at a star
  // does not switch it on. An empty locationName falls back to the general word as well.
  return (
    <Page {...props}>
      <p className="k-pill">
        <i aria-hidden>⭐</i>
        {text('location_label', locationName || 'Cukiernia')}
      </p>
      <section className="k-feedback__card">
        <Logo form={form} />
        <div>
          <h1>{text('form_title', 'Jak oceniasz swoją wizytę?')}</h1>
          <p>{text('subtitle_text', 'Twoja opinia wiele dla nas znaczy')}</p>
        </div>
        <Grades grade={grade} label={say('rating', 'Ocena')} captions={captions} look="k-grade--stars k-grade--tiles">
          {() => <Star />}
        </Grades>
        <output className="k-grade__word">{grade.shown && captions[grade.shown - 1]}</output>
        {hasGoogle && (
          <Go off={!grade.chosen} onClick={onGoogleClick} onTextEdit={onTextEdit}>
            {text('button_text', 'Dalej — oceń nas w Google →')}
          </Go>
        )}
        <Go look="k-go--quiet" onClick={() => onPrivate()} onTextEdit={onTextEdit}>
          {text('private_button_text', 'Mam uwagi — napisz prywatnie')}
        </Go>
        <Rated props={props} polish="{count} gości nam zaufało" />
      </section>
      <small>{text('footer_text', 'Twoje dane są bezpieczne i nie będą udostępniane', 'safe')}</small>
    </Page>
  )
}
