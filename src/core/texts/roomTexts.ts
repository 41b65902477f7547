import { SUPPORTED_LANGUAGES, type LanguageCode } from './languages'

/** One text in Polish, English and Ukrainian. Where a language lacks it, the Polish one is shown. */
export type Text = readonly [pl: string | undefined, en?: string, uk?: string]

/**
 * What a room offers in its texts.ts: groups of texts, addressed by their dotted path ("haccp.waste.title"). Several rooms
 * may add to one group. {{name}} is filled by `t`, {name} by the screen itself.
 */
export interface RoomTexts {
  readonly [key: string]: Text | RoomTexts
}

interface Dictionary {
  [key: string]: string | Dictionary
}

const isText = (entry: Text | RoomTexts): entry is Text => Array.isArray(entry)

function addTo(dictionaries: readonly Dictionary[], texts: RoomTexts): void {
  for (const key in texts) {
    const entry = texts[key]!
    if (isText(entry))
      entry.forEach((text, language) => {
        if (text !== undefined) dictionaries[language]![key] = text
      })
    else
      addTo(
        dictionaries.map((dictionary) => (dictionary[key] ??= {}) as Dictionary),
        entry,
      )
  }
}

/** The texts of all rooms, as one dictionary for each language. */
export function dictionariesOf(rooms: readonly RoomTexts[]) {
  const dictionaries = SUPPORTED_LANGUAGES.map((): Dictionary => ({}))
  for (const texts of rooms) addTo(dictionaries, texts)
  return Object.fromEntries(
    SUPPORTED_LANGUAGES.map(({ code }, language) => [code, { translation: dictionaries[language]! }]),
  ) as Record<LanguageCode, { translation: Dictionary }>
}
