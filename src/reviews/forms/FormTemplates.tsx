/*
 * Shows every template as a thumbnail filled with the form's own content, and opens an editor for
 * the form. The form arrives as the parent's current draft. A pressed thumbnail or an edit goes up
 * through change and returns in the form property, so thumbnails and editor work from the same
 * state.
 */
import { ExternalLink, Pencil } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, Section } from '@/core/ui'
import { displayOf } from '../guestPage/layouts/display'
import type { FormLanguage } from '../guestPage/layouts/languages'
import { getReviewFormTemplate, REVIEW_FORM_TEMPLATES } from '../guestPage/layouts/templates'
import { ReviewTemplateEditor } from './ReviewTemplateEditor'
import { ReviewTemplateThumbnail } from './ReviewTemplateThumbnail'
import type { CollectionForm, FormDraft } from './useCollectionForm'

/** What the form can wear, each as the guest would see it. */
export function FormTemplates({
  form,
  locationName,
  hasGoogle,
  language,
  address,
  change,
}: {
  /** With the address of its logo. */
  form: CollectionForm
  locationName: string
  /**
   * Whether an address for a Google review could be made for the connection. Only the editor uses
   * it.
   */
  hasGoogle: boolean
  /** In which the templates are shown. */
  language: FormLanguage
  address: string
  /**
   * Expects a function that returns just the fields to alter. A pressed thumbnail returns
   * template_id alone and leaves the texts to the draft.
   */
  change: FormDraft['change']
}) {
  const { t } = useLanguage()
  const [isEditing, setEditing] = useState(false)
  // The thumbnails are compared with this by identity, not by id. So getReviewFormTemplate has to
  // return the very object from REVIEW_FORM_TEMPLATES; a copy would leave no thumbnail marked.
  const chosen = getReviewFormTemplate(form.template_id)
  return (
    <Section
      title={t('googleReviews.forms.template')}
      tools={
        <span className="flex flex-wrap justify-end gap-2">
          <ButtonLink variant="plain" icon={ExternalLink} href={address} target="_blank" rel="noopener">
            {t('googleReviews.forms.openForm')}
          </ButtonLink>
          <Button icon={Pencil} onClick={() => setEditing(true)}>
            {t('googleReviews.forms.edit')}
          </Button>
        </span>
      }
    >
      <div className="k-looks">
        {REVIEW_FORM_TEMPLATES.map((template) => (
          <ReviewTemplateThumbnail
            key={template.id}
            template={template}
            form={displayOf(form, language, template.id)}
            locationName={locationName}
            isChosen={template === chosen}
            onChoose={() => change(() => ({ template_id: template.id }))}
          />
        ))}
      </div>
      <ReviewTemplateEditor
        open={isEditing}
        onOpenChange={setEditing}
        form={form}
        locationName={locationName}
        hasGoogle={hasGoogle}
        language={language}
        change={change}
      />
    </Section>
  )
}
