/*
 * Draws one button per language, showing only its flag and reporting a choice to the parent, which
 * holds the current language.
 */
import { captionIn } from './layouts/captions'
import { type FormLanguage, REVIEW_FORM_LANGUAGES } from './layouts/languages'

export const LanguageSwitcher = ({
  languages,
  language,
  onChoose,
}: {
  languages: readonly FormLanguage[]
  language: FormLanguage
  onChoose: (language: FormLanguage) => void
}) => (
  <fieldset className="k-tongues" aria-label={captionIn(language, 'languages', 'Język')}>
    {languages.map((one) => {
      // A flag alone says little to a screen reader, so the name serves as label and tooltip.
      const { flag, name } = REVIEW_FORM_LANGUAGES[one]
      return (
        <button
          key={one}
          type="button"
          title={name}
          aria-label={name}
          aria-pressed={one === language}
          data-pressed={one === language ? '' : undefined}
          onClick={() => onChoose(one)}
        >
          {flag}
        </button>
      )
    })}
  </fieldset>
)
