import { createContext, use, useMemo, type ReactNode } from 'react'
import { dictionary, type Counted, type KitLanguage, type KitTexts } from './dictionary'

type Spoken = KitTexts & {
  language: KitLanguage
  /** For Intl and dates: Polish, Ukrainian or British forms. */
  locale: string
  /** Puts values into the places marked {name}. */
  fill: (text: string, values: Record<string, string | number>) => string
  /** The form that goes with the number. */
  count: (text: Counted, number: number) => string
}

const locales: Record<KitLanguage, string> = { pl: 'pl-PL', en: 'en-GB', uk: 'uk-UA' }

function speak(language: KitLanguage, own?: Partial<KitTexts>): Spoken {
  const rules = new Intl.PluralRules(language)
  return {
    ...dictionary[language],
    ...own,
    language,
    locale: locales[language],
    fill: (text, values) => text.replace(/\{(\w+)\}/g, (place, name: string) => String(values[name] ?? place)),
    count: (text, number) => (text[rules.select(number)] ?? text.other).replace('#', String(number)),
  }
}

const Texts = createContext<Spoken>(speak('pl'))

/** Gives the kit its language, and texts of the application's own in place of the kit's. */
export function KitTextsProvider({
  language,
  texts,
  children,
}: {
  language: KitLanguage
  texts?: Partial<KitTexts>
  children: ReactNode
}) {
  return <Texts value={useMemo(() => speak(language, texts), [language, texts])}>{children}</Texts>
}

export const useKitTexts = () => use(Texts)
