import { formatNumber } from './numbers'
import type { KitLanguage } from './texts/dictionary'

/** Which of its forms a word takes: one, few, many, part. English has one and many. */
function formOf(number: number, language: KitLanguage): number {
  const count = Math.abs(number)
  if (language === 'en') return count === 1 ? 0 : 1
  if (!Number.isInteger(count)) return 3
  const last = count % 10
  const isTeen = count % 100 > 10 && count % 100 < 20
  if (language === 'pl' ? count === 1 : last === 1 && !isTeen) return 0
  return last >= 2 && last <= 4 && !isTeen ? 1 : 2
}

/**
 * A number with its word: `counted(5, 'krok|kroki|kroków')` is "5 kroków". A fourth form is for parts, "2,5 kroku". `#`
 * puts the number into a sentence: 'Został # krok|Zostały # kroki|Zostało # kroków'.
 */
export function counted(number: number, forms: string, language: KitLanguage = 'pl'): string {
  const words = forms.split('|')
  const form = formOf(number, language)
  const word = words[form] ?? (form === 3 ? words[1] : undefined) ?? words.at(-1)!
  const written = formatNumber(number)
  return word.includes('#') ? word.replace('#', written) : `${written} ${word}`
}
