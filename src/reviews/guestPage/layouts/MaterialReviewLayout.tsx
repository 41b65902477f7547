/*
 * Renders a review form as a page with stars, a row of three stages and a footer. A pressed star
 * goes through useGrade, which waits briefly and then leads to Google or to a private message,
 * while the two buttons below call those ways directly and carry no rating. The word under the
 * stars follows grade.shown, so a star pointed at wins over the chosen one.
 */
import { Grades } from './Grades'
import { Dots, fourDots, Go, Logo, Page, Rated, Star, wordsOf } from './LayoutParts'
import type { ReviewLayoutProps } from './props'
import { useGrade } from './useGrade'

export function MaterialReviewLayout(props: ReviewLayoutProps) {
  const { form, locationName, hasGoogle, onGoogleClick, onPrivate, onTextEdit } = props
  const { say, text } = wordsOf(props)
  // A press leads on after 300 milliseconds. With the usual threshold of 4, a 4 calls
  // onGoogleClick if hasGoogle is set, and a 3 calls onPrivate(3).
  const grade = useGrade(props, 300)
  // Must stay in order from worst to best, since grade.shown - 1 is the index: a 4 reads the
  // fourth entry.
  const captions = [
    say('grade1', 'Bardzo źle'),
    say('grade2', 'Słabo'),
    say('grade3', 'Ujdzie'),
    say('grade4', 'Dobrze'),
    say('grade5', 'Doskonale 🤩'),
  ]
  // The private button wraps onPrivate so that nothing from the click can arrive as a rating. An
  // empty footer is left out for guests but stays while texts are edited.
  return (
    <Page {...props}>
      <header>
        <Logo form={form} />
        <Dots colours={fourDots.slice(0, 3)} />
        <h1>{text('form_title', 'Oceń wizytę')}</h1>
        <p>{text('subtitle_text', 'Twoja opinia zajmie mniej niż minutę')}</p>
      </header>
      <ol className="k-stages" aria-hidden>
        <li data-now="">1 {say('step1', 'Ocena')}</li>
        <li>2 {say('step2', 'Opinia')}</li>
        <li>3 {say('step3', 'Gotowe')}</li>
      </ol>
      <section>
        <p className="k-feedback__hello">{text('greeting_text', 'Jak oceniasz dzisiejszą wizytę?')}</p>
        <small>{say('tapStar', 'Kliknij gwiazdkę, żeby przejść dalej')}</small>
        <Grades grade={grade} label={say('rating', 'Ocena')} captions={captions} look="k-grade--stars">
          {() => <Star />}
        </Grades>
        <output className="k-grade__word">{grade.shown && captions[grade.shown - 1]}</output>
        {hasGoogle && (
          <Go onClick={onGoogleClick} onTextEdit={onTextEdit}>
            {text('button_text', 'Oceń nas w Google Maps')}
          </Go>
        )}
        <p className="k-feedback__or">{say('or', 'lub')}</p>
        <Go look="k-go--link" onClick={() => onPrivate()} onTextEdit={onTextEdit}>
          {text('private_button_text', 'Wyślij prywatną wiadomość do właściciela')}
        </Go>
        <Rated props={props} polish="{count} gości już nas oceniło" />
      </section>
      <footer>
        <span>
          <Dots colours={fourDots} />
          {text('location_label', locationName || 'Lokalizacja')}
        </span>
        {(form.footer_text || onTextEdit) && <span>{text('footer_text', 'Ochrona danych', 'privacy')}</span>}
      </footer>
    </Page>
  )
}
