import i18next from 'i18next'
import { initReactI18next } from 'react-i18next'
import { isLanguage, type LanguageCode } from './languages'
import { dictionariesOf, type RoomTexts } from './roomTexts'

interface TextsModule {
  default: RoomTexts
}

/** What every page may show comes with the first load, so it stays small; the other rooms' texts follow in one file. */
const firstTexts = import.meta.glob<TextsModule>(['/src/core/**/texts.ts', '/src/auth/**/texts.ts'], { eager: true })
const laterTexts = import.meta.glob<TextsModule>(['/src/**/texts.ts', '!/src/core/**', '!/src/auth/**'])

export const LANGUAGE_STORAGE_KEY = 'kelmora_language'

export function getInitialLanguage(): LanguageCode {
  try {
    const stored = localStorage.getItem(LANGUAGE_STORAGE_KEY)
    if (isLanguage(stored)) return stored
  } catch {
    console.warn('Could not access localStorage for language')
  }
  return 'pl'
}

const start = getInitialLanguage()
const resources = Object.entries(dictionariesOf(Object.values(firstTexts).map((texts) => texts.default)))

void i18next.use(initReactI18next).init({
  resources: Object.fromEntries(resources.map(([language, translation]) => [language, { translation }])),
  lng: start,
  fallbackLng: 'pl',
  // a text may hold a colon, and React escapes what it shows
  nsSeparator: false,
  interpolation: { escapeValue: false },
  react: { useSuspense: false, bindI18nStore: 'added' },
})

function keepLanguage(code: string): void {
  localStorage.setItem(LANGUAGE_STORAGE_KEY, code)
  document.documentElement.lang = code
}

try {
  keepLanguage(start)
} catch {
  // no storage, or no page: the language holds until the next start
}

/** Switches every screen to the language and keeps it on this device. */
export async function applyLanguage(code: string): Promise<void> {
  await i18next.changeLanguage(code)
  keepLanguage(code)
}

export const getCurrentLanguage = (): string => i18next.language

let loading: Promise<void> | null = null

async function addLaterTexts(): Promise<void> {
  const rooms = await Promise.all(Object.values(laterTexts).map((load) => load()))
  for (const [language, dictionary] of Object.entries(dictionariesOf(rooms.map((texts) => texts.default))))
    i18next.addResourceBundle(language, 'translation', dictionary, true, true)
}

/** Brings the texts of all rooms; whoever shows a room's screen waits for it. */
export function loadRoomTexts(): Promise<void> {
  loading ??= addLaterTexts().catch((error: unknown) => {
    loading = null
    throw error
  })
  return loading
}

/** Whether the room of this file has texts of its own. */
export const hasRoomTexts = (file: string): boolean => file.replace(/[^/]+$/, 'texts.ts') in laterTexts

export type Translate = (key: string, values?: string | Record<string, unknown>) => string

/** For code outside of screens; a screen takes `t` from useLanguage, which draws it anew in another language. */
export const translate: Translate = (key, values) => i18next.t(key, values as Record<string, unknown>)
