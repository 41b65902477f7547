/*
 * Shows a form's page in a dialog and lets its texts be written in place. The page is drawn by the
 * same layout code that guests get, with an edit callback added, which is what turns its texts
 * into fields. Nothing is saved here: an edited text, the logo switch and the size slider each
 * become a function from the current look to a changed one, handed to change, and the page shows
 * whatever form the props then bring.
 */
import { useState } from 'react'
import { inBold, useLanguage } from '@/core/texts'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle, Slider, Strip, Switch } from '@/core/ui'
import { displayOf } from '../guestPage/layouts/display'
import { type FormLanguage, getEnabledFormLanguages, REVIEW_FORM_LANGUAGES } from '../guestPage/layouts/languages'
import { renderReviewFormLayout } from '../guestPage/layouts/renderReviewFormLayout'
import { getReviewFormTemplate } from '../guestPage/layouts/templates'
import { SAMPLE_REVIEWS } from './ReviewTemplateThumbnail'
import type { CollectionForm, FormDraft } from './useCollectionForm'

const nothing = () => {}

interface EditorProps {
  form: CollectionForm
  locationName: string
  hasGoogle: boolean
  /** The one it opens with. */
  language: FormLanguage
  change: FormDraft['change']
}

/** The form as guests see it, with texts that one writes in place. */
export const ReviewTemplateEditor = ({
  open,
  onOpenChange,
  ...editor
}: EditorProps & { open: boolean; onOpenChange: (open: boolean) => void }) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent className="k-look-editor" closeOnOutsideClick>
      <Editor {...editor} />
    </DialogContent>
  </Dialog>
)

function Editor({ form, locationName, hasGoogle, language: first, change }: EditorProps) {
  const { t } = useLanguage()
  const [wanted, setWanted] = useState(first)
  const languages: FormLanguage[] = ['pl', ...getEnabledFormLanguages(form.template_texts)]
  // A language that is no longer enabled falls back to Polish, which heads the list whatever else
  // is on. The wish itself stays in the state.
  const language = languages.includes(wanted) ? wanted : 'pl'
  const tpl = getReviewFormTemplate(form.template_id)
  const display = displayOf(form, language)
  // Only a stored false turns the logo off: a template without an entry gives undefined, which
  // counts as on.
  const isLogoOn = form.template_texts[tpl.id]?.logo_enabled !== false
  // Merges into the texts handed over when the function runs, not into this render's form, so an
  // edit replayed on a newer row keeps what is there. With { classic: { form_title: 'A' } },
  // set('classic', { logo_size: 64 }) gives { classic: { form_title: 'A', logo_size: 64 } }.
  const set = (entry: string, values: object) =>
    change(({ template_texts: texts }) => ({ template_texts: { ...texts, [entry]: { ...texts[entry], ...values } } }))
  // The page's key holds template and language, so switching either builds the editable spans
  // anew. They write into their own DOM nodes, which React would otherwise go on using.
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('googleReviews.forms.edit')}</DialogTitle>
        <DialogDescription>{t('googleReviews.forms.editNote')}</DialogDescription>
      </DialogHeader>
      <div className="k-look-editor__tools">
        {languages.length > 1 ? (
          <Strip
            className="k-strip--wrap"
            aria-label={t('googleReviews.forms.language')}
            options={languages.map((value) => ({
              value,
              label: `${REVIEW_FORM_LANGUAGES[value].flag} ${REVIEW_FORM_LANGUAGES[value].name}`,
            }))}
            value={language}
            onValueChange={setWanted}
          />
        ) : (
          <p className="k-help">{inBold(t('googleReviews.forms.otherLanguage'))}</p>
        )}
        {form.logo_url && (
          <Switch
            label={t('googleReviews.forms.logo')}
            value={isLogoOn}
            onValueChange={(logo_enabled) => set(tpl.id, { logo_enabled })}
          />
        )}
        {form.logo_url && isLogoOn && (
          <div className="k-field">
            <span className="k-label">{t('googleReviews.forms.logoSize')}</span>
            <Slider
              aria-label={t('googleReviews.forms.logoSize')}
              min={32}
              max={180}
              step={4}
              value={display.logo_size}
              onValueChange={(logo_size) => set(tpl.id, { logo_size })}
              show={(size) => `${size}px`}
            />
          </div>
        )}
      </div>
      <div className="k-look-editor__page" key={`${tpl.id}:${language}`}>
        {renderReviewFormLayout(
          {
            tpl,
            form: display,
            visible: true,
            locationName,
            reviewCount: SAMPLE_REVIEWS,
            hasGoogle,
            onGoogleClick: nothing,
            onPrivate: nothing,
            // Polish texts lie under the template's bare id, other languages under id:language.
            // The logo settings use the bare id whatever the language.
            onTextEdit: (field, text) => set(language === 'pl' ? tpl.id : `${tpl.id}:${language}`, { [field]: text }),
          },
          tpl.variant,
        )}
      </div>
    </>
  )
}
