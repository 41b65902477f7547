import { SUPPORTED_LANGUAGES } from './languages'

/** One text in Polish, English and Ukrainian. Where a language lacks it, the Polish one is shown. */
export type Text = readonly [pl: string | undefined, en?: string, uk?: string]

/**
 * What a room offers in its texts.ts: groups of texts, addressed by their dotted path ("haccp.waste.title"). Several rooms
 * may add to one group. {{name}} is filled by `t`, {name} by the screen itself.
 */
export interface RoomTexts {
  readonly [key: string]: Text | RoomTexts
}

export interface Dictionary {
  [key: string]: string | Dictionary
}

const isText = (entry: Text | RoomTexts): entry is Text => Array.isArray(entry)

function addTo(dictionary: Dictionary, texts: RoomTexts, language: number): void {
  for (const [key, entry] of Object.entries(texts)) {
    if (isText(entry)) {
      const text = entry[language]
      if (text !== undefined) dictionary[key] = text
    } else {
      addTo((dictionary[key] ??= {}) as Dictionary, entry, language)
    }
  }
}

/** The texts of all given rooms by language. */
export function dictionariesOf(rooms: readonly RoomTexts[]): Record<string, Dictionary> {
  return Object.fromEntries(
    SUPPORTED_LANGUAGES.map(({ code }, language) => {
      const dictionary: Dictionary = {}
      for (const texts of rooms) addTo(dictionary, texts, language)
      return [code, dictionary]
    }),
  )
}
