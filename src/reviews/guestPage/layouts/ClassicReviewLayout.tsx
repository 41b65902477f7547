/*
 * Draws the template that asks for no grade: the guest picks between a Google review and a private
 * message. Both ways are callbacks from props, and the texts come from wordsOf, which makes them
 * editable when an edit callback is given.
 */
import { Go, LogoLocationBlock, Page, Rated, Star, wordsOf } from './LayoutParts'
import type { ReviewLayoutProps } from './props'

export function ClassicReviewLayout(props: ReviewLayoutProps) {
  const { tpl, form, locationName, hasGoogle, onGoogleClick, onPrivate, onTextEdit } = props
  // text is for what the owner may write, say for fixed captions. Both get the Polish words, used
  // where nothing else applies.
  const { say, text } = wordsOf(props)
  // Without a Google address a short notice takes the button's place, and the private way stays
  // open. onPrivate is wrapped in an arrow function because Go passes onClick straight to the
  // button, and the click event would otherwise arrive as the chosen rating.
  return (
    <Page {...props}>
      <LogoLocationBlock form={form} locationName={locationName} color={tpl.locationColor} onEdit={onTextEdit} />
      <p className="k-feedback__hello">{text('greeting_text', 'Dziękujemy za wizytę ⭐')}</p>
      <span className="k-feedback__five" aria-hidden>
        {[1, 2, 3, 4, 5].map((star) => (
          <Star key={star} />
        ))}
      </span>
      <section className="k-feedback__card">
        <div>
          <h1>{text('form_title', 'Smakowało?')}</h1>
          <p>{text('subtitle_text', 'Pomóż innym gościom nas znaleźć — zostaw opinię w Google.')}</p>
        </div>
        <Rated props={props} polish="Dołącz do {count} osób, które nam pomogły rosnąć." />
        {hasGoogle ? (
          <Go onClick={onGoogleClick} onTextEdit={onTextEdit}>
            <span>
              <Star />
              {text('button_text', 'Było świetnie!')}
            </span>
            <small>{say('onGoogle', 'Oceń nas w Google ↗')}</small>
          </Go>
        ) : (
          <small>{say('noGoogle', 'Połączenie z Google niedostępne.')}</small>
        )}
        <p className="k-feedback__or">{say('or', 'lub')}</p>
        <Go look="k-go--quiet" onClick={() => onPrivate()} onTextEdit={onTextEdit}>
          <span>
            <svg viewBox="0 0 24 24" aria-hidden>
              <path d="M22 17a2 2 0 0 1-2 2H6.8a2 2 0 0 0-1.4.6l-2.2 2.2A.7.7 0 0 1 2 21.3V5a2 2 0 0 1 2-2h16a2 2 0 0 1 2 2z" />
            </svg>
            {text('private_button_text', 'Mogło być lepiej')}
          </span>
        </Go>
        <small>{text('footer_text', 'Opinia w Google zajmuje mniej niż 30 sekund', 'quick')}</small>
      </section>
    </Page>
  )
}
