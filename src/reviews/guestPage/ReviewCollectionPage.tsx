/*
 * Runs a guest's visit: the template's page first, then either Google's page or the private
 * message, which ends in thanks. Language, rating and note are held here, above the views, so they
 * survive a change of view. The layout and the message form only report back through callbacks,
 * which move the view on.
 */
import { useEffect, useState } from 'react'
import type { ReviewForm } from './backend'
import { googleReviewAddress, openGoogleReviewPage } from './googlePage'
import { LanguageSwitcher } from './LanguageSwitcher'
import { DEFAULT_REVIEW_FORM_TEXTS } from './layouts/defaultTexts'
import { displayOf } from './layouts/display'
import { detectFormLanguage, getEnabledFormLanguages } from './layouts/languages'
import { Page } from './layouts/LayoutParts'
import { renderReviewFormLayout } from './layouts/renderReviewFormLayout'
import { getReviewFormTemplate } from './layouts/templates'
import { resolveBranchLogoUrl } from './logo'
import { type Note, PrivateFeedback } from './PrivateFeedback'
import { Thanks } from './Thanks'

export function ReviewCollectionPage({ address, form }: { address: string; form: ReviewForm }) {
  const enabled = getEnabledFormLanguages(form.template_texts)
  // Detected once, on the first render. A later choice changes language alone, and the switcher
  // stays as it was decided here.
  const [{ lang, showSwitcher }] = useState(() => detectFormLanguage(enabled))
  const [language, setLanguage] = useState(lang)
  const [view, setView] = useState<'main' | 'private' | 'thanks'>('main')
  const [rating, setRating] = useState<number | null>(null)
  const [note, setNote] = useState<Note>({ feedback: '', name: '', email: '' })
  // One id for as long as the page is mounted, so an answer that is sent again can be recognised
  // as the same.
  const [answerId] = useState(() => crypto.randomUUID())

  const tpl = getReviewFormTemplate(form.template_id)
  const texts = DEFAULT_REVIEW_FORM_TEXTS[language]
  // An empty name is passed over like a missing one, hence || and not ??.
  const locationName = form.branch_name || form.google_place_name || ''
  const display = displayOf({ ...form, logo_url: resolveBranchLogoUrl(form.logo_url) }, language)
  // Keeps the document's language and title in step with the switcher, since both lie outside what
  // React draws here.
  useEffect(() => {
    document.documentElement.lang = language
    document.title = [display.form_title || texts.form_title, locationName].join(' ')
  }, [language, display.form_title, texts, locationName])

  return (
    <main>
      {showSwitcher && <LanguageSwitcher languages={['pl', ...enabled]} language={language} onChoose={setLanguage} />}
      {view === 'main' &&
        renderReviewFormLayout(
          {
            tpl,
            form: display,
            visible: true,
            locationName,
            reviewCount: form.google_place_reviews_count,
            hasGoogle: googleReviewAddress(form) !== null,
            onGoogleClick: () => openGoogleReviewPage(form),
            // A layout may call this without a grade, as the classic one does. The rating is then
            // set back to null, so one from an earlier round is not sent.
            onPrivate: (chosen) => {
              setRating(chosen ?? null)
              setView('private')
            },
            threshold: form.google_redirect_threshold ?? 4,
          },
          tpl.variant,
        )}
      {view !== 'main' && (
        <Page tpl={tpl} visible>
          {view === 'private' ? (
            <PrivateFeedback
              texts={texts}
              address={address}
              answer={{ id: answerId, rating, ...note }}
              onChange={setNote}
              onBack={() => setView('main')}
              onSent={() => setView('thanks')}
            />
          ) : (
            <Thanks texts={texts} />
          )}
        </Page>
      )}
    </main>
  )
}
