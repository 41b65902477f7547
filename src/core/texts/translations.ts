import i18next from 'i18next'
import { createStore, useStore } from '@/core/store'
import { wordRefusalsBy } from '../client/failure'
import { isLanguage, type LanguageCode } from './languages'
import type { TextGroup, TextKey } from './keys'
import { inWordsOf, type Refusals } from './refused'
import { dictionaryOf, type Packed } from './roomTexts'

export const LANGUAGE_STORAGE_KEY = 'kelmora_language'

/** What this device spoke last; Polish when it says nothing that we know. */
export function getInitialLanguage(): LanguageCode {
  try {
    const stored = localStorage.getItem(LANGUAGE_STORAGE_KEY)
    if (isLanguage(stored)) return stored
  } catch {
    console.warn('Could not access localStorage for language')
  }
  return 'pl'
}

function keepLanguage(code: string): void {
  localStorage.setItem(LANGUAGE_STORAGE_KEY, code)
  document.documentElement.lang = code
}

// In Polish, which also stands in for what another language lacks. In the built product only what every page starts with:
// there a room's texts come with its screens
const polish = Object.values(import.meta.glob<Packed>('/src/**/texts.ts', { eager: true, import: 'default' }))

/** Other languages come as a whole, when somebody first speaks them. */
const others: Readonly<Record<string, (() => Promise<{ default: Packed[] }>) | undefined>> = {
  en: () => import('./others/en'),
  uk: () => import('./others/uk'),
}

async function loadTexts(code: string): Promise<void> {
  const { data } = i18next.store
  if (!data[code] && others[code])
    data[code] = { translation: dictionaryOf((await others[code]()).default, code as LanguageCode) }
  found.clear()
}

/** Takes the texts of a room whose first screen is being loaded. */
export function addTexts(texts: readonly Packed[]): void {
  polish.push(...texts)
  i18next.store.data.pl = { translation: dictionaryOf(polish, 'pl') }
  found.clear()
}

/** Texts in the language in force that were asked for once: a weak till has no time to look for dozens at each tap. */
const found = new Map<string, string>()

const startLanguage = getInitialLanguage()
void i18next.init({
  resources: { pl: { translation: dictionaryOf(polish, 'pl') } },
  lng: startLanguage,
  load: 'currentOnly',
  fallbackLng: 'pl',
  // a key ends at its last point; a text given in place of one may hold a colon
  nsSeparator: false,
  // React escapes what it shows
  interpolation: { escapeValue: false },
})
try {
  keepLanguage(startLanguage)
} catch {
  // without a storage the language holds until the next start
}

/** Done when the first screen can speak the device's language; without a network that may be Polish. */
export const firstTexts = loadTexts(startLanguage).catch((failure: unknown) =>
  console.warn('The texts of this language were not loaded:', failure),
)

/** Switches every screen to the language and keeps it on this device. */
export async function applyLanguage(code: string): Promise<void> {
  await loadTexts(code)
  await i18next.changeLanguage(code)
  keepLanguage(code)
}

wordRefusalsBy((said) => {
  const { translation = {} } = i18next.store.data[i18next.language] ?? {}
  return inWordsOf((translation as { refused?: Refusals }).refused ?? {}, said)
})

export const getCurrentLanguage = (): string => i18next.language

type Names = Readonly<Partial<Record<string, TextKey>>>

export interface Translate {
  /** Gives the text behind a dotted key, with {{values}} filled in. */
  (key: TextKey, values?: Record<string, unknown>): string
  /** Gives the text for a word of the data, from a group or a table of keys; without one, the word itself. */
  (names: TextGroup | Names, word: string, otherwise?: string, values?: Record<string, unknown>): string
}

const speakerOf =
  (language?: LanguageCode): Translate =>
  (
    names: string | Names,
    word?: string | Record<string, unknown>,
    otherwise?: string,
    values?: Record<string, unknown>,
  ): string => {
    if (typeof word !== 'string') return i18next.t(names as string, { lng: language, ...word })
    const key = typeof names === 'string' ? `${names}.${word}` : Object.hasOwn(names, word) && names[word]
    return (key && i18next.t(key, { lng: language, defaultValue: '', ...values })) || (otherwise ?? word)
  }
const speak = speakerOf()

/** For code outside of screens; a screen takes `t` from useLanguage, which draws it anew in another language. */
export const translate = ((key: TextKey, ...values: [Record<string, unknown>?]) => {
  if (values[0] !== undefined) return speak(key, ...values)
  let text = found.get(key)
  if (text === undefined) found.set(key, (text = speak(key)))
  return text
}) as Translate

/** For papers and what is stored for others to read, which are Polish whatever the screens speak. */
export const inPolish = speakerOf('pl')

/** What the screens speak. `t` is another one in another language, so what was made of its texts is made anew. */
export const speech = createStore({ language: startLanguage as string, t: translate })

/** For what is also shown where nobody can sign in. */
export const useTranslate = (): Translate => useStore(speech, ({ t }) => t)

i18next.on('languageChanged', (language) => {
  found.clear()
  speech.set({ language, t: translate.bind(null) })
})
