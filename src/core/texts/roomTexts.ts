import { SUPPORTED_LANGUAGES } from './languages'

/** One text in Polish, English and Ukrainian. Where a language lacks it, the Polish one is shown. */
export type Text = readonly [pl: string | undefined, en?: string, uk?: string]

export interface TextGroup {
  readonly [key: string]: Text | TextGroup
}

/**
 * What a room offers in its texts.ts: groups of texts, addressed by their dotted path ("haccp.waste.title"). Several rooms
 * may add to one group. {{name}} is filled by `t`, {name} by the screen itself.
 */
export interface RoomTexts {
  readonly [group: string]: TextGroup
}

/** In the built product each group is JSON. */
type Packed = TextGroup | string

interface Dictionary {
  [key: string]: string | Dictionary
}

const isText = (entry: Text | TextGroup): entry is Text => Array.isArray(entry)

function addTo(dictionary: Dictionary, texts: TextGroup, language: number): void {
  for (const key in texts) {
    const entry = texts[key]!
    if (!isText(entry)) addTo((dictionary[key] ??= {}) as Dictionary, entry, language)
    else if (entry[language]) dictionary[key] = entry[language]
  }
}

/** The texts of all rooms in one language; a group is put together when its first text is asked for. */
function dictionaryOf(groups: Map<string, Packed[]>, language: number): Dictionary {
  const dictionary: Dictionary = {}
  for (const [name, parts] of groups)
    Object.defineProperty(dictionary, name, {
      configurable: true,
      enumerable: true,
      get() {
        const group: Dictionary = {}
        for (const texts of parts)
          addTo(group, typeof texts === 'string' ? (JSON.parse(texts) as TextGroup) : texts, language)
        Object.defineProperty(dictionary, name, { value: group })
        return group
      },
    })
  return dictionary
}

/** The dictionary of each language, as i18next takes them. */
export function dictionariesOf(rooms: readonly Readonly<Record<string, Packed>>[]) {
  const groups = new Map<string, Packed[]>()
  for (const texts of rooms) for (const name in texts) groups.set(name, [...(groups.get(name) ?? []), texts[name]!])
  return Object.fromEntries(
    SUPPORTED_LANGUAGES.map(({ code }, language) => [code, { translation: dictionaryOf(groups, language) }]),
  )
}
