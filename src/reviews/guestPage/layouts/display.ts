import { DEFAULT_REVIEW_FORM_TEXTS } from './defaultTexts'
import { FORM_TEXT_FIELDS, type FormLanguage, type FormTextField, type TemplateTexts } from './languages'
import { getReviewFormTemplate } from './templates'

/** What a template shows of a form. */
export type ReviewFormDisplay = Record<FormTextField, string> & {
  language: FormLanguage
  logo_url: string | null
  /** its height in pixels */
  logo_size: number
}

type StoredForm = Record<FormTextField, string | null> & {
  template_id: string
  template_texts: TemplateTexts
  logo_url: string | null
}

export const USUAL_LOGO_SIZE = 64

/** What stands there in this language when nobody has written anything; nothing where the Polish text holds. */
export const defaultText = (language: FormLanguage, field: FormTextField): string | undefined =>
  (DEFAULT_REVIEW_FORM_TEXTS[language] as Partial<Record<FormTextField, string>>)[field]

/** An emptied text counts as written: its owner wants nothing there. */
function textOf(form: StoredForm, template: string, language: FormLanguage, field: FormTextField): string {
  const polish = form.template_texts[template]?.[field] ?? form[field] ?? ''
  if (language === 'pl') return polish
  return form.template_texts[`${template}:${language}`]?.[field] ?? defaultText(language, field) ?? polish
}

/** A form in a language, in its own template or another one: the same for guests and for whoever sets it. */
export function displayOf(
  form: StoredForm,
  language: FormLanguage,
  template = getReviewFormTemplate(form.template_id).id,
): ReviewFormDisplay {
  const { logo_enabled, logo_size = USUAL_LOGO_SIZE } = form.template_texts[template] ?? {}
  const texts = Object.fromEntries(
    FORM_TEXT_FIELDS.map((field) => [field, textOf(form, template, language, field)]),
  ) as Record<FormTextField, string>
  return { ...texts, language, logo_url: logo_enabled === false ? null : form.logo_url, logo_size }
}
