import { translate } from '@/core/texts'

/** What the backend says of a PIN that it did not accept, the more exact words first. */
const refusals = [
  ['Nieprawidlowy', 'cashierPin.wrong'],
  ['nowy PIN menedżera', 'cashierPin.managersUsedUp'],
  ['nowy PIN', 'cashierPin.usedUp'],
  ['Odczekaj kilka minut', 'cashierPin.tooOften'],
] as const

/** The same in the reader's language; anything else as it came. */
export function pinRefusal(said: string): string {
  const known = refusals.find(([words]) => said.includes(words))
  return known ? translate(known[1]) : said
}
