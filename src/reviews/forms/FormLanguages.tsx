/*
 * Lets the owner switch the form's languages on and off and pick the one for the previews. It
 * holds no state: the texts and the preview come from the parent, and each press goes back through
 * onPreview, onChange or both. Polish is the base language, shown as on whatever the texts say and
 * used when the previewed language is switched off.
 */
import { X } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import {
  type FormLanguage,
  getEnabledFormLanguages,
  REVIEW_FORM_LANGUAGE_CODES,
  REVIEW_FORM_LANGUAGES,
  type TemplateTexts,
} from '../guestPage/layouts/languages'

/** The languages that the form speaks, and the one in which its templates are shown here. */
export function FormLanguages({
  texts,
  preview,
  onPreview,
  onChange,
}: {
  texts: TemplateTexts
  preview: FormLanguage
  onPreview: (language: FormLanguage) => void
  /**
   * Takes a function from the present texts to the new ones, so a change builds on the texts it is
   * given and not on those of an older render.
   */
  onChange: (change: (texts: TemplateTexts) => TemplateTexts) => void
}) {
  const { t } = useLanguage()
  const enabled = getEnabledFormLanguages(texts)
  const choose = (language: FormLanguage) => {
    onPreview(language)
    // Polish needs no entry among the translations, and a language already on must keep its entry:
    // writing it again would replace it with a bare enabled flag.
    if (language === 'pl' || enabled.includes(language)) return
    onChange((now) => ({ ...now, translations: { ...now.translations, [language]: { enabled: true } } }))
  }
  const switchOff = (language: FormLanguage) => {
    if (language === preview) onPreview('pl')
    onChange((now) => {
      // Takes out the language's whole entry, not just its flag. Whatever else it held is gone,
      // and switching the language on again starts from the flag alone.
      const { [language]: _, ...translations } = now.translations ?? {}
      return { ...now, translations }
    })
  }
  const { flag, name } = REVIEW_FORM_LANGUAGES[preview]
  return (
    <>
      <h3>{t('googleReviews.forms.languages')}</h3>
      <ul className="k-tongue-list" aria-label={t('googleReviews.forms.languages')}>
        {REVIEW_FORM_LANGUAGE_CODES.map((code) => (
          <li
            key={code}
            data-on={code === 'pl' || enabled.includes(code) ? '' : undefined}
            data-pressed={code === preview ? '' : undefined}
          >
            <button type="button" aria-pressed={code === preview} onClick={() => choose(code)}>
              {REVIEW_FORM_LANGUAGES[code].flag} {REVIEW_FORM_LANGUAGES[code].name}
            </button>
            {enabled.includes(code) && (
              <IconButton
                icon={X}
                label={t('googleReviews.forms.languageOff')}
                aria-label={`${t('googleReviews.forms.languageOff')}: ${REVIEW_FORM_LANGUAGES[code].name}`}
                onClick={() => switchOff(code)}
              />
            )}
          </li>
        ))}
      </ul>
      <p className="k-help">{t('googleReviews.forms.languagesNote')}</p>
      {preview !== 'pl' && (
        <p className="k-help">
          {flag} {t('googleReviews.forms.previewIn', { language: name })}
        </p>
      )}
    </>
  )
}
