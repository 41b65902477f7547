/**
 * Lists the languages on offer, from which the type of their codes and the check for them are
 * derived. The order is binding: `inLanguage` uses a code's index here as the place in a text's
 * tuple, so 'uk' at index 2 reads the third entry, and moving a line would mix up the languages.
 */
export const SUPPORTED_LANGUAGES = [
  { code: 'pl', name: 'Polski', nativeName: 'Polski', flag: '🇵🇱' },
  { code: 'en', name: 'English', nativeName: 'English', flag: '🇬🇧' },
  { code: 'uk', name: 'Ukrainian', nativeName: 'Українська', flag: '🇺🇦' },
] as const

/**
 * `as const` above keeps the literal codes, so this is 'pl' | 'en' | 'uk' and grows with the list.
 */
export type LanguageCode = (typeof SUPPORTED_LANGUAGES)[number]['code']

/**
 * Takes anything, since codes come from storage and profiles; null or 'en-US' simply yields false.
 */
export const isLanguage = (code: unknown): code is LanguageCode =>
  SUPPORTED_LANGUAGES.some((language) => language.code === code)
