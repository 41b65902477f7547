/*
 * Draws the template that works like a questionnaire: the guest picks stars and then confirms with
 * a button. The grade from useGrade fills the stars, names the verdict and unlocks the button,
 * whose click goes to grade.goOn. The private way needs no grade.
 */
import { Grades } from './Grades'
import { Dots, fourDots, Go, Logo, Page, Rated, Star, wordsOf } from './LayoutParts'
import type { ReviewLayoutProps } from './props'
import { useGrade } from './useGrade'

export function FormsReviewLayout(props: ReviewLayoutProps) {
  const { form, locationName, onPrivate, onTextEdit } = props
  const { say, text } = wordsOf(props)
  const grade = useGrade(props, 500)
  // The position decides: rating 2 reads captions[1], Słabo. The same words label the star
  // buttons.
  const captions = [
    say('grade1', 'Bardzo źle'),
    say('grade2', 'Słabo'),
    say('grade3', 'Przeciętnie'),
    say('grade4', 'Dobrze'),
    say('grade5', 'Doskonale'),
  ]
  // The main button is off until a grade is chosen; merely pointing changes shown, not chosen. The
  // footer has no usual text here, so it appears only when the owner wrote one, or while editing,
  // so that there is a place to write it.
  return (
    <Page {...props}>
      <Dots colours={fourDots} />
      <section className="k-feedback__card">
        <Logo form={form} />
        <p className="k-feedback__place">{text('location_label', locationName || 'Opinia o wizycie')}</p>
        <div>
          <h1>{text('form_title', 'Jak oceniasz wizytę?')}</h1>
          <p>{text('subtitle_text', 'Wybierz ocenę, a następnie kliknij Dalej')}</p>
        </div>
        <Grades grade={grade} label={say('rating', 'Ocena')} captions={captions} look="k-grade--stars k-grade--round">
          {() => <Star />}
        </Grades>
        <output className="k-grade__word">
          {grade.shown && <span className="k-verdict">{captions[grade.shown - 1]}</span>}
        </output>
        <Go off={!grade.chosen} onClick={grade.goOn} onTextEdit={onTextEdit}>
          {text('button_text', 'Dalej')}
        </Go>
        <Go look="k-go--quiet" onClick={() => onPrivate()} onTextEdit={onTextEdit}>
          {text('private_button_text', 'Mam uwagi — napisz prywatnie')}
        </Go>
        <Rated props={props} polish="{count} osób już oceniło" />
      </section>
      {(form.footer_text || onTextEdit) && <small>{text('footer_text', '')}</small>}
    </Page>
  )
}
