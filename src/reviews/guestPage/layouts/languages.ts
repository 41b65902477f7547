export const REVIEW_FORM_LANGUAGE_CODES = ['pl', 'en', 'de', 'fr', 'es', 'uk', 'cs'] as const
export type FormLanguage = (typeof REVIEW_FORM_LANGUAGE_CODES)[number]

export const REVIEW_FORM_LANGUAGES: Record<FormLanguage, { flag: string; name: string }> = {
  pl: { flag: '🇵🇱', name: 'Polski' },
  en: { flag: '🇬🇧', name: 'English' },
  de: { flag: '🇩🇪', name: 'Deutsch' },
  fr: { flag: '🇫🇷', name: 'Français' },
  es: { flag: '🇪🇸', name: 'Español' },
  uk: { flag: '🇺🇦', name: 'Українська' },
  cs: { flag: '🇨🇿', name: 'Čeština' },
}

/** What the owner of a form may write himself. */
export const FORM_TEXT_FIELDS = [
  'form_title',
  'subtitle_text',
  'button_text',
  'greeting_text',
  'private_button_text',
  'footer_text',
  'location_label',
] as const
export type FormTextField = (typeof FORM_TEXT_FIELDS)[number]

type OwnTexts = Partial<Record<FormTextField, string>> & { logo_enabled?: boolean; logo_size?: number }

/** The texts of each template by its id, or by its id and a language ("emoji:en"), and the languages switched on. */
export type TemplateTexts = { translations?: Partial<Record<string, { enabled?: boolean }>> } & Partial<
  Record<string, OwnTexts>
>

const isForeign = (code: string): code is Exclude<FormLanguage, 'pl'> =>
  code !== 'pl' && REVIEW_FORM_LANGUAGE_CODES.some((known) => known === code)

/** Polish is always on and not among them. */
export const getEnabledFormLanguages = ({ translations = {} }: TemplateTexts): FormLanguage[] =>
  Object.keys(translations).filter((code) => translations[code]?.enabled === true && isForeign(code)) as FormLanguage[]

/** Whose phone speaks none of the form's languages may choose one. */
export function detectFormLanguage(
  enabled: readonly FormLanguage[],
  preferred = navigator.language,
): { lang: FormLanguage; showSwitcher: boolean } {
  const code = (preferred || 'pl').slice(0, 2).toLowerCase()
  const spoken = code === 'pl' ? code : enabled.find((one) => one === code)
  if (spoken) return { lang: spoken, showSwitcher: false }
  return { lang: enabled.find((one) => one === 'en') ?? enabled[0] ?? 'pl', showSwitcher: enabled.length > 0 }
}
