import { type LanguageCode, SUPPORTED_LANGUAGES } from './languages.ts'

/** One text in Polish, English and Ukrainian. Where a language lacks it on purpose, the Polish one is shown. */
export type Text = readonly [pl: string | undefined, en: string | undefined, uk: string | undefined]

export interface TextGroup {
  readonly [key: string]: Text | TextGroup
}

/**
 * What a room offers in its texts.ts: groups of texts, addressed by their dotted path ("haccp.waste.title"). Several rooms
 * may add to one group. {{name}} is filled by `t`, {name} by the screen itself. A text with {{count}} may hold its forms, parted
 * by "|": "{{count}} krok|{{count}} kroki|{{count}} kroków".
 */
export interface RoomTexts {
  readonly [group: string]: TextGroup
}

export interface Dictionary {
  [key: string]: string | Dictionary
}

/** A room's texts as they come to the browser: as written or, in the built product, each group in one language as JSON. */
export type Packed = RoomTexts | Readonly<Record<string, string>>

const isText = (entry: Text | TextGroup): entry is Text => Array.isArray(entry)
const placeOf = (language: LanguageCode) => SUPPORTED_LANGUAGES.findIndex(({ code }) => code === language)

/** What i18next adds to the key of each form, "{{count}} krok|{{count}} kroki|{{count}} kroków"; English has two. */
const FORMS = ['_one', '_few', '_many']

/** What a group says in one language. */
export function inLanguage(texts: TextGroup, language: LanguageCode): Dictionary {
  const dictionary: Dictionary = {}
  for (const [key, entry] of Object.entries(texts)) {
    const said = isText(entry) ? entry[placeOf(language)] : inLanguage(entry, language)
    if (!said) continue
    const forms = typeof said === 'string' && said.includes('{{count}}') ? said.split('|') : []
    dictionary[key] = forms.at(-1) ?? said
    if (forms.length > 1) for (const [place, form] of forms.entries()) dictionary[key + FORMS[place]] = form
  }
  return dictionary
}

function addTo(dictionary: Dictionary, more: Dictionary): void {
  for (const [key, entry] of Object.entries(more))
    if (typeof entry === 'string') dictionary[key] = entry
    else addTo((dictionary[key] ??= {}) as Dictionary, entry)
}

/** The texts of all rooms in one language; a group is put together when its first text is asked for. */
export function dictionaryOf(rooms: readonly Packed[], language: LanguageCode): Dictionary {
  const groups = new Map<string, (TextGroup | string)[]>()
  for (const texts of rooms)
    for (const [name, group] of Object.entries(texts)) groups.set(name, [...(groups.get(name) ?? []), group])
  const dictionary: Dictionary = {}
  for (const [name, parts] of groups)
    Object.defineProperty(dictionary, name, {
      configurable: true,
      enumerable: true,
      get() {
        const group: Dictionary = {}
        for (const texts of parts)
          addTo(group, typeof texts === 'string' ? (JSON.parse(texts) as Dictionary) : inLanguage(texts, language))
        Object.defineProperty(dictionary, name, { value: group })
        return group
      },
    })
  return dictionary
}
