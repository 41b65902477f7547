import { withFlag } from '../flags'

/** Where the operator's customers are, in the order in which they are offered. */
const BILLING_COUNTRIES = {
  PL: 'Polska',
  DE: 'Niemcy',
  GB: 'Wielka Brytania',
  FR: 'Francja',
  NL: 'Holandia',
  BE: 'Belgia',
  AT: 'Austria',
  CH: 'Szwajcaria',
  CZ: 'Czechy',
  SK: 'Słowacja',
  UA: 'Ukraina',
  LT: 'Litwa',
  SE: 'Szwecja',
  DK: 'Dania',
  IT: 'Włochy',
  ES: 'Hiszpania',
  US: 'USA',
}

/** Each letter as a regional indicator: together they are drawn as the flag. */
const flagOf = (code: string) =>
  code.replace(/[A-Z]/g, (letter) => String.fromCodePoint(letter.charCodeAt(0) + 0x1f1a5))

/** The countries to choose from; one that was stored and is not among them stands first. */
export function countryOptions(language: string, present: string) {
  const names = new Intl.DisplayNames(language, { type: 'region', fallback: 'code' })
  const listed = Object.entries(BILLING_COUNTRIES)
  const others = present in BILLING_COUNTRIES ? [] : [[present, names.of(present) ?? present] as const]
  return [...others, ...listed].map(([code, name]) => ({
    value: code,
    label: withFlag(flagOf(code), language === 'pl' ? name : (names.of(code) ?? name)),
  }))
}
