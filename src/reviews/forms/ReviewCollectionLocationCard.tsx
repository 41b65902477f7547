/*
 * Brings together the settings of one branch's form: link, threshold, languages, code and
 * templates. They are saved along two paths. The threshold and the link go straight to a change of
 * the saved form, while languages and templates alter the draft, whose current state feeds the
 * previews. The address is built from the saved form and shared by the link, the code and the
 * templates.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Strip } from '@/core/ui'
import type { GoogleConnection } from '../connection/useGoogleReviewsCredentials'
import { googleReviewAddress } from '../guestPage/googlePage'
import { getEnabledFormLanguages, type FormLanguage } from '../guestPage/layouts/languages'
import { resolveBranchLogoUrl } from '../guestPage/logo'
import { FormCode } from './FormCode'
import { FormLanguages } from './FormLanguages'
import { FormLink } from './FormLink'
import { FormTemplates } from './FormTemplates'
import { type CollectionForm, useFormChange, useFormDraft } from './useCollectionForm'

/**
 * Stands in when the form has no threshold of its own.
 */
const USUAL_THRESHOLD = 4
/**
 * Strings, because the strip works with string values. A threshold of 4 is passed as '4', and a
 * press on '5' is turned back into the number 5 before saving.
 */
const thresholds = ['1', '2', '3', '4', '5']

/** Everything that one sets for a branch's form. */
export function ReviewCollectionLocationCard({
  connection,
  form,
}: {
  connection: GoogleConnection
  form: CollectionForm
}) {
  const { t } = useLanguage()
  const { current, change } = useFormDraft(form)
  // The wish of the user, not always what is shown. The language below is worked out from it at
  // each render, so a language that is no longer enabled gives way to Polish without this state
  // being touched.
  const [preview, setPreview] = useState<FormLanguage>('pl')
  const threshold = useFormChange(form.id)
  // Without a branch name the templates use Google's name for the place, and failing that an empty
  // text.
  const place = connection.branches?.name
  const chosen = form.google_redirect_threshold ?? USUAL_THRESHOLD
  // it may have been switched off elsewhere
  const language = getEnabledFormLanguages(current.template_texts).includes(preview) ? preview : 'pl'
  // The slug wins over the token. Saving a new slug therefore changes the address, the drawn code
  // and the name of its file, while a code already printed keeps the old address.
  const address = `${window.location.origin}/f/${form.slug ?? form.token}`
  return (
    <>
      <div className="k-collect">
        <div>
          <h2>{t('googleReviews.forms.title')}</h2>
          <p className="k-help">{t('googleReviews.forms.note')}</p>
          <FormLink form={form} address={address} />
          <h3>{t('googleReviews.forms.threshold')}</h3>
          <Strip
            className="k-gate"
            aria-label={t('googleReviews.forms.threshold')}
            options={thresholds.map((value) => ({ value, label: `${value}★` }))}
            value={String(chosen)}
            onValueChange={(value) => threshold.mutate({ google_redirect_threshold: Number(value) })}
          />
          <p className="k-help">{t('googleReviews.forms.thresholdNote', { threshold: chosen })}</p>
          <FormLanguages
            texts={current.template_texts}
            preview={language}
            onPreview={setPreview}
            onChange={(texts) => change((now) => ({ template_texts: texts(now.template_texts) }))}
          />
        </div>
        <FormCode address={address} name={`qr-${form.slug ?? form.token}`} />
      </div>
      <FormTemplates
        form={{ ...current, logo_url: resolveBranchLogoUrl(connection.branches?.logo_url ?? form.logo_url) }}
        locationName={place ?? connection.google_place_name ?? ''}
        hasGoogle={googleReviewAddress(connection) !== null}
        language={language}
        address={address}
        change={change}
      />
    </>
  )
}
